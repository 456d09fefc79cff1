/*
 * Shows the player's region, his contribution and the region that follows, and opens the choice of
 * another. The data comes from the opener first and again from the event of the regions' ranking
 * while the card is there. A choice is shown without waiting for that event, and it becomes the
 * result that AreaRanks gets when the card closes.
 */
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { CNRegion } from '../../net/schema/enums.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { toast } from '../../ui/tips/toast.ts';
import { regionName, teamName } from './regionNames.ts';

/** The player's region: what he has earned for it, and which one follows. */
export class RankMyCardPop extends BasePop {
  static override readonly type = 'pop.RankMyCardPop';
  myAreaName!: Label;
  myStar!: Label;
  scoreNode!: Node;
  /** for a player without a region */
  noScoreHint!: Node;
  areaTip!: Label;
  changeAreaButton!: Button;
  private area = CNRegion.REGION_UNKNOWN;
  private nextArea = CNRegion.REGION_UNKNOWN;

  protected override onLoad(): void {
    super.onLoad();
    this.changeAreaButton.node.on('click', this.choose, this);
    this.onEvent(EVT.AREA_RANK_DATA_UPDATED, ([, , area, nextArea, , contribution]) => {
      [this.area, this.nextArea] = [area, nextArea];
      this.show(contribution);
    });
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.logger.info('init', data);
    // Stays null unless a choice comes back, and AreaRanks ignores a null result.
    this.resultData = null;
    this.area = (data?.areaId as CNRegion) ?? CNRegion.REGION_UNKNOWN;
    this.nextArea = (data?.nextAreaId as CNRegion) ?? CNRegion.REGION_UNKNOWN;
    this.show((data?.contribution as number) ?? 0);
  }

  private show(contribution: number): void {
    const hasArea = this.area !== CNRegion.REGION_UNKNOWN;
    this.myAreaName.text = teamName(this.area);
    this.myStar.text = `${contribution}`;
    this.scoreNode.active = hasArea;
    this.noScoreHint.active = !hasArea;
    this.showNext();
  }
  private showNext(): void {
    const { area, nextArea } = this;
    // RankModule sets the next region to the present one if the server names none, so equal values
    // mean that no change is pending.
    this.areaTip.node.active = nextArea !== area && nextArea !== CNRegion.REGION_UNKNOWN;
    this.areaTip.text = textOf(['下一期生效:', 'From the next period on: ']) + regionName(nextArea);
  }

  private choose(): void {
    const onResult = (region: unknown) => this.changed(region as CNRegion);
    // The choice starts from the next region, not the present one, so a change already made is
    // what the player sees selected.
    services.popupManager?.open(PopupId.RANK_AREA_CHANGE, { data: { areaId: this.nextArea }, onResult });
  }
  private changed(region: CNRegion): void {
    // A player without a region may close the choice without taking one; the card then stays as it
    // is.
    if (!region) return;
    // The choice gives back the old region if nothing was changed, so only a different one is
    // announced.
    if (region !== this.nextArea) toast(i18nKeys.RANK_CHANGED_MSG);
    this.nextArea = this.resultData = region;
    if (this.area !== CNRegion.REGION_UNKNOWN) this.showNext();
    else {
      // A first region counts at once: it becomes both the present and the next one, which hides
      // the tip, and its contribution starts at 0.
      this.area = region;
      this.show(0);
    }
  }
}
