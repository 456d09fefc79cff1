import type { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { GoodsType, PropertyType, type ShopShelfType } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import type { Good } from '../../shelves/Shop.ts';
import type { Text } from '../board/chains.ts';
import type { Rows } from '../Rows.ts';
import { currency, thing } from '../rewards.ts';

/** A gift pack as content files write it. */
export interface Pack {
  id: number;
  category: GiftPackCategory;
  name: Text;
  /** whole units of real money */
  price: number;
  /** the price in tenths of the full one; for daily packs their worth in percent of the price */
  label?: string;
  picture?: string;
  diamond?: number;
  gold?: number;
  power?: number;
  ticket?: number;
  /** how many of each kind */
  things?: Record<number, number>;
  /** all else, such as things for an event's board */
  props?: Partial<UniProp>[];
}

/** The packs of a category of their own, whose numbers follow from it. */
export const packsOf = (category: GiftPackCategory, packs: readonly Omit<Pack, 'id' | 'category'>[]): Pack[] =>
  packs.map((pack, i) => ({ ...pack, id: 100 * category + i + 1, category }));

const currencies = {
  diamond: PropertyType.Diamond,
  gold: PropertyType.Gold,
  power: PropertyType.Power,
  ticket: PropertyType.AdvertTicket,
} as const;
const nameKey = ({ id }: Pack) => `pack.${id}`;

export const packRows = (packs: readonly Pack[]): Rows<'GiftPack'> =>
  packs.map((pack) => ({
    ID: pack.id,
    Name: nameKey(pack),
    Description: nameKey(pack),
    Price: pack.price,
    Label: pack.label,
    Category: pack.category,
    ImageURL: pack.picture,
    Property: Object.entries(currencies).flatMap(([name, Type]) => {
      const Num = pack[name as keyof typeof currencies];
      return Num ? [{ Type, Num }] : [];
    }),
    Item: Object.entries(pack.things ?? {}).map(([id, Num]) => ({ ID: Number(id), Num })),
    UniProp: pack.props,
  }));

/** All that a pack holds. */
export const packProps = ({ Property = [], Item = [], UniProp = [] }: Rows<'GiftPack'>[number]): Partial<UniProp>[] => [
  ...Property.map(({ Type, Num }) => currency(Type!, Num!)),
  ...Item.map(({ ID, Num }) => thing(ID!, Num!)),
  ...UniProp,
];

export const packTexts = (packs: readonly Pack[]): Record<string, Text> =>
  Object.fromEntries(packs.map((pack) => [nameKey(pack), pack.name]));

/** Packs as a shelf sells them, each once. */
export const packGoods = (shelf: ShopShelfType, packs: readonly Pack[]): Good[] =>
  packs.map(({ id }, index) => ({ id, shelf, index, gain: GoodsType.GoodsTypeRMB, pack: id, count: 1 }));

/** The same where each comes once the one before it is sold out. */
export const packsInSteps = (shelf: ShopShelfType, packs: readonly Pack[], more: Partial<Good> = {}): Good[] =>
  packGoods(shelf, packs).map((good, i) => ({ ...good, ...more, ...(i ? { after: packs[i - 1]!.id } : {}) }));
