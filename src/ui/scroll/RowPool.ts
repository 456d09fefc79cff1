import type { Component } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { showWithin } from './showWithin.ts';

/** The place of one entry in a long list. It shows the entry while it has a row. */
export interface RowPlace<Row extends Component> extends Component {
  readonly row: Row | null;
  onBind(row: Row | null): void;
}

/** how far beyond the part that is seen rows are ready */
const AHEAD = 140;

/** The part of a list that is seen, and a little more, by the content's own y. */
function seenPart({ content, offset }: ScrollView): readonly [top: number, bottom: number] {
  return [AHEAD - offset.y, -AHEAD - offset.y - content.parent!.height];
}

/**
 * Lets a long list have rows only where it is seen: each entry has a place, and one that is scrolled away gives its row
 * to one that comes. The list's content begins at its own y of 0 and lays out its children.
 */
export class RowPool<Row extends Component, Place extends RowPlace<Row>> {
  /** in the order of the entries */
  readonly places: Place[] = [];
  private readonly free: Row[] = [];

  constructor(
    private readonly scroll: ScrollView,
    private readonly makePlace: () => Place,
    private readonly makeRow: () => Row,
    /** what stands in the content above the places; of it only first children are hidden */
    private readonly above: readonly Node[] = [],
  ) {
    for (const event of ['scroll-began', 'scrolling']) scroll.node.on(event, this.refresh, this);
  }

  set length(length: number) {
    const { places, scroll } = this;
    while (places.length < length) {
      const place = this.makePlace();
      scroll.content.add(place.node);
      places.push(place);
    }
    for (const place of places.splice(length)) {
      this.giveBack(place);
      place.node.destroy();
    }
  }

  /** Moves the rows to where they are seen now. */
  refresh(): void {
    this.scroll.content.getComponent(Layout)?.apply();
    const [top, bottom] = seenPart(this.scroll);
    for (const node of this.above) showWithin(node, top, bottom);
    const isSeen = ({ node: { box } }: Place) => box.y <= top && box.y + box.height >= bottom;
    for (const place of this.places) if (place.row && !isSeen(place)) this.giveBack(place);
    for (const place of this.places) if (!place.row && isSeen(place)) this.lend(place);
  }
  private lend(place: Place): void {
    const row = this.free.shift() ?? this.makeRow();
    place.node.add(row.node);
    row.node.active = true;
    place.onBind(row);
  }
  private giveBack(place: Place): void {
    const { row } = place;
    place.onBind(null);
    if (!row) return;
    row.node.active = false;
    row.node.removeFromParent();
    this.free.push(row);
  }

  /** The rows in use go with their places. */
  destroy(): void {
    for (const { node } of this.free.splice(0)) node.destroy();
  }
}
