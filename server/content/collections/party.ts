import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { PropertyType } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import { CHEST, currency, SILK_BAG, thing } from '../rewards.ts';
import type { Pack } from '../store/packFormat.ts';
import { suit } from './DressSuit.ts';

type Prop = Partial<UniProp>;
const { Diamond, Gold, KtvScore } = PropertyType;

/** With its suit one is the star of the dance floor. */
export const partyPack: Pack = {
  id: 2603,
  category: GiftPackCategory.NormalGiftPack,
  name: ['舞会礼包', 'Party Pack'],
  price: 12,
  label: '5',
  props: [suit(13), currency(Diamond, 150), thing(CHEST)],
};

/** seconds from one box to the next */
export const BOX_EVERY = 6 * 3600;
/** What the boxes bring in turn, besides points. */
const boxes: readonly Prop[][] = [
  [currency(Gold, 15)],
  [currency(Gold, 20)],
  [currency(Gold, 15)],
  [currency(Gold, 20), thing(SILK_BAG)],
];
export const boxRewards = (number: number): Prop[] => [currency(KtvScore, 10), ...boxes[number % boxes.length]!];

/** The points of those who dance with the player, who comes forward among them box by box. */
export const points = [640, 500, 390, 300, 230, 170, 120, 80, 50, 30, 10];
