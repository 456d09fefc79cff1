import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType, UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { morningStretch, PetSkin, petSkins } from '../content/collections/pets.ts';
import { opensAt } from '../content/opensAt.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { change } from '../wallet/wallet.ts';

interface PetState {
  petSkin: PetSkin;
}

/** How many there are of each skin. The first one is everybody's, or nobody could go back to it. */
const owned = ({ goods }: Account): Record<number, number> => ({
  [PetSkin.Plain]: 1,
  ...goods[UniPropType.UniPropTypePetSkin],
});

export const pets: ServerFeature<PetState> = {
  newState: () => ({ petSkin: PetSkin.Plain }),
  newDay({ account }) {
    if (petSkins[account.petSkin].isEpic) change(account, PropertyType.Power, morningStretch.power);
  },
  rules: {
    [CMD.CMD_PET_INFO_REQ]: ({ account }) => ({
      UnlockStar: opensAt.petPack,
      CurSkinID: account.petSkin,
      SkinMap: owned(account),
    }),

    [CMD.CMD_PET_SELECT_REQ]({ account }, { SkinID }) {
      if (!(SkinID in petSkins) || !owned(account)[SkinID]) throw new Refusal(errcode.ERR_BAD_REQUEST);
      account.petSkin = SkinID;
      return {};
    },
  },
};
