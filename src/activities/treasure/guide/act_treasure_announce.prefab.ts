import { make, prefab } from '../../../engine/prefab.ts';
import { announcement } from '../../shared/announcement.ts';
import { ActTreasureAnnouncePop } from './ActTreasureAnnouncePop.ts';

export default prefab(() =>
  announcement(
    'act_treasure_announce',
    {
      look: 'treasure',
      title: ['珠珠寻宝', 'Panda Treasure Hunt'],
      words: [
        '珠珠找到了大魔法师的竹林！\n完成任务，陪他一路往上爬，\n每一级都藏着宝箱！',
        "ZhuZhu found a wizard's bamboo!\nFinish tasks and climb with him:\na treasure waits on every ledge.",
      ],
      things: ['treasure/box_1', 'prop_icon/prop_4_2_1', 'treasure/box_2', 'prop_icon/prop_4_3_1', 'treasure/box_3'],
    },
    (parts) => make(ActTreasureAnnouncePop, parts),
  ),
);
