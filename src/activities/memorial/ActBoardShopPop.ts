import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { PayScene, type PropertyType, ShopShelfType } from '../../net/schema/enums.ts';
import type { GoodsInfo } from '../../net/schema/gen/gamesrv.ts';
import type { StorePopup } from '../../store/purchases/BaseGoodsHandler.ts';
import type { ShopCounters } from '../../store/purchases/ShopCounters.ts';
import { ShopShelf } from '../../store/shelves/kit/ShopShelf.ts';
import { ShopShelfStall } from '../../store/shelves/kit/ShopShelfStall.ts';
import { BasePop } from '../../ui/BasePop.ts';
import type { PopupOpenData } from '../../ui/PopupOpenOptions.ts';

const SCENE = PayScene.PaySceneActBoard;
/** seconds after which the server has surely filled its shelves as well */
const SPARE = 1;

/** The shop of an activity's board. */
export class ActBoardShopPop extends BasePop implements StorePopup {
  static override readonly type = 'game.ActBoardShopPop';
  counters!: ShopCounters;
  flyStop!: Node;
  svContent!: ScrollView;
  /** all shelves, one below the other */
  boxContent!: Node;
  /** while the goods load */
  boxJuhua!: Node;
  shelfPrefab!: Prefab;
  /** a gift pack, which stands by itself */
  actBoardGiftPackPrefab!: Prefab;
  private readonly packs = new Map<number, ShopShelfStall>();
  private readonly shelves = new Map<ShopShelfType, ShopShelf>();
  private isOpen = false;

  protected override onLoad(): void {
    super.onLoad();
    this.onEvent(EVT.ACT_BOARD_GOODS_DATA_UPDATED, this.build);
    this.node.on('buy_complete', this.load, this);
    this.node.on('goods_refresh', this.loadSoon, this);
    for (const event of ['scroll-began', 'scrolling']) this.svContent.node.on(event, this.showSeen, this);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.isOpen = true;
    this.counters.reset();
    this.load();
  }
  override onBeforeClose(): void {
    this.isOpen = false;
    for (const child of [...this.boxContent.children]) child.destroy();
    this.packs.clear();
    this.shelves.clear();
  }
  getPropertyIcon(type: PropertyType): Node | null {
    return this.counters.getPropertyIcon(type);
  }

  // ---- the goods

  private load(): void {
    this.boxJuhua.active = true;
    services.moduleManager.actBoardModule.loadGoodsInfo();
  }
  private async loadSoon(): Promise<void> {
    if (this.boxJuhua.active) return;
    this.boxJuhua.active = true;
    await this.waitSeconds(SPARE);
    if (this.isOpen) this.load();
  }

  private async build(goods: ReadonlyMap<ShopShelfType, readonly GoodsInfo[]>): Promise<void> {
    if (!this.isOpen) return;
    this.boxJuhua.active = false;
    this.showPacks(goods.get(ShopShelfType.ShopShelfTypeActShopGiftPack) ?? []);
    for (const [type, those] of goods)
      if (type !== ShopShelfType.ShopShelfTypeActShopGiftPack) this.showShelf(type, those);
    remove(this.shelves, (type) => !goods.has(type));
    this.layOut();
    await this.nextFrame(); // what the shelves hold has its places then
    if (this.isOpen) this.layOut();
  }
  private showPacks(goods: readonly GoodsInfo[]): void {
    for (const good of goods) {
      const { GiftPackId } = good;
      const pack = this.packs.get(GiftPackId) ?? this.add(this.actBoardGiftPackPrefab).getComponent(ShopShelfStall)!;
      this.packs.set(GiftPackId, pack);
      pack.init(good, SCENE);
    }
    remove(this.packs, (id) => !goods.some(({ GiftPackId }) => GiftPackId === id));
  }
  private showShelf(type: ShopShelfType, goods: readonly GoodsInfo[]): void {
    const shelf = this.shelves.get(type) ?? this.add(this.shelfPrefab).getComponent(ShopShelf)!;
    this.shelves.set(type, shelf);
    shelf.init(type, goods, SCENE);
  }
  private add(prefab: Prefab): Node {
    return this.boxContent.add(prefab.build());
  }

  private layOut(): void {
    const inner = [...this.shelves.values()].map(({ node }) => node);
    for (const node of [...inner, this.boxContent]) node.getComponent(Layout)!.apply();
    this.showSeen();
  }
  private showSeen(): void {
    const top = -this.svContent.offset.y;
    const bottom = top - this.svContent.node.height;
    for (const shelf of this.shelves.values()) shelf.updateVisibleArea(top - shelf.node.y, bottom - shelf.node.y);
  }
}

/** Destroys the views that are wanted no more. */
function remove<Key>(views: Map<Key, ShopShelf | ShopShelfStall>, isOver: (key: Key) => boolean): void {
  for (const [key, { node }] of views) {
    if (!isOver(key)) continue;
    node.destroy();
    views.delete(key);
  }
}
