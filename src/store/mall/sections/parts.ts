import '../../../engine/frames/store.gen.ts';
import type { Component } from '../../../engine/Component.ts';
import type { Node } from '../../../engine/Node.ts';
import { make, node } from '../../../engine/prefab.ts';
import type { Sprite } from '../../../engine/Sprite.ts';
import type { PriceButton } from '../../../ui/buttons/PriceButton.ts';
import type { TextKey } from '../../../ui/i18n/languages.ts';
import { captionLook } from '../../../ui/widgets/button.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { picture, sliced } from '../../../ui/widgets/panel.ts';
import { priceButton } from '../../../ui/widgets/price.ts';
import { label, text } from '../../../ui/widgets/text.ts';
import { RefreshTime } from '../RefreshTime.ts';

// What the store's sections are built from. Each hangs from the middle of its upper edge.

export const WIDTH = 748;
const HEADER = 88;
const COLUMNS = 3;
const GAP = 14;
export const CELL = [(WIDTH - (COLUMNS - 1) * GAP) / COLUMNS, 300] as const;

/** How high a section with a number of cells is. */
export const heightOf = (cells: number) => HEADER + Math.ceil(cells / COLUMNS) * (CELL[1] + GAP) + 10;

/** A section with its name on a board, and its cells side by side below. */
export function section(
  title: TextKey,
  logic: Component | null,
  cells: readonly Component[],
  onBoard: readonly Node[] = [],
): Node {
  for (const [i, { node }] of cells.entries())
    Object.assign(node, {
      name: `${i}`,
      x: ((i % COLUMNS) - 1) * (CELL[0] + GAP),
      y: -HEADER - Math.floor(i / COLUMNS) * (CELL[1] + GAP) - CELL[1] / 2,
    });
  return node('section', { size: [WIDTH, heightOf(cells.length)], anchor: [0.5, 1] }, [
    ...(logic ? [logic] : []),
    node('board', { y: -42, size: [WIDTH, 76] }, [
      sliced('store/shelf'),
      node('title', { x: 26 - WIDTH / 2, y: 8, size: [300, 54], anchor: [0, 0.5] }, [
        text(title, { fontSize: 36, outline: colors.brown, align: 'left', overflow: 'shrink' }),
      ]),
      ...onBoard,
    ]),
    ...cells.map(({ node }) => node),
  ]);
}

/** A small clock with how long something stays. */
export function stays(x: number, y = 8): RefreshTime {
  const left = label('', { fontSize: 28, outline: colors.brown, align: 'left' });
  const time = make(RefreshTime, { label: left });
  node('time', { x, y }, [
    time,
    node('clock', { size: [40, 40] }, [picture('icon/clock')]),
    node('left', { x: 28, anchor: [0, 0.5] }, left),
  ]);
  return time;
}

/** how prices are written in cells */
export const priceLook = captionLook('green', 34);
/** The button below goods. */
export const cellButton = (price: Parameters<typeof priceButton>[2]) =>
  priceButton('buy', { y: 56 - CELL[1] / 2, size: [CELL[0] - 34, 78], color: 'green' }, price);

/** Goods on a little shelf, with a line of text and a price below. */
export function card(
  handler: Component,
  icon: Sprite,
  line: Component | readonly Component[],
  { node: buy }: PriceButton,
  others: readonly Node[] = [],
): Node {
  return node('card', { size: CELL }, [
    handler,
    sliced('ui/cell'),
    node('shelf', { y: 4, size: [CELL[0] - 40, 44] }, [sliced('store/shelf')]),
    node('icon', { y: 70, size: [124, 124] }, [icon]),
    node('line', { y: -38, size: [CELL[0] - 24, 44] }, line),
    buy,
    ...others,
  ]);
}
