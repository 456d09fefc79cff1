/*
 * Runs the store popup around one scrolled list of sections. Opening it sends requests for fresh
 * data without waiting, switches sections on or off and jumps to the wanted one. From then on each
 * update tells the active sections which part of the list is in view, and they build their goods
 * when they come near. Building changes a section's height, so the list is laid out again at once.
 */
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import { screen } from '../../engine/screen.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { DialogType } from '../../net/schema/configEnums.ts';
import { type PropertyType, ShopShelfType } from '../../net/schema/enums.ts';
import { StorePlace } from '../../ui/openStore.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { ShopCounters } from '../purchases/ShopCounters.ts';
import { StoreSection } from './StoreSection.ts';

const { TOP, GOLD, DIAMONDS } = StorePlace;
/** for each scenario that opens the store */
const _snrMap = [TOP, TOP, GOLD, DIAMONDS, TOP, GOLD, DIAMONDS];
/** how far from the part that is seen goods are made, once the store is open */
const AHEAD = 250;

/** The store: one long list of sections below what the player owns. */
export class StorePop extends BasePop {
  static override readonly type = 'StorePop';
  override _dType = DialogType.DG_Shop;
  counters!: ShopCounters;
  scroll!: ScrollView;
  /** where bought things fly to */
  flyStop!: Node;
  awning!: Node;
  /**
   * Stays 0 until the popup is open and returns to 0 before it closes, so that during the slide
   * only goods in view are made.
   */
  private ahead = 0;

  protected override onLoad(): void {
    super.onLoad();
    // The shelf's answer may come after the list is shown, so the sections are asked again whether
    // they are offered.
    this.onEvent(EVT.SHOP_SHELF_UPDATED, this.offerSections);
  }
  protected onEnable(): void {
    platform.host?.publisher?.reportValue?.('5_6', 'store_pop');
  }

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.counters.reset();
    const { gameManager, moduleManager, storeModule } = services;
    storeModule.sendGetDailyGoodsReq();
    storeModule.sendGetLimitedSaleReq();
    storeModule.sendGetShopGoodsInfoReq();
    if (moduleManager.cardCollectModule.isUnlock)
      gameManager?.shopModule.askForInfoByType(ShopShelfType.ShopShelfTypeCardBoxShop);
    // Has to come before scrollTo, which passes over inactive places and measures the list as it
    // then stands.
    this.offerSections();
    platform.loadPicture('property/5-11').catch(() => {}); // shows further down, where somebody may be soon
    // An index from the opener wins, even 0. Otherwise the scenario picks: 2 gives GOLD, and one
    // beyond the table gives TOP.
    this.scrollTo((data?.index as number | undefined) ?? _snrMap[this._senario] ?? TOP);
  }

  override onOpened(): void {
    this.ahead = AHEAD;
  }
  override onBeforeClose(): void {
    this.ahead = 0;
  }

  /** Comes up from below, and rolls out its awning. */
  override async onPlayInAnimation(): Promise<void> {
    const { node, awning } = this;
    node.y = -screen.height;
    awning.scaleY = 0.2;
    await tween(node).to(0.3, { y: 0 }, { easing: 'quadOut' }).waitComplete();
    // Not awaited: the popup counts as in place after the first 0.3 seconds, while the awning is
    // still unrolling.
    tween(awning).to(0.3, { scaleY: 1 }, { easing: 'backOut' }).start();
  }
  override async onPlayOutAnimation(): Promise<void> {
    await tween(this.node).to(0.2, { y: -screen.height }, { easing: 'quadIn' }).waitComplete();
  }

  getPropertyIcon(type: PropertyType): Node | null {
    return this.counters.getPropertyIcon(type);
  }

  // ---- the list

  private get sections(): StoreSection[] {
    // Each child of the content must carry a StoreSection, or the loops over this list would fail
    // on undefined.
    return this.scroll.content.children.map((place) => place.getComponent(StoreSection)!);
  }
  private offerSections(): void {
    for (const section of this.sections) section.node.active = section.isOffered();
  }
  /** Jumps to a section by its number; others leave the list where it is. */
  scrollTo(index: number): void {
    const { scroll, sections } = this;
    // Sections may just have been switched on or off, so their positions are brought up to date
    // before one is read.
    scroll.content.getComponent(Layout)!.apply();
    if (index === TOP) scroll.scrollToShare({ y: 1 });
    else if (index === DIAMONDS) scroll.scrollToShare({ y: 0 });
    else {
      // Positions go below 0 down the list. A place at -800 with a top padding of 20 gives an
      // offset of 780, which leaves that padding visible above it.
      const place = sections.find((section) => section.index === index)?.node;
      const { top } = scroll.content.getComponent(Layout)!.padding;
      if (place?.active) scroll.scrollToOffset({ y: -place.y - top });
    }
    this.showSections();
  }
  override update(): void {
    this.showSections();
  }
  private showSections(): void {
    const { offset, node } = this.scroll;
    // Turns the scroll offset into the list's own space: offset 780 and a view 1000 high give -780
    // and -1780.
    const [top, bottom] = [-offset.y, -offset.y - node.height];
    // showWithin is true just when goods were newly made. Laying out right then moves the sections
    // below before they are tested, so they aren't built for a place they no longer have.
    for (const section of this.sections)
      if (section.node.active && section.showWithin(top, bottom, this.ahead))
        section.node.parent!.getComponent(Layout)!.apply();
  }
}
