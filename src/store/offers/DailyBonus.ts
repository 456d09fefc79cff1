/*
 * Shows the day's packs in columns and sells them. Before opening, the popup registers with the
 * bonus module for the countdown and builds the columns from the valid packs; `packs` then ties a
 * column's index to its pack for refresh and for the buy buttons. A purchase marks the pack itself
 * as bought and calls refresh, which changes the marks and buttons without building the contents
 * again. Closing ends the registration.
 */
import { Formatter } from '../../core/Formatter.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { services } from '../../core/services.ts';
import { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { DialogType } from '../../net/schema/configEnums.ts';
import { GiftPackStatus, PayScene, UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { GiftPack } from '../packs/GiftPack.ts';
import { contentsOf, DAILY_ORDER } from './contents.ts';
import { DailyGiftPackModule } from './DailyGiftPackModule.ts';
import { dailyCost } from './dailyCost.ts';

/** contents that fit above a price; more of them are smaller */
const FITTING = 3;

/** The packs of this day, side by side. The lists hold a part of each column. */
export class DailyBonus extends BasePop {
  static override readonly type = 'pop.DailyBonus';
  override _dType = DialogType.DG_Daily_Special;
  multi!: readonly Label[];
  items!: readonly Node[];
  buy!: readonly Button[];
  /** the mark of a bought one */
  hook!: readonly Node[];
  /** what shows only while it can be bought */
  bonus!: readonly Node[];
  priceLabels!: readonly Label[];
  /** its first child holds "thing_icon", "property_icon" and a label */
  itemPf!: Prefab;
  cd!: Label;
  /** the columns themselves, of which a day with fewer packs hides some */
  columns!: readonly Node[];
  names!: readonly Label[];
  private packs: readonly GiftPack[] = [];

  protected override onLoad(): void {
    super.onLoad();
    // The handler holds the column's index and looks the pack up at the tap, so it needn't be
    // bound again when the packs change.
    for (const [column, button] of this.buy.entries()) button.node.on('click', () => this.onBuy(column));
  }

  override onBeforeOpen(): void {
    services.gameManager?.bonusModule.registerDaily(this);
    this.showTime(services.gameManager?.bonusModule.dailyCD ?? 0);
    this.showPacks();
  }
  private showPacks(): void {
    // Cut to the number of columns, since refresh indexes the column lists by pack without a
    // check.
    this.packs = DailyGiftPackModule.getValidPackList().slice(0, this.columns.length);
    const contents = this.packs.map(({ attr }) => contentsOf(attr, DAILY_ORDER));
    // One scale serves all columns, set by the fullest. With 2, 5 and 4 contents `most` is 5 and
    // the scale 3 / 5 = 0.6; with 1 and 2 it stays at 3 and the scale at 1, so few contents are
    // never enlarged.
    const most = Math.max(FITTING, ...contents.map(({ length }) => length));
    for (const [column, place] of this.columns.entries()) {
      const attr = this.packs[column]?.attr;
      // A column beyond the last pack is hidden and its old contents stay untouched.
      place.active = !!attr;
      if (!attr) continue;
      this.multi[column]!.text = attr.label;
      this.names[column]!.text = attr.name;
      this.priceLabels[column]!.text = `${attr.price}`;
      const items = this.items[column]!;
      // Goes through a copy of the children, so that destroying one can't upset the loop if it
      // leaves the list at once. Without this step a second opening would add its items to the old
      // ones.
      for (const item of [...items.children]) item.destroy();
      for (const content of contents[column]!) fill(items.add(this.itemPf.build()), content);
      items.scale = FITTING / most;
    }
    this.refresh();
  }
  /** Tells of each pack whether it was bought. */
  refresh(): void {
    for (const [column, { status }] of this.packs.entries()) {
      const isBought = status === GiftPackStatus.Bought;
      // A bought pack loses its button, both hidden and blocked, and shows the hook in place of
      // the bonus.
      this.buy[column]!.node.active = this.buy[column]!.interactable = !isBought;
      this.bonus[column]!.active = !isBought;
      this.hook[column]!.active = isBought;
    }
  }

  whenTick(seconds: number): void {
    this.showTime(seconds);
    // At zero the day is over, and the module is asked to renew; the popup doesn't close itself
    // here.
    if (seconds === 0) services.gameManager?.bonusModule.renew();
  }
  private showTime(seconds: number): void {
    this.cd.text = i18n.t(i18nKeys.DAILY_BONUS_COUNT_DOWN_TIME, Formatter.formatTimeStr(seconds));
  }

  private onBuy(column: number): void {
    const pack = this.packs[column];
    // A column without a pack neither reports nor orders.
    if (!pack) {
      this.logger.debug('invalid param');
      return;
    }
    AutoGenReportManger.genUserTrackReportVariable({
      page_id: PAGE_TYPE.PAGE_TYPE_502,
      user_info_type: USER_ACTION_TYPE.USER_ACTION_TYPE_2,
      cost: dailyCost(pack),
    });
    // The callback keeps the pack and not the column, so the status lands on the pack that was
    // ordered even if `packs` has been replaced meanwhile.
    services.storeModule.buyGiftPack2(pack.id, pack.attr.desc, PayScene.PaySceneDailyGiftPack, () => {
      pack.status = GiftPackStatus.Bought;
      this.refresh();
    });
  }
  override onClosed(): void {
    services.gameManager?.bonusModule.unregisterDaily();
  }
}

/**
 * Writes one content into a fresh item of the prefab. It relies on the prefab's structure: a
 * missing child or icon would throw here.
 */
function fill(item: Node, { Type, ID, Num }: UniProp): void {
  const { dataManager } = services;
  const parts = item.children[0]!;
  const [thing, currency] = ['thing_icon', 'property_icon'].map((name) => parts.find(name)!.getComponent(Sprite)!);
  // Both icons are emptied first, because just one of them gets a picture below.
  thing!.frame = currency!.frame = null;
  // Whatever isn't a thing is drawn as a property.
  if (Type === UniPropType.UniPropTypeThing) dataManager.changeThingIconAsync(thing!, ID);
  else dataManager.changeProperty(currency!, ID, PROPERTY_LEVEL.POP);
  parts.findComponent(Label)!.text = `${Num}`;
}
