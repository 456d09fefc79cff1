/*
 * Lets the player pick one region from a list of toggles and sends the choice to the server
 * through RankModule. The toggles are built once in onLoad, while onInit sets the selection anew
 * for an opening. The result is the old region until the server has accepted another one, so
 * closing early reports no change. A request may outlast the popup, and confirm then tells the
 * player by a toast.
 */
import { services } from '../../core/services.ts';
import { Label } from '../../engine/Label.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { Toggle } from '../../engine/ui/Toggle.ts';
import { CNRegion } from '../../net/schema/enums.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';
import { toast } from '../../ui/tips/toast.ts';
import { regionName } from './regionNames.ts';

/**
 * Keeps positive numbers only: a name among the values gives NaN, which isn't greater than 0.
 */
const REGIONS = Object.values(CNRegion).filter((id): id is CNRegion => Number(id) > 0);

/** The choice of the player's region. */
export class RankAreaChangePop extends BasePop {
  static override readonly type = 'pop.RankAreaChangePop';
  areaButtonPrefab!: Prefab;
  contentScrollView!: ScrollView;
  confirmBtn!: Button;
  private readonly toggles = new Map<CNRegion, Toggle>();
  private selected = CNRegion.BEI_JIN;
  private old = CNRegion.REGION_UNKNOWN;
  private isChanging = false;

  protected override onLoad(): void {
    super.onLoad();
    this.confirmBtn.node.on('click', this.confirm, this);
    for (const region of REGIONS) {
      const node = this.contentScrollView.content.add(this.areaButtonPrefab.build());
      for (const label of node.findComponents(Label)) label.text = regionName(region);
      const toggle = node.getComponent(Toggle)!;
      this.toggles.set(region, toggle);
      // Going off is ignored, so the selection changes only with a toggle that is on.
      node.on('toggled', () => toggle.isOn && this.select(region), this);
    }
  }
  private select(region: CNRegion): void {
    this.selected = region;
    this.logger.info('selected -', region, regionName(region));
  }

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.old = (data?.areaId as CNRegion) ?? CNRegion.REGION_UNKNOWN;
    this.logger.info('old next areaId: ', this.old, regionName(this.old));
    this.resultData = this.old;
    // A player without a region starts on BEI_JIN. As that differs from the old value, confirming
    // it at once does send a request.
    this.selected = this.old || CNRegion.BEI_JIN;
    const toggle = this.toggles.get(this.selected)!;
    toggle.isOn = true;
    // A request from an earlier opening may still be running; the button stays locked until it is
    // answered.
    this.confirmBtn.interactable = !this.isChanging;
    // A toggle at y = -500 gives an offset of 300, which leaves 200 above it.
    this.contentScrollView.scrollToOffset({ y: -toggle.node.y - 200 });
  }

  private async confirm(): Promise<void> {
    // Held fast here, because another toggle may be chosen while the answer is awaited.
    const { selected } = this;
    if (selected === this.old) {
      this.close();
      return;
    }
    if (this.isChanging) return;
    this.isChanging = true;
    this.confirmBtn.interactable = false;
    const answer = services.rankModule.changeUserArea(selected);
    const isChanged = await tellWhenSlow(answer.then((isChanged) => isChanged || null));
    this.isChanging = false;
    if (this.isValid && this.node.activeInTree) {
      if (isChanged) {
        this.resultData = selected;
        this.close();
      } else this.confirmBtn.interactable = true;
    } else if (isChanged) {
      // whoever opened the choice has got the old region as its result
      toast(i18nKeys.RANK_CHANGED_MSG);
      // Its event brings the new regions to the views that listen.
      services.rankModule.loadAreaRank();
    }
  }
}
