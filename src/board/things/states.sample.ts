import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import { ITEM_USAGE, THING_STATUS } from '../../net/schema/configEnums.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { getNeedChangeThings } from '../actions/areaSpeed.ts';
import { destroyThing } from '../actions/destruction.ts';
import { putThing } from '../actions/placing.ts';
import { BoardData } from '../BoardData.ts';
import { ItemAttr } from '../kinds/ItemAttr.ts';
import { ProducerAttr } from '../kinds/ProducerAttr.ts';
import { ThingAttr } from '../kinds/ThingAttr.ts';
import { UnlockAttr } from '../kinds/UnlockAttr.ts';
import { PROD_TYPE } from '../producer/PROD_TYPE.ts';
import { MAIN_BOARD_GRID_COUNT } from '../questions/geometry.ts';
import { BoardView } from '../screen/BoardView.ts';
import { THING_POS_TYPE } from '../THING_POS_TYPE.ts';
import type { Thing } from '../Thing.ts';
import type { ThingEvent } from '../ThingView.ts';
import { ThingUI } from './ThingUI.ts';

const { THING_STATUS_BUBBLE: BUBBLE, THING_STATUS_LOCKED_1: PADLOCKED, THING_STATUS_LOCKED_2: BOXED } = THING_STATUS;
const { PASSIVE, ACTIVE } = PROD_TYPE;
const PRODUCERS = [107, 507, 607, 908, 1110];
const ACTIVE_PRODUCER = 510;
const SEALED = 801;
const SPEEDER = 11701;
const SCISSORS = 10702;

function fillTables(): void {
  const { dataManager } = services;
  const kind = (Category: number, Level: number, ID = Category * 100 + Level) => {
    const Produce = Number([...PRODUCERS, ACTIVE_PRODUCER].includes(ID));
    const Lock = Number(ID === SEALED);
    const attr = new ThingAttr({ ID, Category, Level, Produce, Lock, FillChangeTo: Number(ID === 2005) });
    dataManager.thingAttrTable.push(Object.assign(attr, { cd: Produce * 100 }));
  };
  for (const category of [1, 5, 6, 7, 8, 9, 10, 11, 12, 20, 102, 107, 117])
    for (let level = 1; level <= 10; level++) kind(category, level);
  kind(108, 1, SEALED);
  for (const id of [...PRODUCERS, ACTIVE_PRODUCER]) {
    const attr = new ProducerAttr(id, false);
    const detail = attr.detail[id === ACTIVE_PRODUCER ? ACTIVE : PASSIVE];
    Object.assign(detail, { valid: true, cd: 100, recover: 5, full: 5 });
    dataManager.producerAttrTable.push(attr);
  }
  dataManager.unlockAttrTable.push(new UnlockAttr(SEALED, 100, 10, 851));
  for (const [id, effect, param] of [
    [SPEEDER, ITEM_USAGE.ITEM_USAGE_AREA_SPEED, 600],
    [SCISSORS, ITEM_USAGE.ITEM_USAGE_SPLIT, 5],
  ] as const) {
    const item = new ItemAttr(id);
    item.append(effect, param, []);
    dataManager.itemAttrTable.push(item);
  }
}

function openBoard(root: Node): void {
  const { dataManager, moduleManager, thingManager } = services;
  if (!moduleManager.ready) moduleManager.init();
  fillTables();
  thingManager.init();
  const board = new BoardData(BOARD_ID.MAIN, MAIN_BOARD_GRID_COUNT);
  dataManager.addBoardData(board);
  root.findComponent(BoardView)!.bind(board);
}

function put(cell: number, kind: number, status?: THING_STATUS, change?: (thing: Thing) => void): Thing {
  const { thingManager } = services;
  const thing = thingManager.createThing(BOARD_ID.MAIN, kind, cell, THING_POS_TYPE.GRID, status)!;
  change?.(thing);
  thingManager.bindThingUI(thing);
  putThing(thing);
  return thing;
}
const full = (thing: Thing) => {
  const curProduceThings = [101, 702, 803, 1201, 504].map((ThingID) => ({ ThingID, Status: 0 }));
  for (const { state } of thing.prod!.inUse)
    Object.assign(state, { content: 5, curProduceThings, nextProduceThings: curProduceThings });
};
const waits =
  (cd: number) =>
  ({ prod }: Thing): void => {
    for (const { state } of prod!.inUse)
      Object.assign(state, { content: 0, cd, cd_start: services.timeHolder.getTimeSec() });
  };

/** A row for each state. */
export default function states(root: Node): void {
  openBoard(root);
  // plain
  for (const [i, kind] of [101, 503, 702, 804, 1005, 1203, 901].entries()) put(i, kind);
  // producers that are ready, by themselves as well
  for (const [i, kind] of [107, 507, 607, 908, ACTIVE_PRODUCER].entries()) put(7 + i, kind, undefined, full);
  put(12, 1110, undefined, full);
  // and that wait
  for (const [i, kind] of [107, 507, 607, 908].entries()) put(14 + i, kind, undefined, waits(95 - 28 * i));
  put(18, SEALED, undefined, (thing) => Object.assign(thing, { cd: 60, cd_start: 1 }));
  put(19, 2005);
  // padlocked
  for (const [i, kind] of [102, 504, 703, 805, 1006, 1204, 107].entries()) put(21 + i, kind, PADLOCKED);
  // boxed
  for (let i = 0; i < 7; i++) put(28 + i, 101, BOXED);
  // bubbles
  for (const [i, kind] of [105, 506, 705, 803].entries())
    put(35 + i, kind, BUBBLE, (thing) => Object.assign(thing, { cd: 59 - 17 * i }));
  // what orders ask for
  for (const [i, kind] of [104, 806, 1202].entries())
    for (const duty of [put(39 + i, kind)]) duty.changeLinkedOrder({ changeLinkedThing: () => {} }, true);
  // a speed-up item and what it serves
  put(43, 507, undefined, waits(80));
  put(45, 607, undefined, waits(50));
  const item = put(44, SPEEDER);
  item.accSince = services.timeHolder.getTimeSec();
  getNeedChangeThings(BOARD_ID.MAIN, [44]);
  put(47, SCISSORS);
  put(48, 10206);
  // a pair
  put(50, 1204);
  put(51, 1204);
  put(53, 1205);
  put(54, 1205);
  services.eventMgr.emit(EVT.THING_SELECTED, [BOARD_ID.MAIN, 53]);
}

/** Something happens to each thing, again and again. */
export function events(root: Node): void {
  openBoard(root);
  const shown: readonly ThingEvent[] = ['tapped', 'turned', 'opened', 'appeared', 'charged', 'clocked', 'box opened'];
  const things = shown.map((event, i) =>
    put(i, event === 'clocked' ? 107 : 100 + i + 1, event === 'box opened' ? BOXED : undefined),
  );
  const marked = (['3jiandao', '5jiakucun', '5jiakucun2', 'watch'] as const).map((mark, i) => ({
    mark,
    thing: put(14 + i, 504 + i),
  }));
  const served = put(19, 508);
  const bubble = put(20, 803, BUBBLE);
  const pair = [put(29, 1204), put(30, 1204, PADLOCKED)] as const;
  const views = pair.map(({ thingCtrl }) => thingCtrl!.getComponent(ThingUI)!);
  views[0]!.playAniEx('anim_icons_011_Attracts', views[0]!.node, views[1]!.node);
  views[1]!.playAniEx('anim_icons_011_Attracts', views[1]!.node, views[0]!.node);
  for (const { mark, thing } of marked) thing.ctrl?.mark(mark);
  platform.every(1600, () => {
    for (const [i, event] of shown.entries()) things[i]!.ctrl?.show(event);
    served.ctrl?.reduceProduceThingCD(0);
    bubble.ctrl?.show('bubble burst');
    const { eventMgr } = services;
    eventMgr.emit(EVT.THING_MERGE, [BOARD_ID.MAIN, 18]);
    destroyThing(BOARD_ID.MAIN, 36);
    put(36, 10203);
  });
}
