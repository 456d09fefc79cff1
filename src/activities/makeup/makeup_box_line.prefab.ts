import '../../engine/frames/activities.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { MakeUpPassportBoxRewardItem } from './MakeUpPassportBoxRewardItem.ts';
import { MakeUpPassportBoxRewardLine } from './MakeUpPassportBoxRewardLine.ts';

const size = [650, 440] as const;

function box(i: number, frame: 'hud/blindbox' | 'hud/packs', name: readonly [string, string]) {
  const [btn, btnInfo] = [make(ButtonFixed), make(ButtonFixed)];
  const best = smallRewardItem('best', { x: 96, y: 46, size: [92, 92] });
  const lbGet = label('', captionLook('green', 32));
  const btnGet = button('claim', { y: -104, color: 'green', size: [200, 80] }, lbGet);
  const lbRewardNum = label('0', { fontSize: 34, color: colors.white, outline: colors.brown });
  const tagNode = node('tag', { y: -102, size: [250, 76] }, [
    sliced('ui/pill'),
    node('words', { size: [220, 70] }, [
      label(textOf([`开通${name[0]}\n后领取`, `With the\n${name[1]}`]), {
        fontSize: 26,
        lineHeight: 31,
        color: colors.white,
        overflow: 'shrink',
      }),
    ]),
  ]);
  const item = make(MakeUpPassportBoxRewardItem, {
    btn,
    btnInfo,
    probalityRewardItem: best,
    tagNode,
    btnGet,
    lbGet,
    lbRewardNum,
  });
  node(`box${i}`, { x: (i - 0.5) * 318, y: -46, size: [300, 280] }, [
    item,
    node('back', { size: [300, 296] }, [sliced('ui/cell')]),
    node('picture', { x: -40, y: 30, size: [150, 150] }, [btn, picture(frame)]),
    node('count', { x: -40, y: -32 }, lbRewardNum),
    best.node,
    node('info', { x: 126, y: 122, size: [46, 46] }, [btnInfo, picture('ui/info')]),
    tagNode,
    btnGet.node,
  ]);
  return item;
}

export default prefab(() => {
  const lbProgress = label('', { fontSize: 34, color: colors.violet, overflow: 'shrink' });
  const lbTips = label('', { fontSize: 26, color: colors.brown, overflow: 'shrink' });
  const boxItems = [
    box(0, 'hud/blindbox', ['星光通行证', 'Starlight Pass']),
    box(1, 'hud/packs', ['月光通行证', 'Moonlight Pass']),
  ];
  return node('makeup_box_line', { size }, [
    make(MakeUpPassportBoxRewardLine, { lbProgress, lbTips, boxItems }),
    node('body', { size }, [
      node('progress', { y: 180, size: [620, 46] }, lbProgress),
      node('tips', { y: 134, size: [620, 38] }, lbTips),
      ...boxItems.map((item) => item.node),
    ]),
  ]);
});
