/*
 * Builds the title, scene numbers and link query that go out with a share. A table holds one
 * function for each kind, so the openid and the clock are read when the share is made and not when
 * the module loads. shareOf picks from that table and appends the time, while menuShare puts
 * together a fixed invitation for the runtime's menu.
 */
import { services } from '../../core/services.ts';
import { platform } from '../../engine/platform.ts';
import { SCENE_TYPE } from '../../report/gen/codes.ts';

interface Message {
  title: string;
  sceneid: number;
  query: string;
}
/** What a share tells friends, and its scene in the event log. */
interface Share extends Message {
  scene: number;
}

const TOGETHER = '一起来玩';
/**
 * Without the fallback a missing id would be written into the link as a word such as undefined.
 */
const openid = () => platform.storage.get('openid') ?? '';

const invitation = (source: string, sceneid: number) =>
  `intent=invite&source=${source}&scene_id=${sceneid}&inviter=${openid()}`;

const shares: { readonly [kind: string]: (activity: string, item: number) => Share } = {
  invite_pop: () => ({
    title: TOGETHER,
    sceneid: 3,
    scene: SCENE_TYPE.SCENE_TYPE_2002,
    query: invitation('act_invite', 3),
  }),
  chapter_done: () => ({
    title: TOGETHER,
    sceneid: 4,
    scene: SCENE_TYPE.SCENE_TYPE_3001,
    query: invitation('act_invite', 4),
  }),
  rank: () => ({ title: TOGETHER, sceneid: 5, scene: SCENE_TYPE.SCENE_TYPE_2005, query: invitation('rank_pop', 5) }),
  jigsaw(activity, item) {
    // Gives each item a scene of its own: items 1 to 9 become 6 to 14, between the 5 of rank and
    // the 15 of blind_box.
    const sceneid = 5 + item;
    const query =
      `intent=jigsaw&source=act_jigsaw&act_type=jigsaw&scene_id=${sceneid}&request_from_openid=${openid()}` +
      `&request_id=${platform.now()}&request_item_id=${item}&act_id=${activity}`;
    return { title: '求助碎片', sceneid, scene: SCENE_TYPE.SCENE_TYPE_2004, query };
  },
  blind_box() {
    const { dataManager, timeHolder } = services;
    const query =
      `intent=blind_box&source=act_blind_box&scene_id=15&inviter=${openid()}` +
      `&uid=${dataManager.userInfo?.Uid ?? ''}&request_id=${timeHolder.getTimeSec()}`;
    return { title: TOGETHER, sceneid: 15, scene: SCENE_TYPE.SCENE_TYPE_2006, query };
  },
};

/**
 * A kind that isn't in the table doesn't throw but gets a plain share with scene 0. Only jigsaw
 * reads the activity and the item.
 */
export function shareOf(kind: string, activity: string, item: number): Share {
  const share = shares[kind]?.(activity, item) ?? { title: TOGETHER, sceneid: 1, scene: 0, query: '' };
  // the time makes every link a new one, or the game would ignore the second
  return { ...share, query: `${share.query}&_t=${services.timeHolder.getTime()}` };
}

/** What goes along when the player shares from the runtime's own menu. */
export const menuShare = () => ({ sceneid: 1, query: `${invitation('act_invite', 1)}&_t=${platform.now()}` });
