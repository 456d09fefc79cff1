/*
 * Shows the four supply shelves with the player's power, gold and diamonds above them. Before it
 * opens, the numbers are set at once and the shelves are filled from itemSupplyModule, which owns
 * the goods. While it's there, a changed property rolls its number, and an update of the shop
 * fills the shelves anew.
 */
import { EVT } from '../../../core/EVT.ts';
import { services } from '../../../core/services.ts';
import type { ScrollView } from '../../../engine/ui/ScrollView.ts';
import { DialogType } from '../../../net/schema/configEnums.ts';
import { PropertyType, ShopShelfType } from '../../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../../report/gen/codes.ts';
import { BasePop } from '../../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../../ui/popups/PopupOpenOptions.ts';
import type { LabelHelperNumAnim } from '../../../ui/progress/LabelHelperNumAnim.ts';
import { rollTime } from '../../../wallet/rollTime.ts';
import type { PackCategoryHandler } from './PackCategoryHandler.ts';

/** what the bag asks for when it's full */
const BAGS = 4;

/** Four shelves with packs that fill up producers and the bag. */
export class ItemSupplyPop extends BasePop {
  static override readonly type = 'pop.ItemSupplyPop';
  override _dType = DialogType.DG_Item_Supply;
  /** for plants, medicines, clothes and bags */
  packCategory: readonly PackCategoryHandler[] = [];
  powerTXT!: LabelHelperNumAnim;
  goldTxt!: LabelHelperNumAnim;
  diamondTxt!: LabelHelperNumAnim;
  scroll!: ScrollView;

  protected override onLoad(): void {
    super.onLoad();
    this.onEvent(EVT.PROPERTY_UPDATED, this.roll);
    this.onEvent(EVT.SHOP_SHELF_UPDATED, this.showPacks);
  }
  override onBeforeOpen(): void {
    for (const [type, number] of this.counters) number.set(services.dataManager.property.getProperty(type));
    this.showPacks();
  }
  /**
   * An index of BAGS scrolls to share 0, and everything else, also no data, to share 1.
   */
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.scroll.scrollToShare({ y: data?.index === BAGS ? 0 : 1 });
  }
  override onClosed(): void {
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_102, USER_ACTION_TYPE.USER_ACTION_TYPE_7);
  }

  /**
   * The place in packCategory is added to the first shelf type, so the enum must number the four
   * shelves in a row and in the same order. Otherwise packsOf gives undefined, and reading its
   * length throws.
   */
  private showPacks(): void {
    for (const [i, shelf] of this.packCategory.entries()) {
      const packs = services.itemSupplyModule.packsOf(ShopShelfType.ShopShelfTypeBotanyCharger + i)!;
      shelf.node.active = packs.length > 0;
      // An empty shelf is only hidden, because its init would turn to page -1.
      if (packs.length) shelf.init(packs);
    }
  }

  private get counters(): ReadonlyMap<PropertyType, LabelHelperNumAnim> {
    return new Map([
      [PropertyType.Power, this.powerTXT],
      [PropertyType.Gold, this.goldTxt],
      [PropertyType.Diamond, this.diamondTxt],
    ]);
  }
  private roll(type: PropertyType): void {
    const number = this.counters.get(type);
    const amount = services.dataManager.property.getProperty(type);
    // A property without a counter ends at the question mark, and then number.shown isn't read
    // either.
    number?.play(amount, rollTime(Math.abs(amount - number.shown)));
  }
}
