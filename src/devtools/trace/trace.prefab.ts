import { MAIN_BOARD_GRID_COUNT, ROW_GRID_COUNT } from '../../board/questions/geometry.ts';
import { boardSize, CELL } from '../../board/screen/board.ts';
import thingPf from '../../board/things/thing_ui.prefab.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Button } from '../../engine/ui/Button.ts';
import { EditBox } from '../../engine/ui/EditBox.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { Trace } from './Trace.ts';

const WIDTH = boardSize[0];

const cell = (_: unknown, i: number) =>
  node('cell', {
    x: ((i % ROW_GRID_COUNT) - (ROW_GRID_COUNT - 1) / 2) * CELL,
    y: boardSize[1] / 2 - CELL * 0.7 - Math.floor(i / ROW_GRID_COUNT) * CELL,
    size: [CELL - 2, CELL - 2],
  });

/** Takes as many lines as one likes, and tells only how many. */
function logBox() {
  const look = { fontSize: 28, color: colors.soft, wrap: WIDTH - 60 };
  const [typed, count] = [label(''), label('', look)];
  const hint = label('Paste lines of .data/accounts/steps.log here', look);
  const made = make(EditBox, { label: typed, placeholder: hint, maxLength: 10_000_000, multiline: true });
  const box = inset('log', { y: 590, size: [WIDTH, 150] }, [
    make(Button, { pressedScale: 1 }),
    made,
    node('text', { active: false }, typed),
    node('hint', {}, hint),
    node('count', {}, count),
  ]);
  box.on('editing-ended', () => {
    count.text = made.text && `${made.text.trim().split('\n').length} lines`;
  });
  return made;
}

export default prefab(() => {
  const content = node('content', {}, Array.from({ length: MAIN_BOARD_GRID_COUNT }, cell));
  const edit = logBox();
  const act = (name: string, x: number, color: 'green' | 'blue') =>
    button(name, { color, x, y: -600, size: [230, 90] }, label(name, captionLook(color, 32)));
  const [pre, parse, next] = [act('previous', -255, 'blue'), act('parse', 0, 'green'), act('next', 255, 'blue')];
  return node('trace', {}, [
    make(Trace, { content, pre, next, edit, parse, thingPf }),
    edit.node,
    node('board', { y: -20, size: boardSize }, [
      sliced('ui/tray'),
      ...content.children.map(({ x, y, width, height }, i) =>
        node('tile', { x, y, size: [width, height] }, [picture(i % 2 ? 'ui/tile_dark' : 'ui/tile_light')]),
      ),
      content,
    ]),
    ...[pre, parse, next].map(({ node }) => node),
  ]);
});
