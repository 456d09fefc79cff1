/*
 * Fills the shared services with example data and then starts the popup, in this order because
 * onInit builds its cells from that data. The second sample reuses the first and turns to the
 * other tab.
 */
import { samplePets } from '../../collections/pets/samplePets.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { AvatarFrameConfig } from '../../net/schema/gen/config.ts';
import { UserInfo } from '../../net/schema/gen/gamesrv.ts';
import { TabViewNew } from '../../ui/buttons/TabViewNew.ts';
import { AvatarFrameSettingPop } from './AvatarFrameSettingPop.ts';

const sample: Sample = (root) => {
  samplePets();
  const { dataManager } = services;
  dataManager.userInfo ??= UserInfo.fromPartial({ Uid: '327', CurAvatarFrame: 1 });
  // Only an empty table is filled, so a repeated run adds no duplicate rows.
  if (!dataManager.avatarFrameTable.length)
    for (let ID = 1; ID <= 11; ID++)
      dataManager.avatarFrameTable.push(AvatarFrameConfig.fromPartial({ ID, Desc: `The gift of the party, ${ID}` }));
  for (const id of [1, 3, 4, 8]) dataManager.ownedAvatarFrames.set(id, true);
  // Frame 4 is owned and new, while 2 isn't owned and stays grey.
  dataManager.newAvatarFrames.set(4, true);
  root.getComponent(AvatarFrameSettingPop)!.onInit();
};
export default sample;
export const pet: Sample = async (root) => {
  await sample(root);
  root.findComponent(TabViewNew)!.curTabID = 1;
};
