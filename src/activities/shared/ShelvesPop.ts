import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { type PayScene, type PropertyType, ShopShelfType } from '../../net/schema/enums.ts';
import type { GoodsInfo } from '../../net/schema/gen/gamesrv.ts';
import type { StorePopup } from '../../store/purchases/BaseGoodsHandler.ts';
import type { ShopCounters } from '../../store/purchases/ShopCounters.ts';
import { ShopShelf } from '../../store/shelves/kit/ShopShelf.ts';
import { ShopShelfStall } from '../../store/shelves/kit/ShopShelfStall.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';

const PACKS = ShopShelfType.ShopShelfTypeActShopGiftPack;
/** seconds after which the server has surely filled its shelves as well */
const SPARE = 1;

export type Shelves = ReadonlyMap<ShopShelfType, readonly GoodsInfo[]>;
/** Goods by their shelves, in the order in which these came. */
export function shelvesOf(goods: readonly GoodsInfo[]): Map<ShopShelfType, GoodsInfo[]> {
  const shelves = new Map<ShopShelfType, GoodsInfo[]>();
  for (const good of goods) shelves.set(good.Type, [...(shelves.get(good.Type) ?? []), good]);
  for (const shelf of shelves.values()) shelf.sort((a, b) => a.Index - b.Index);
  return shelves;
}

/** The shop of an activity: all its shelves, one below the other, and gift packs that stand by themselves. */
export abstract class ShelvesPop extends BasePop implements StorePopup {
  counters!: ShopCounters;
  flyStop!: Node;
  svContent!: ScrollView;
  boxContent!: Node;
  /** while the goods load */
  boxJuhua!: Node;
  shelfPrefab!: Prefab;
  private readonly packs = new Map<number, ShopShelfStall>();
  private readonly shelves = new Map<ShopShelfType, ShopShelf>();
  protected isOpen = false;

  protected abstract readonly payScene: PayScene;
  protected abstract readonly packPrefab: Prefab;
  /** Gets the goods, which build() then shows. */
  protected abstract load(): void;

  protected override onLoad(): void {
    super.onLoad();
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

  private async loadSoon(): Promise<void> {
    if (this.boxJuhua.active) return;
    this.boxJuhua.active = true;
    await this.waitSeconds(SPARE);
    if (this.isOpen) this.load();
  }

  protected async build(goods: Shelves): Promise<void> {
    if (!this.isOpen) return;
    this.boxJuhua.active = false;
    if (!goods.has(PACKS)) this.showPacks([]);
    for (const [type, those] of goods) {
      if (type === PACKS) this.showPacks(those);
      else this.showShelf(type, those);
    }
    remove(this.shelves, (type) => !goods.has(type));
    this.layOut();
    await this.nextFrame(); // what the shelves hold has its places then
    if (this.isOpen) this.layOut();
  }
  private showPacks(goods: readonly GoodsInfo[]): void {
    for (const good of goods) {
      const { GiftPackId } = good;
      const pack = this.packs.get(GiftPackId) ?? this.add(this.packPrefab).getComponent(ShopShelfStall)!;
      this.packs.set(GiftPackId, pack);
      pack.init(good, this.payScene);
    }
    remove(this.packs, (id) => !goods.some(({ GiftPackId }) => GiftPackId === id));
  }
  private showShelf(type: ShopShelfType, goods: readonly GoodsInfo[]): void {
    const shelf = this.shelves.get(type) ?? this.add(this.shelfPrefab).getComponent(ShopShelf)!;
    this.shelves.set(type, shelf);
    shelf.init(type, goods, this.payScene);
  }
  private add(prefab: Prefab): Node {
    return this.boxContent.add(prefab.build());
  }

  private layOut(): void {
    this.boxContent.getComponent(Layout)!.apply();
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
