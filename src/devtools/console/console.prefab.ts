/*
 * Lays out the developer console: a panel with three rows of input fields and a log beneath them,
 * plus a small button that stays outside the panel. The rows return their button along with their
 * node, so that the fields, buttons and log label can all be handed to the GM component, which
 * does the work. Positions are reckoned from the panel's middle.
 */
import { Mask } from '../../engine/Mask.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import type { EditBox } from '../../engine/ui/EditBox.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { whole } from '../../ui/widgets/layer.ts';
import { inset, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { textField } from '../../ui/widgets/textField.ts';
import { GM } from './GM.ts';

/**
 * The panel's width also sets the row positions, the log's width and the wrapping of its text, so
 * those follow when it changes.
 */
const size = [780, 640] as const;
const EDGE = 44;
const FIELD = [160, 76] as const;
const GAP = 12;

const field = (name: string, hint: string) =>
  textField(name, { size: FIELD, fontSize: 26 }, label(hint, { fontSize: 24, color: colors.soft, overflow: 'shrink' }));

/** Fields side by side, and at the right end the button that uses them. */
function row(y: number, caption: string, fields: readonly EditBox[]) {
  const made = button(caption, { color: 'green', size: [150, 76] }, label(caption, captionLook('green', 28)));
  const left = EDGE - size[0] / 2;
  // The left edge lies at 44 - 390 = -346, so the fields are centred at -266, -94 and 78: half a
  // width in, then 160 + 12 further each time.
  for (const [i, { node }] of fields.entries()) node.x = left + FIELD[0] / 2 + i * (FIELD[0] + GAP);
  // 75 is half the button's width, which puts its centre at 390 - 44 - 75 = 271 and its right side
  // on the panel's inner edge.
  made.node.x = size[0] / 2 - EDGE - 75;
  return { made, node: node(caption, { y }, [...fields.map(({ node }): Node => node), made.node]) };
}

/** Lies over the game scene. */
export default prefab(() => {
  const [id, createIdx, createStat] = [field('id', 'thing'), field('cell', 'cell'), field('status', 'status 0–3')];
  const [delIdx, type, count] = [field('cell', 'cell, -1: all'), field('type', 'currency'), field('count', '+/-')];
  const [create, del, change] = [
    row(228, 'create', [id, createIdx, createStat]),
    row(138, 'delete', [delIdx]),
    row(48, 'change', [type, count]),
  ];
  // Wraps at 780 - 88 - 30 = 662, ten less than the view's width of 672, which leaves 5 free on
  // either side.
  const log = label('', { fontSize: 24, color: colors.brown, align: 'left', wrap: size[0] - 2 * EDGE - 30 });
  // The log text is anchored at its lower left corner near the bottom of the view. New lines
  // therefore push older ones upward, where the mask cuts them off.
  const BG = node('panel', { size }, [
    make(Widget, { bottom: 150, centerX: 0 }),
    make(BlockInput),
    sliced('ui/panel'),
    ...[create, del, change].map(({ node }) => node),
    inset('log', { y: -142, size: [size[0] - 2 * EDGE, 270] }, [
      node('view', { size: [size[0] - 2 * EDGE - 20, 250] }, [
        make(Mask),
        node('text', { x: EDGE + 15 - size[0] / 2, y: -115, anchor: [0, 0] }, log),
      ]),
    ]),
  ]);
  // Kept out of the panel, since it must remain visible to open the panel again.
  const GMBtn = button('toggle', { color: 'purple', size: [84, 54] }, label('GM', captionLook('purple', 26)));
  GMBtn.node.attach(make(Widget, { left: 4, top: 80, clear: true }));
  const fields = { id, createIdx, createStat, delIdx, type, count };
  // The keys must match the members of GM; `delete` cannot name a variable, hence `del` above.
  const buttons = { GMBtn, create: create.made, delete: del.made, change: change.made };
  return node('console', {}, [whole(), make(GM, { ...fields, ...buttons, BG, innerLog: log }), BG, GMBtn.node]);
});
