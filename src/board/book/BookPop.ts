/*
 * Fills the popup for one chain of things from the current thing and category held by
 * services.bookModule, which must both be set before onInit runs. onInit writes the texts, then
 * builds one cell for each level and one for each origin with the shared cell helpers. A tap on a
 * level arrives here as the BOOK_THING_DES event and brings up a detail layer with one of two
 * panels. Closing tells bookModule to clean up and ends the tutorial step.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { tableText } from '../../core/tables/tableText.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { Label, RichText } from '../../engine/Label.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { endTutorialStep } from '../guide/tutorial.ts';
import type { ThingAttr } from '../kinds/ThingAttr.ts';
import { findThingAttr, getAllProduce, levelsOf } from '../questions/kinds.ts';
import { BookProduceThingHandler } from './BookProduceThingHandler.ts';
import { BookThingHandler } from './BookThingHandler.ts';
import { placeInRows, scrollIf, showCells } from './cells.ts';
import type { ThingNormal } from './ThingNormal.ts';
import type { ThingProduce } from './ThingProduce.ts';

/** origins that fit without scrolling */
const FITTING = 4;
/**
 * Five columns of 126 make 630, within the 656 of book_content in the prefab. A cell there is 104
 * high, so 38 of each 142 is left for the level number below it.
 */
const CHAIN = { perRow: 5, width: 126, height: 142 };

/** One chain of things: what the player has seen of it, and where it comes from. */
export class BookPop extends BasePop {
  static override readonly type = 'BookPop';
  book_content!: Node;
  titleTxt!: RichText;
  descTxt!: Label;
  /** covers the page with the detail of one thing */
  thingDes!: Node;
  backBtn!: Button;
  thing_produce!: ThingProduce;
  thing_normal!: ThingNormal;
  getBy!: Node;
  scroll!: ScrollView;
  getByThing!: Prefab;
  book_thing!: Prefab;
  cur_icon!: Sprite;
  cur_name!: Label;
  cur_des!: Label;
  goto!: Button;
  /** holds the link to the supply offers */
  go!: Node;

  protected override onLoad(): void {
    super.onLoad();
    // Back hides the detail layer and nothing else; the chain's page stays open below it.
    this.backBtn.node.on('click', () => {
      this.thingDes.active = false;
      playSound(AudioName.POP_CLOSE);
    });
    this.goto.node.on('click', this.openSupply, this);
    this.onEvent(EVT.BOOK_THING_DES, this.showDetail);
  }

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const { bookModule, dataManager } = services;
    // Reset on every init, so that a page doesn't start with an earlier detail over it.
    this.thingDes.active = false;
    // All four conditions must hold for the link to show. A call without data counts as not coming
    // from the board, and the leading !! turns that into a plain false.
    this.go.active =
      !!data?.fromBoard && !dataManager.audit && PlatformConfig.GIFT_PACK && assets.has(PopupId.ITEM_SUPPLY);
    const [attr, chain] = [bookModule.getCurThing(), bookModule.getCurCategory()];
    // Without a current thing or category there is nothing to show: texts, cells and the report
    // are all skipped, but the link above is already set.
    if (!attr || !chain) return;
    this.titleTxt.text = tableText(chain.NameKey, chain.Name) ?? '';
    this.descTxt.text = tableText(chain.DescKey, chain.Desc) ?? '';
    dataManager.changeThingIconAsync(this.cur_icon, attr.id);
    this.cur_name.text = `${attr.descTitle} Lv.${attr.level}`;
    this.cur_des.text = attr.descContent ?? '';
    this.showChain(attr.category);
    this.showOrigins(attr.category);
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_121, USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  }
  override onClosed(): void {
    services.bookModule.onClose();
    endTutorialStep();
  }

  private showChain(category: number): void {
    showCells(this.book_content, this.book_thing, levelsOf(category), (cell, attr) => {
      services.bookModule.setThings(attr);
      cell.getComponent(BookThingHandler)!.initThingGrid(attr);
    });
    // Placed after showCells, because the cells have to be there before they can be set out in
    // rows.
    placeInRows(this.book_content, CHAIN.perRow, CHAIN.width, CHAIN.height);
  }
  private showOrigins(category: number): void {
    const { bookModule } = services;
    // Origins are looked up for this attr, found by category, and not for the thing the book was
    // opened on, so each thing of a chain leads to the same origins.
    const first = findThingAttr(category, 1);
    if (first) bookModule.setProduceThings(getAllProduce(first));
    // Read back from bookModule so that the cells match the list which other code sees there. If
    // no first attr was found, nothing was set, and this is whatever the module already held.
    const origins = bookModule.getProduceThings();
    showCells(this.getBy, this.getByThing, origins, (cell, kind) =>
      cell.getComponent(BookProduceThingHandler)!.init(kind),
    );
    // With the prefab's sizes four origins take 4 * 136 + 3 * 16 = 592 of the 620 wide view; a
    // fifth makes it 744 and needs scrolling.
    scrollIf(origins.length > FITTING, this.scroll);
  }

  private showDetail(attr: ThingAttr): void {
    playSound(AudioName.POP_SHOW);
    this.thingDes.active = true;
    // The last showing left the scale at 1, so it has to go back to 0.8 before each tween. The
    // backOut easing overshoots 1 a little before it settles.
    this.thingDes.scale = 0.8;
    tween(this.thingDes).to(0.25, { scale: 1 }, { easing: 'backOut' }).start();
    // One flag switches both panels and picks the one to fill, so exactly one of them is visible.
    this.thing_produce.node.active = attr.produce;
    this.thing_normal.node.active = !attr.produce;
    (attr.produce ? this.thing_produce : this.thing_normal).initializePanel(attr);
  }

  private openSupply(): void {
    // Closes in any case, even where the platform has no gift packs and no other popup follows.
    this.close();
    if (!PlatformConfig.GIFT_PACK) return;
    services.popupManager!.open(PopupId.ITEM_SUPPLY);
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_102, USER_ACTION_TYPE.USER_ACTION_TYPE_1004);
  }
}
