/*
 * Fills the pet module with six skins, one skill and a gift pack, so that views have something to
 * show without asking the server. The skins differ in rank and ownership, which gives the cells
 * different states. The pack holds a skin that the sample player lacks.
 */
import { services } from '../../core/services.ts';
import { PetRank } from '../../net/schema/configEnums.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { PetInfoConfig, PetSkillConfig } from '../../net/schema/gen/config.ts';
import { GoodsInfo } from '../../net/schema/gen/gamesrv.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';
import { PET_ID, PetModule } from './PetModule.ts';

const SKINS = [1000, 1001, 1002, 1003, 1004, 1005];

/** Lets the development page know a pet with some skins, and a pack with another. */
export function samplePets(): void {
  fillThings();
  const { moduleManager } = services;
  const module = moduleManager.addModule(PetModule);
  // A call that finds skins leaves everything as it is, the pack included.
  if (module.skinConfigs.size) return;
  const texts = { name: 'Morning Stretch', text: 'It brings 5 energy when you first log in each day.' };
  module.skinSkillConfigs.set(1, PetSkillConfig.fromPartial({ ID: 1, Name: texts.name, Desc: texts.text }));
  for (const [i, SkinID] of SKINS.entries()) {
    // Places 0 and 3, that is 1000 and 1003, are epic.
    const Rank = i % 3 ? PetRank.PetRankNormal : PetRank.PetRankEpic;
    const row = { SkinID, PetID: PET_ID.DOG, Name: 'Fluffy', Desc: 'Kept watch for a hundred nights.', Rank };
    module.skinConfigs.set(SkinID, PetInfoConfig.fromPartial({ ...row, SkillList: Rank ? [1] : [] }));
    // Even places are owned: 1000, 1002 and 1004. The pack's 1003 has a count of 0.
    module.petDog.skins.set(SkinID, i % 2 ? 0 : 1);
  }
  const prop = (Type: UniPropType, ID: number, Num: number) => ({ Type, ID, Num });
  const Props = [
    prop(UniPropType.UniPropTypePetSkin, 1003, 1),
    prop(UniPropType.UniPropTypeProperty, PropertyType.Diamond, 800),
    prop(UniPropType.UniPropTypeProperty, PropertyType.Power, 200),
    prop(UniPropType.UniPropTypeThing, 605, 1),
  ];
  // One copy left is what lets isPackOnSale be true; the three props besides the skin fill the
  // popup's three cells.
  module.petGiftPackGoodsInfo = GoodsInfo.fromPartial({ Price: 12, CountLeft: 1, Props });
}
