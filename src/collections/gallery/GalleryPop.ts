/*
 * Builds a section of tiles for each board once, on load, and afterwards only renews what the
 * tiles show. That happens in onInit and when the module announces an update. update passes the
 * lines of all sections to showSeen.
 */
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { GalleryThingClass } from './GalleryThingClass.ts';
import { GalleryThingClassLine } from './GalleryThingClassLine.ts';
import { showSeen } from './showSeen.ts';

/**
 * Group k of a slice goes to thingClasses[k], so a line must have at least this many tiles.
 */
const IN_LINE = 3;

/** All groups of the gallery, board by board. */
export class GalleryPop extends BasePop {
  static override readonly type = 'pop.GalleryPop';
  /** a section for each board */
  container!: readonly Node[];
  linePf!: Prefab;
  scroll!: ScrollView;
  private readonly lines: Node[] = [];
  /**
   * Only tiles that were given a group, since renew on a tile without one would throw.
   */
  private readonly tiles: GalleryThingClass[] = [];

  protected override onLoad(): void {
    super.onLoad();
    for (const board of [BOARD_ID.MAIN, BOARD_ID.MEMORIAL, BOARD_ID.MAKEUP]) this.build(board);
    this.onEvent(EVT.AFTER_GALLERY_UPDATED, this.renew);
  }
  /**
   * The loop runs once more when the last line is full. Six groups give first = 0, 3 and 6, and
   * the third line has no group: on the main board it shows what is to come, on the others
   * setCount hides it.
   */
  private build(board: BOARD_ID): void {
    const groups = services.moduleManager.galleryModule.getGroup(board);
    // The board's number is the index of its section, so the prefab must list the sections in that
    // order.
    const section = this.container[board]!;
    const useTodo = board === BOARD_ID.MAIN;
    // what is to come begins a line of its own when the last is full
    for (let first = 0; first <= groups.length; first += IN_LINE) {
      const line = this.linePf.build().getComponent(GalleryThingClassLine)!;
      this.lines.push(section.add(line.node));
      const own = groups.slice(first, first + IN_LINE);
      line.setCount(own.length, useTodo);
      for (const [k, group] of own.entries()) {
        const tile = line.thingClasses[k]!;
        tile.setGroup(group);
        this.tiles.push(tile);
      }
    }
  }

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.renew();
  }
  private renew(): void {
    for (const tile of this.tiles) tile.renew();
  }
  update(): void {
    showSeen(this.scroll, this.lines);
  }
}
