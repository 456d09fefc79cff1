/*
 * Builds the fair's announcement popup from the shared boardAnnounce() layout, giving only its
 * look, title, things and two wordings of the same text, Chinese first and English second.
 */
import { prefab } from '../../engine/prefab.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { boardAnnounce } from './boardAnnounce.ts';

export default prefab(() =>
  boardAnnounce('act_board_announce', BOARD_ID.MEMORIAL, {
    look: 'memorial',
    title: i18nKeys.ACT_BOARD_TITLE,
    words: [
      '庄园里来了一座游园会！\n在那里合成，不消耗体力。\n用勋章攒积分，把奖品都带回家！',
      'A fair has come to the estate!\nMerging there costs no energy.\nCollect medals and win the prizes!',
    ],
    things: ['thing/201-1', 'thing/203-3', 'thing/205-4', 'thing/116-1', 'thing/116-4'],
  }),
);
