import { CMD } from '../../src/net/schema/CMD.ts';
import { BOARD_ID, GalleryRewardType, PropertyType, ThingManualUnlockStatus } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { Thing } from '../content/board/Thing.ts';
import { collectors, galleryGroups, starReward } from '../content/collections/galleryGroups.ts';
import { findRow } from '../content/findRow.ts';
import { opensAt } from '../content/opensAt.ts';
import { frameReward } from '../content/social/AvatarFrame.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { type Claim, claimOnce } from '../wallet/claimOnce.ts';
import { amount } from '../wallet/wallet.ts';

type Claims = Record<number, Claim>;
interface GalleryState {
  /** by the id of the kind, the id of the group and the number of the title */
  gallery: { things: Claims; groups: Claims; titles: Claims };
}

const isOpen = (account: Account) => amount(account, PropertyType.Star) >= opensAt.gallery;

const kindsIn = (categories: readonly number[]) =>
  Thing.flatMap(({ ID, Category }) => (categories.includes(Category!) ? [ID!] : []));
const kindsOfGroup = new Map(galleryGroups.map(({ categories, id }) => [id, kindsIn(categories)]));
const listed = new Set([...kindsOfGroup.values()].flat());
const counted = galleryGroups.filter(({ board }) => board === BOARD_ID.MAIN).flatMap(({ id }) => kindsOfGroup.get(id)!);

const isCollected = ({ manual }: Account, kind: number) => manual[kind] === ThingManualUnlockStatus.Unlocked;

/** What a claim pays, if the player has collected what it asks for. */
const rewardFor: Record<number, (account: Account, index: number) => Partial<UniProp> | false | undefined> = {
  [GalleryRewardType.GalleryRewardTypeThing]: (account, kind) =>
    listed.has(kind) && isCollected(account, kind) && findRow('Thing', kind)!.CollectReward,
  [GalleryRewardType.GalleryRewardTypeCategory]: (account, id) =>
    kindsOfGroup.get(id)?.every((kind) => isCollected(account, kind)) &&
    starReward(galleryGroups.find((group) => group.id === id)!.stars),
  [GalleryRewardType.GalleryRewardTypeTotal](account, number) {
    const title = collectors[number - 1];
    const count = counted.filter((kind) => isCollected(account, kind)).length;
    return title && count >= title.count && frameReward(title.frame);
  },
};
const claimsOf = ({ gallery }: Account): Record<number, Claims> => ({
  [GalleryRewardType.GalleryRewardTypeThing]: gallery.things,
  [GalleryRewardType.GalleryRewardTypeCategory]: gallery.groups,
  [GalleryRewardType.GalleryRewardTypeTotal]: gallery.titles,
});
const claimed = (claims: Claims) => Object.fromEntries(Object.entries(claims).map(([id, { paid }]) => [id, !!paid]));

export const gallery: ServerFeature<GalleryState> = {
  newState: () => ({ gallery: { things: {}, groups: {}, titles: {} } }),
  rules: {
    [CMD.CMD_GALLERY_GET_STATUS_REQ]: ({ account }) => ({
      IsOpen: isOpen(account),
      UnlockStar: opensAt.gallery,
      ThingClaimed: claimed(account.gallery.things),
      CategoryClaimed: claimed(account.gallery.groups),
      TotalClaimed: claimed(account.gallery.titles),
      TotalConfig: collectors.map(({ frame }, i) => ({ ID: i + 1, Reward: frameReward(frame) })),
    }),

    [CMD.CMD_GALLERY_CLAIM_REWARD_REQ]({ account }, { Type, Index }) {
      const reward = isOpen(account) && rewardFor[Type]?.(account, Index);
      if (!reward) throw new Refusal(errcode.ERR_BAD_REQUEST);
      const claims = claimsOf(account)[Type]!;
      claims[Index] ??= {};
      return claimOnce(account, claims[Index], [reward]);
    },
  },
};
