/*
 * Shows the levels of a producer in a scrolling strip, together with the products of the chosen
 * level. Both the current thing and the product list live in bookModule: onInit fills the page
 * from there, and later choices arrive as BOOK_SPECIAL_THING_DES from the level cells, which have
 * stored the new products by then. Title and description stay those of the thing the page was
 * opened on.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { Label, type RichText } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { endTutorialStep } from '../guide/tutorial.ts';
import type { ThingAttr } from '../kinds/ThingAttr.ts';
import { findProducerAttr, findThingAttr, levelsOf } from '../questions/kinds.ts';
import { placeInRows, scrollIf, showCells } from './cells.ts';
import { SpecialThingHandler } from './SpecialThingHandler.ts';

/** levels that fit without scrolling */
const FITTING = 4;
const PRODUCTS = { perRow: 4, width: 160, height: 230 };

/** A producer that costs no power: its levels, and what each of them brings. */
export class SpecialThingPop extends BasePop {
  static override readonly type = 'SpecialThingPop';
  /** with "icon", "name" and "level" */
  item!: Prefab;
  title!: RichText;
  thingDes!: Label;
  specialThingsContent!: Node;
  specialThingsScroll!: ScrollView;
  contentItem!: Node;
  specialThingItem!: Prefab;

  protected override onLoad(): void {
    super.onLoad();
    this.onEvent(EVT.BOOK_SPECIAL_THING_DES, this.choose);
  }

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const { bookModule } = services;
    const attr = bookModule.getCurThing();
    if (!attr) return;
    const { id, category, descTitle = '', descContent = '' } = attr;
    this.title.text = descTitle;
    this.thingDes.text = descContent;
    const levels = levelsOf(category);
    showCells(this.specialThingsContent, this.specialThingItem, levels, (cell, level) =>
      cell.getComponent(SpecialThingHandler)!.initSpecialThingGrid(level),
    );
    scrollIf(levels.length > FITTING, this.specialThingsScroll);
    // Brings the opened level into view as a share of the way: of 7 levels, level 1 gives 0, level
    // 4 gives 3 / 6 = 0.5 and level 7 gives 1. The condition also keeps the divisor from being 0
    // for a single level.
    if (levels.length > FITTING) this.specialThingsScroll.scrollToShare({ x: (attr.level - 1) / (levels.length - 1) });
    // Must come before showProducts, which takes its list from bookModule and not from an
    // argument.
    bookModule.setProduceThings(findProducerAttr(id)?.product ?? [], true);
    this.showProducts();
  }
  override onClosed(): void {
    endTutorialStep();
  }

  private choose(attr: ThingAttr): void {
    // A tap on the level already shown makes no sound and redraws nothing. Since setCurThing below
    // moves the current thing along, the next tap is compared with the latest choice.
    if (attr.id === services.bookModule.getCurThing()?.id) return;
    playSound(AudioName.SELECT);
    services.bookModule.setCurThing(attr);
    this.showProducts();
  }
  private showProducts(): void {
    // Expects a child of that name with a Label on it; a prefab without one throws here.
    const write = (cell: Node, name: string, text: string) => {
      cell.find(name)!.getComponent(Label)!.text = text;
    };
    showCells(this.contentItem, this.item, services.bookModule.getProduceThings(), (cell, kind) => {
      const attr = findThingAttr(kind);
      const icon = cell.find('icon')?.getComponent(Sprite);
      // A missing sprite is logged but doesn't stop the cell: name and level are still written if
      // the kind is known.
      if (!icon) this.logger.error('no icon sprite!');
      if (!attr) return;
      if (icon) services.dataManager.changeThingIconAsync(icon, kind);
      write(cell, 'name', attr.descTitle ?? '');
      write(cell, 'level', `Lv ${attr.level}`);
    });
    placeInRows(this.contentItem, PRODUCTS.perRow, PRODUCTS.width, PRODUCTS.height);
  }
}
