/*
 * Shows the steps of one guide in a popup, one page at a time, and reports the guide to the server
 * after the last. onInit picks the guide by the type in the popup's data and draws its first page,
 * and a click on realClose asks for the next. Asking for a page past the last one sends the report
 * and closes the popup.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Picture, Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';

/** One page of a guide. */
interface LightGuideStep {
  readonly descTextI18NKey: TextKey;
  readonly sf: Picture;
}
export interface LightGuideParam {
  readonly type: UserGuidesType;
  readonly steps: readonly LightGuideStep[];
}

/** Explains a thing of the game when the player first meets it, page by page. */
export class LightGuidePop extends BasePop {
  static override readonly type = 'pop.LightGuidePop';
  /** turns the pages, and closes after the last one */
  realClose!: Button;
  params: readonly LightGuideParam[] = [];
  sp!: Sprite;
  desc!: Label;
  private guide = UserGuidesType.BaseGuides;
  private page = -1;

  protected override onLoad(): void {
    super.onLoad();
    this.realClose.node.on('click', () => {
      playSound(AudioName.BUTTON_CLICK);
      this.show(this.page + 1);
    });
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.guide = (data?.param as { type: UserGuidesType } | undefined)?.type ?? UserGuidesType.BaseGuides;
    this.page = -1;
    // Without steps nothing is drawn and page stays -1, so the first click asks for page 0, finds
    // none and ends the guide.
    if (this.steps.length) this.show(0);
  }
  private get steps(): readonly LightGuideStep[] {
    return this.params.find(({ type }) => type === this.guide)?.steps ?? [];
  }

  /**
   * A missing step is the sign to end: with two steps, the clicks ask for page 1, then for page 2,
   * which isn't there.
   */
  private show(page: number): void {
    const step = this.steps[page];
    if (step) {
      this.page = page;
      this.sp.frame = step.sf;
      this.desc.text = i18n.t(step.descTextI18NKey);
    } else this.end();
  }
  private end(): void {
    const { guide } = this;
    // none of a second click, while it closes
    if (guide !== UserGuidesType.BaseGuides) services.moduleManager.guideModule.sendComplete(guide);
    this.guide = UserGuidesType.BaseGuides;
    // Must be the base class's close, since the override below does nothing and would leave the
    // popup open.
    super.close();
  }
  /** Only its last page ends it. */
  override async close(): Promise<void> {}
}
