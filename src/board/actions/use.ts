import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { ITEM_USAGE } from '../../net/schema/configEnums.ts';
import { PropertyType, UniPropType, UserGuidesType } from '../../net/schema/enums.ts';
import type { UseGridThingsRsp } from '../../net/schema/gen/gamesrv.ts';
import type { ItemUse } from '../kinds/ItemAttr.ts';
import { findItemAttr } from '../questions/kinds.ts';
import { request } from '../request.ts';
import { record } from '../steps.ts';
import type { Thing } from '../Thing.ts';
import { getNeedChangeThings } from './areaSpeed.ts';
import { destroyThing } from './destruction.ts';
import { playCollectJigsawAni, useInfinitePower, useItemToExpandBag, useItemToSpeedUp } from './toolEffects.ts';

const LAST_TUTORIAL_USE = 40;
const BIG = 8;

/** Currency items: where what they hold flies to, and the sounds of little and of much. */
export const CURRENCIES: { [effect: number]: [type: PropertyType, small: AudioName, big: AudioName] } = {
  [ITEM_USAGE.ITEM_USAGE_GOLD_UP]: [PropertyType.Gold, AudioName.USE_GOLD_SMALL, AudioName.USE_GOLD_BIG],
  [ITEM_USAGE.ITEM_USAGE_POWER_UP]: [PropertyType.Power, AudioName.USE_POWER_SMALL, AudioName.USE_POWER_BIG],
  [ITEM_USAGE.ITEM_USAGE_DIAMOND_UP]: [PropertyType.Diamond, AudioName.USE_DIAMOND_SMALL, AudioName.USE_DIAMOND_BIG],
};

/** A tap on a thing that was selected already. */
export async function use(thing: Thing): Promise<void> {
  const { dataManager } = services;
  const { attr } = thing;
  const isTutorialOver = dataManager.isGuide && dataManager.guideStepCur > LAST_TUTORIAL_USE;
  if (!(attr.produce || attr.can_use) || !thing.isNormal || thing.isUsing || isTutorialOver) return;
  if (attr.produce) tapProducer(thing);
  else await useItem(thing);
}

function tapProducer(thing: Thing): void {
  const { boardID, gridIndex, attr } = thing;
  if (services.moduleManager.guideModule.checkLightGuide(UserGuidesType.FirstGetPiggybank, attr.isPig())) return;
  if (thing.producePassively()) {
    record(boardID, (step) => step.remove(gridIndex).from(thing));
    thing.mergeEnd();
    services.eventMgr.emit(EVT.GRID_FRESH_EMPTY, [boardID, gridIndex]);
  }
  thing.ctrl?.thingUIActive();
}

async function useItem(thing: Thing): Promise<void> {
  const item = findItemAttr(thing.id);
  if (!item) {
    new Logger('Thing').error('thing have no item attr: id: ', thing.id);
    return;
  }
  let target: PropertyType | null = null;
  let isConsumed = true;
  for (const use of item.use) {
    const currency = CURRENCIES[use.effects];
    if (currency) {
      const [type, small, big] = currency;
      target = type;
      playSound(use.param >= BIG ? big : small);
    } else if (use.effects === ITEM_USAGE.ITEM_USAGE_SCORE_UP) target = null;
    else {
      isConsumed = false;
      act(thing, use);
    }
  }
  if (isConsumed) await consume(thing, target);
}

/** The effects that a tap has by itself; the other tools are dragged onto something. */
function act(thing: Thing, use: ItemUse): void {
  switch (use.effects) {
    case ITEM_USAGE.ITEM_USAGE_SPEED_UP:
      speedUp(thing, use);
      break;
    case ITEM_USAGE.ITEM_USAGE_EXPAND_BAG:
      askOnce(thing, () => useItemToExpandBag(thing.boardID, thing.gridIndex), 'expand bag');
      break;
    case ITEM_USAGE.ITEM_USAGE_INFINITE_POWER:
      askOnce(thing, (reply) => useInfinitePower(thing.boardID, thing.gridIndex, reply));
      break;
    case ITEM_USAGE.ITEM_USAGE_JIGSAW_NORMAL:
    case ITEM_USAGE.ITEM_USAGE_JIGSAW_SPECIAL:
      askOnce(thing, (reply) => collectJigsaw(thing, reply));
      break;
    case ITEM_USAGE.ITEM_USAGE_AREA_SPEED:
      startAreaSpeed(thing);
  }
}

function speedUp(thing: Thing, use: ItemUse): void {
  const { boardID, gridIndex } = thing;
  thing.mergeEnd();
  services.eventMgr.emit(EVT.THING_SELECTED, [boardID]);
  useItemToSpeedUp(boardID, use);
  record(boardID, (step) => step.remove(gridIndex).from(thing));
  for (const other of [...(thing.board?.thingsOnBoard ?? [])]) other.checkActiviate();
}

function startAreaSpeed(thing: Thing): void {
  if (thing.accSince > 0) return;
  const { boardID, gridIndex } = thing;
  thing.accSince = services.timeHolder.getTimeSec();
  const affected = getNeedChangeThings(boardID, [gridIndex]);
  const cells = affected.map((one) => one.gridIndex);
  record(boardID, (step) => step.areaSpeedStart(gridIndex, cells).from(thing).toOthers(affected));
}

async function collectJigsaw(thing: Thing, { Rewards }: UseGridThingsRsp): Promise<void> {
  const [piece] = Rewards;
  if (piece?.Type !== UniPropType.UniPropTypeJigsaw) return;
  await playCollectJigsawAni(thing.boardID, thing.gridIndex, piece.ID);
  await services.gameManager?.jigsawModule.requestJigsawInfo();
}

async function consume(thing: Thing, target: PropertyType | null): Promise<void> {
  const { boardID } = thing;
  await askOnce(thing, () => {
    destroyThing(boardID, thing.gridIndex, target);
    services.eventMgr.emit(EVT.THING_SELECTED, [boardID]);
  });
}

/** Has the server use the thing; taps until it answers do nothing. */
async function askOnce(
  thing: Thing,
  done: (reply: UseGridThingsRsp) => void,
  purpose = 'use grid thing',
): Promise<void> {
  if (thing.isUsing) return;
  thing.isUsing = true;
  const { boardID, gridIndex } = thing;
  const reply = await request(boardID, CMD.CMD_USE_GRID_THINGS_REQ, { BoardID: boardID, GridID: gridIndex });
  thing.isUsing = false;
  if (!reply) new Logger('Thing').error(`request ${purpose} fail. id:`, thing.id);
  else if (thing.isOnBoard) done(reply); // else the board was fetched anew meanwhile
}
