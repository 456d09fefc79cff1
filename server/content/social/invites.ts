import { PropertyType } from '../../../src/net/schema/enums.ts';
import { currency } from '../rewards.ts';

/** What a player gets for friends who came by his invitation. */
export const invites = [
  { ID: 1, InviteNum: 1, Reward: [currency(PropertyType.Power, 60)] },
  { ID: 2, InviteNum: 3, Reward: [currency(PropertyType.Diamond, 60)] },
  { ID: 3, InviteNum: 5, Reward: [currency(PropertyType.Diamond, 120)] },
  { ID: 4, InviteNum: 10, Reward: [currency(PropertyType.Diamond, 300)] },
];
