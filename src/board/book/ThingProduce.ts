/*
 * Fills the detail panel of a producer: a section each for active and passive production with
 * cool-down, rounds and yield, then one list with the products of both. The figures come from the
 * detail in the producer's table entry; a thing without it gets its icon and a notice in place of
 * the title. A type that isn't valid has its section hidden and adds no products.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import type { ThingAttr } from '../kinds/ThingAttr.ts';
import { PROD_TYPE, PROD_TYPES } from '../producer/PROD_TYPE.ts';
import { findProducerAttr, findThingAttr } from '../questions/kinds.ts';
import { scrollIf, showCells } from './cells.ts';

/**
 * Counted in seconds, like the cd it is compared with.
 */
const HOUR = 3600;
const FITTING = 4;
const NOTHING_YET = ['道具表中还没有配产出', 'Nobody knows yet what it brings'] as const;
const [HOURS, MINUTES, ROUNDS]: readonly TextPair[] = [
  ['时', ' h'],
  ['分', ' min'],
  ['轮', ' rounds'],
];
/**
 * Keeps one decimal even for whole values, so 2 hours read "2.0 h".
 */
const written = (value: number, unit: TextPair) => `${value.toFixed(1)}${textOf(unit)}`;

/** The book's detail of a producer: how often it brings what. */
export class ThingProduce extends BaseComponent {
  static override readonly type = 'ThingProduce';
  icon!: Sprite;
  title!: Label;
  active!: Node;
  active_cdTip!: Label;
  active_maxTip!: Label;
  active_produce!: Label;
  passive!: Node;
  passive_cdTip!: Label;
  passive_maxTip!: Label;
  passive_produce!: Label;
  content!: Node;
  scroll!: ScrollView;
  /** with "Label" for the level, "tip" for what a tap brings, and "icon" */
  item!: Prefab;

  initializePanel({ id, descTitle, level }: ThingAttr): void {
    const detail = findProducerAttr(id)?.detail;
    services.dataManager.changeThingIconAsync(this.icon, id);
    this.title.text = detail ? `${descTitle}  Lv.${level}` : textOf(NOTHING_YET);
    if (!detail) return;

    // Keyed by production type, so that the loop below handles both sections with the same code.
    const sections = {
      [PROD_TYPE.PASSIVE]: [this.passive, this.passive_cdTip, this.passive_maxTip, this.passive_produce],
      [PROD_TYPE.ACTIVE]: [this.active, this.active_cdTip, this.active_maxTip, this.active_produce],
    } as const;
    for (const type of PROD_TYPES) {
      const [section, cdTip, maxTip, produce] = sections[type];
      const { valid, cd, full, recover } = detail[type];
      section.active = valid;
      if (!valid) continue;
      // A cd of 5400 reads 1.5 h and one of 90 reads 1.5 min; exactly 3600 is not above HOUR and
      // reads 60.0 min.
      cdTip.text = cd > HOUR ? written(cd / HOUR, HOURS!) : written(cd / 60, MINUTES!);
      // The number of rounds that a full store lasts: full 30 with recover 10 gives 3.0.
      maxTip.text = written(full / recover, ROUNDS!);
      produce.text = textOf([`${recover}个`, recover === 1 ? '1 item' : `${recover} items`]);
      // what has no cool-down is opened once and gone
      for (const { node } of [cdTip, maxTip]) node.parent!.active = cd > 0;
    }
    // Each product keeps its type, because the cell shows its tip by it. A kind that both types
    // bring is listed twice.
    const products = PROD_TYPES.flatMap((type) =>
      detail[type].valid ? detail[type].product.map((kind) => ({ kind, type })) : [],
    );
    this.showProducts(products);
  }

  private showProducts(products: readonly { kind: number; type: PROD_TYPE }[]): void {
    const { scroll, content } = this;
    showCells(content, this.item, products, (cell, { kind, type }) => {
      const attr = findThingAttr(kind);
      const icon = cell.find('icon')?.findComponent(Sprite);
      // Written in both directions, so a cell hidden for an unknown kind comes back when it gets a
      // known one.
      cell.active = !!attr;
      if (!attr) return;
      cell.find('Label')!.getComponent(Label)!.text = `${attr.level}`;
      cell.find('tip')!.active = type === PROD_TYPE.PASSIVE;
      if (icon) services.dataManager.changeThingIconAsync(icon, kind);
      else this.logger.error('no icon sprite!');
    });
    scrollIf(products.length > FITTING, scroll);
  }
}
