import { crystalBall } from '../activities/memorial.ts';
import type { Rows } from '../Rows.ts';
import { continues } from './Category.ts';
import { chains, type Text } from './chains.ts';
import { Item } from './Item.ts';
import { producers } from './producers.ts';
import { Unlock } from './Unlock.ts';

const usable = new Set([...Item.map((row) => row.ID), ...producers.filter(({ usedUp }) => usedUp).map(({ id }) => id)]);
const producing = new Set(producers.map(({ id }) => id));
const locked = new Set(Unlock.map((row) => row.ID));

/** Plain things tell where a merge leads; all others have the text of their chain, which tells what to do with them. */
export const thingTexts: Record<string, Text> = Object.fromEntries(
  chains.flatMap(({ category, firstId, levels, isOfEvent }) =>
    levels.flatMap((_, i) => {
      const id = firstId + i;
      const next = levels[i + 1] ?? chains.find((chain) => chain.category === continues[category])?.levels[0];
      if (!next || isOfEvent || usable.has(id) || producing.has(id) || locked.has(id)) return [];
      return [[`thing.${id}.text`, [`两个合在一起，得到：${next[0]}`, `Merge two to get: ${next[1]}`]]];
    }),
  ),
);

/** gold for a thing, half of what its parts cost in power */
const price = (level: number) => Math.ceil(2 ** (level - 2));
/** diamonds for opening a greyed thing; a bubble lasts a minute only, so it costs less */
const opening = (level: number, isProducer: boolean) => Math.ceil((level * level) / 2) * (isProducer ? 2 : 1) + 1;

export const Thing: Rows<'Thing'> = chains.flatMap(({ category, firstId, levels, text, isOfEvent }) =>
  levels.map(([name], i) => {
    const id = firstId + i;
    const level = i + 1;
    const isProducer = producing.has(id);
    const textKey = `thing.${id}.text`;
    const FillChangeTo = id === crystalBall.id ? crystalBall.becomes : 0;
    return {
      ID: id,
      Category: category,
      Level: level,
      Name: name,
      NameKey: `thing.${id}`,
      Description: (thingTexts[textKey] ?? text)[0],
      DescriptionKey: thingTexts[textKey] ? textKey : `category.${category}.text`,
      Price: isOfEvent ? 0 : price(level),
      Lock: locked.has(id) ? 1 : 0,
      Rare: isProducer || (category > 100 && !isOfEvent) || level > 7 ? 1 : 0,
      Produce: isProducer ? 1 : 0,
      Use: usable.has(id) ? 1 : 0,
      FillChangeTo,
      ActivePrice: opening(level, isProducer),
      BallPrice: Math.ceil(opening(level, isProducer) * 0.7),
      // the collection book pays a diamond or two for each kind
      CollectReward: { Type: 1, ID: 5, Num: Math.ceil(level / 4) },
    };
  }),
);
