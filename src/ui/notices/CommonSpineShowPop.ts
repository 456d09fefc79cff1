import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import { SpineWrapper } from '../animation/SpineWrapper.ts';
import { BasePop } from '../popups/BasePop.ts';
import type { PopupOpenData } from '../popups/PopupOpenOptions.ts';

export interface SpineConfig {
  readonly spineName: string;
  readonly spine: Skeleton;
}

/** Plays one of its help animations, once. */
export class CommonSpineShowPop extends BasePop {
  static override readonly type = 'pop.CommonSpineShowPop';
  spineConfigs: readonly SpineConfig[] = [];
  private readonly spines = new Map<string, SpineWrapper>();

  protected override onLoad(): void {
    super.onLoad();
    for (const { spineName, spine } of this.spineConfigs)
      this.spines.set(spineName, new SpineWrapper(spineName, spine));
    this.hideAll();
  }
  private hideAll(): void {
    for (const spine of this.spines.values()) spine.hide();
  }

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.hideAll();
    const { spineName = '' } = (data?.param ?? {}) as { spineName?: string };
    const spine = this.spines.get(spineName);
    spine?.show();
    spine?.setAnimation(0, 'animation', false);
  }
}
