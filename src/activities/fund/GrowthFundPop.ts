import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import type { Label } from '../../engine/Label.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { PayScene } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { GrowthFundStarBoxItem } from './GrowthFundStarBoxItem.ts';

const JUMP = 0.02;
/** seconds for a look at the last level */
const LOOK = 1.2;
/** seconds for each level on the way back to the first */
const PER_LEVEL = 0.15;

/** the suit that the last level brings */
const SUIT = 10;

const report = (action: number) => AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_515, action);

/** All levels of the growth fund, below one another. */
export class GrowthFundPop extends BasePop {
  static override readonly type = 'pop.GrowthFundPop';
  buyBtn!: ButtonFixed;
  priceL!: Label;
  /** a row, whose child "star_progress_node" shows the level */
  item!: Prefab;
  scroll!: ScrollView;

  private get fund() {
    return services.moduleManager.growthFundModule;
  }

  protected override onLoad(): void {
    super.onLoad();
    if (!this.fund.giftPackActive) this.fund.isRedDot = false;
    this.buyBtn.node.on('click', this.press, this);
    this.onEvent(EVT.GROWTH_FUND_INFO_UPDATE, this.showButton);
  }

  private showButton(): void {
    const { giftPackActive, giftPackId } = this.fund;
    this.buyBtn.node.active = !giftPackActive || this.fund.getClaimLevels().length > 0;
    const price = services.giftPackManager.get(giftPackId)?.attr.price ?? '';
    this.priceL.text = giftPackActive ? textOf(['一键领取', 'Claim All']) : textOf([`${price}元`, `$${price}`]);
  }

  override onBeforeOpen(): void {
    report(USER_ACTION_TYPE.USER_ACTION_TYPE_4);
    this.showButton();
    const { content } = this.scroll;
    for (let level = 1; level <= this.fund.levels.size; level++) {
      const row = content.children[level - 1] ?? content.add(this.item.build());
      row.active = true;
      row.find('star_progress_node')!.getComponent(GrowthFundStarBoxItem)!.fill(this.fund.levels.get(level)!);
    }
    content.getComponent(Layout)!.apply();
    this.place();
  }

  // ---- the part of the list that one sees

  private async place(): Promise<void> {
    const { fund } = this;
    if (fund.isFinishOpen) {
      await TCContext.waitFrames(2);
      if (this.isValid) this.scrollToRow(this.rowOfInterest(), JUMP);
      return;
    }
    fund.isFinishOpen = true;
    this.scroll.scrollToShare({ y: 0 }, JUMP); // what one gets in the end
    const goBack = () =>
      void (this.isValid && this.scroll.scrollToShare({ y: 1 }, PER_LEVEL * fund.levels.size, false));
    const { roleDressModule } = services.moduleManager;
    if (roleDressModule.tryOpenDressSuitPreview(fund.GROWTH_FUND_PREVIEW_OPEN_KEY, 0, SUIT, goBack)) return;
    await this.waitSeconds(LOOK);
    goBack();
  }
  private rowOfInterest(): number {
    const [first] = this.fund.getClaimLevels();
    return first ? first.Level - 1 : this.fund.claimedLevels.length;
  }
  private scrollToRow(row: number, seconds: number): void {
    const rows = this.scroll.content.children;
    if (!rows.length) return;
    const below = (i: number) => rows[0]!.y - rows.at(i)!.y;
    this.scroll.scrollToShare({ y: 1 - below(Math.min(row, rows.length - 1)) / (below(-1) || 1) }, seconds);
  }

  // ---- its button

  private press(): void {
    report(USER_ACTION_TYPE.USER_ACTION_TYPE_2);
    if (this.fund.giftPackActive) this.fund.sendGrowFoundRewardReq(0);
    else this.buy();
  }
  private async buy(): Promise<void> {
    const { fund } = this;
    const title = services.giftPackManager.get(fund.giftPackId)?.attr.desc ?? '';
    await services.storeModule.buyGiftPack2(fund.giftPackId, title, PayScene.PaySceneGrowFound, () => {
      fund.loadSummary();
    });
  }
}
