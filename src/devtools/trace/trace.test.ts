import { expect, test } from 'vitest';
import { GameServer } from '../../../server/GameServer.ts';
import { showAlone } from '../../app/showAlone.ts';
import { startBoard } from '../../app/testing/BoardPlayer.ts';
import { DUST, DUST_PILE } from '../../app/testing/kinds.ts';
import { ThingUI } from '../../board/things/ThingUI.ts';
import { boardBefore, readTrace } from './readTrace.ts';
import { Trace } from './Trace.ts';

const item = (id: number) => (id ? `<Item:<Id:${id} Level:2 > >` : '<Item:<> >');
const line = (from: [cell: number, kind: number], to: [cell: number, kind: number]) =>
  `log\t{\\"msg\\":\\"Sync Step === FromType:1 FromGrid:${from[0]} FromGridResult:${item(from[1])} ` +
  `ToType:1 ToGrid:${to[0]} ToGridResult:${item(to[1])} ","req":{}}`.replaceAll('<', '\\u003c');

test.each<[string, string, Record<number, number>]>([
  ['nothing', '', {}],
  ['lines of something else', 'other\t{"msg":"Sync Step === FromGrid:5"}', {}],
  ['a thing that moved twice', line([5, 21], [9, 21]) + line([9, 21], [12, 21]), { 5: 21 }],
  ['two things that left a cell into which none had come', line([3, 21], [4, 0]) + line([3, 22], [5, 0]), { 3: 22 }],
  ['empty items, unknown ones and cells outside', line([1, 0], [2, 0]) + line([62, 21], [3, 0]), {}],
  [
    'a step without a mark or an end',
    'log\t{"msg":"hello"}log\tSync Step === FromGrid:7 FromGridResult:<Item:<Id:8',
    { 7: 8 },
  ],
])('of %s', (_, text, board) => {
  const shown = boardBefore(readTrace(text, 'log\t'), 62).flatMap((kind, cell) => (kind > 0 ? [[cell, kind]] : []));
  expect(Object.fromEntries(shown)).toEqual(board);
});

test("the game server's log shows on which things a player's moves began", async () => {
  const lines: string[] = [];
  const server = new GameServer({ now: () => Date.UTC(2026, 0, 5, 4), logStep: (line) => lines.push(line) });
  const player = await startBoard({ server });
  await player.arrange({ 1: DUST, 2: DUST, 3: DUST_PILE });
  lines.length = 0; // what the first board did
  await player.drag(1, 2);
  await player.drag(3, 2);
  await player.drag(2, 9);
  await player.game.world.pass(2);

  const root = await player.game.world.finish(showAlone('devtools/trace/trace'), Number.POSITIVE_INFINITY);
  const trace = root.findComponent(Trace)!;
  trace.edit.text = lines.join('\n');
  for (let presses = 2; presses > 0; presses--) trace.parse.node.emit('click');
  const icons = trace.content.children.map((cell) => cell.findComponents(ThingUI).map(({ icon }) => icon.frame));
  expect(icons.flatMap((frames, cell) => frames.map((frame) => [cell, frame]))).toEqual([
    [1, 'thing/3-1'],
    [3, 'thing/3-2'],
  ]);
});
