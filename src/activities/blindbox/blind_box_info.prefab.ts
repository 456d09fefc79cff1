import type { FrameName } from '../../engine/frames.gen.ts';
import '../../engine/frames/activities.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, inset, panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { BlindBoxInfoPop } from './BlindBoxInfoPop.ts';

const size = [690, 1040] as const;
const heading = { ...bodyLook, fontSize: 34, overflow: 'shrink' } as const;

/** So many boxes a day. */
function figure(name: string, x: number, icon: FrameName, key: TextKey) {
  const number = label('', { fontSize: 72, color: 0x2f7bd0 });
  const made = inset(name, { x, y: 345, size: [296, 190] }, [
    node('icon', { x: -66, y: 28, size: [110, 110] }, [picture(icon)]),
    node('number', { x: 64, y: 28 }, number),
    node('words', { y: -62, size: [270, 40] }, text(key, { ...bodyLook, overflow: 'shrink' })),
  ]);
  return { made, number };
}

function prize(i: number) {
  const [thing, property] = [make(Sprite), make(Sprite)];
  const look = {
    fontSize: 32,
    color: colors.white,
    outline: colors.brown,
    align: 'right',
    overflow: 'shrink',
  } as const;
  const count = label('', look);
  const made = make(RewardItem, { thing, property, count });
  node(`prize${i}`, { x: ((i % 5) - 2) * 120, y: Math.floor(i / 5) * -122, size: [112, 112] }, [
    made,
    sliced('ui/cell'),
    node('thing', { size: [78, 78] }, [thing]),
    node('property', { size: [78, 78] }, [property]),
    node('count', { x: 48, y: -36, size: [92, 38], anchor: [1, 0.5] }, count),
  ]);
  return made;
}

export default prefab(() => {
  const closeBtn = closeButton();
  const own = figure('own', -156, 'hud/blindbox', i18nKeys.BLIND_BOX_INFO_OWN);
  const friends = figure('friends', 156, 'hud/invite', i18nKeys.BLIND_BOX_INFO_FRIENDS);
  const rewardItems = Array.from({ length: 10 }, (_, i) => prize(i));
  const section = (y: number, title: TextKey, words: TextKey) => [
    node('heading', { y, size: [600, 46] }, text(title, heading)),
    node(
      'words',
      { y: y - 90, size: [610, 126] },
      text(words, { ...bodyLook, fontSize: 27, wrap: 604, color: colors.soft, overflow: 'shrink' }),
    ),
  ];
  return node('blind_box_info', { size }, [
    make(BlindBoxInfoPop, { closeBtn, dailyOpenNumLabel: own.number, maxOpenNumLabel: friends.number, rewardItems }),
    panel({ size, title: text(i18nKeys.NEW_FUN_UNLOCK_BLIND_BOX, titleLook), closeBtn }, [
      own.made,
      friends.made,
      node('prizes_heading', { y: 199, size: [600, 46] }, text(i18nKeys.BLIND_BOX_INFO_PRIZES, heading)),
      node(
        'prizes',
        { y: 109 },
        rewardItems.map((item) => item.node),
      ),
      ...section(-122, i18nKeys.BLIND_BOX_STAGE_REWARD, i18nKeys.BLIND_BOX_STAGE_REWARD_DESC),
      ...section(-318, i18nKeys.BLIND_BOX_REFRESH_TIME, i18nKeys.BLIND_BOX_REFRESH_TIME_DESC),
    ]),
  ]);
});
