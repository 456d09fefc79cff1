import { services } from '../../core/services.ts';
import { boardFor } from '../BoardData.ts';
import type { ItemUse } from '../kinds/ItemAttr.ts';
import { PROD_TYPE } from '../producer/PROD_TYPE.ts';
import { findItemAttr } from '../questions/kinds.ts';
import type { Thing } from '../Thing.ts';
import type { ToolMark } from '../ThingView.ts';

// While a tool is dragged, the things that it can act on are marked and the others dimmed.

/** shears and charge items never work on the contents of boxes */
const UNSPLIT = [108, 109];
const DIMMED = [107, 108, 109, 110];

interface Rule {
  operation: string;
  mark: ToolMark;
  isTarget(thing: Thing, use: ItemUse): boolean;
  isDimmed(thing: Thing, use: ItemUse): boolean;
}

const isLimited = ({ attr }: Thing, { limit }: ItemUse) => limit.includes(attr.category);

const SPLIT: Rule = {
  operation: 'findSplitThing',
  mark: '3jiandao',
  isTarget: (thing, use) => {
    const { level, category } = thing.attr;
    return thing.isNormal && level > 1 && level <= use.param && !isLimited(thing, use) && !UNSPLIT.includes(category);
  },
  isDimmed: (thing, use) => {
    const { level, category } = thing.attr;
    return (thing.isNormal && (level === 1 || level > use.param)) || isLimited(thing, use) || DIMMED.includes(category);
  },
};
const CHARGE: Rule = {
  operation: 'findProduceThingOnBoard',
  mark: '5jiakucun',
  isTarget: (thing, use) =>
    thing.isNormal && thing.isProducer && !isLimited(thing, use) && !UNSPLIT.includes(thing.attr.category),
  isDimmed: (thing, use) =>
    (thing.isNormal && !thing.isProducer) || isLimited(thing, use) || DIMMED.includes(thing.attr.category),
};
const COPY: Rule = {
  operation: 'findCopyThing',
  mark: '5jiakucun',
  isTarget: (thing, use) => thing.isNormal && thing.attr.level <= use.param && !isLimited(thing, use),
  isDimmed: (thing, use) => (thing.isNormal && thing.attr.level > use.param) || isLimited(thing, use),
};
const isWaiting = (thing: Thing, use: ItemUse) =>
  thing.isNormal && thing.isEmptyOf(PROD_TYPE.PASSIVE) && !isLimited(thing, use);
const CLOCK: Rule = {
  operation: 'findNoContentThing',
  mark: 'watch',
  isTarget: isWaiting,
  isDimmed: (thing, use) => thing.isNormal && !isWaiting(thing, use),
};

function find(tool: Thing, { operation, mark, isTarget, isDimmed }: Rule): Thing[] {
  const { skillTipThings, cantUseSkillThing } = services.thingManager;
  const board = boardFor(operation, tool.boardID);
  const use = findItemAttr(tool.id)?.use[0];
  if (!board || !use) return [];
  for (const thing of board.thingsOnBoard) {
    if (isTarget(thing, use)) {
      skillTipThings.push(thing);
      thing.ctrl?.mark(mark);
    }
    if (isDimmed(thing, use)) {
      cantUseSkillThing.push(thing);
      thing.ctrl?.playSplitThingEff();
    }
  }
  return skillTipThings;
}

export const findSplitThing = (tool: Thing): Thing[] => find(tool, SPLIT);
export const findProduceThingOnBoard = (tool: Thing): Thing[] => find(tool, CHARGE);
export const findCopyThing = (tool: Thing): Thing[] => find(tool, COPY);
export const findNoContentThing = (tool: Thing): Thing[] => find(tool, CLOCK);

export function recoverSplitThingEff(): void {
  const { skillTipThings, cantUseSkillThing } = services.thingManager;
  for (const thing of skillTipThings.splice(0)) {
    thing.ctrl?.mark(null);
    thing.ctrl?.thingUIActive();
  }
  for (const thing of cantUseSkillThing.splice(0)) thing.ctrl?.recoverSplitThingEff();
}
