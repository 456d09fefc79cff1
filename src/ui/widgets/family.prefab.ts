import { node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../i18n/i18nKeys.ts';
import { countDown, numberBar, numberSlider } from './bars.ts';
import { type ButtonColor, button, buttonSize, captionLook, closeButton } from './button.ts';
import { redDot, rewardCell } from './cell.ts';
import { bodyLook, inset, panel, picture, titleLook } from './panel.ts';
import { priceButton } from './price.ts';
import { tabs } from './tabs.ts';
import { label, text } from './text.ts';
import { toggle } from './toggle.ts';

const captions: [ButtonColor, Parameters<typeof text>[0]][] = [
  ['green', i18nKeys.COMMON_CLAIM],
  ['blue', i18nKeys.COMMON_CONFIRM],
  ['orange', i18nKeys.COMMON_GO_NOW],
  ['purple', i18nKeys.COMMON_UPGRADE],
  ['red', i18nKeys.COMMON_CANCEL],
];

/** All widgets on one panel, to look at and to copy from. */
export default prefab(() => {
  const view = (name: string) => inset(name, { size: [620, 150] }, []);
  const views = [view('first'), view('second'), view('third')];
  const price = priceButton('price', { x: 170, y: 200, color: 'green', size: buttonSize.medium }, [
    picture('icon/diamond'),
    label('1280', captionLook('green', 36)),
  ]);
  const cell = rewardCell('cell', { x: -210, y: -120, size: [130, 130] }, [redDot({ x: 56, y: 56 })]);
  const titles = [i18nKeys.MAIL_TAB_SYSTEM, i18nKeys.ESTATE_ASSEMBLY_SUIT_TASK, i18nKeys.RANK_RANK_REWARD];
  return node('family', { size: [720, 1180] }, [
    panel({ size: [720, 1180], title: text(i18nKeys.COMMON_HINT_TITLE, titleLook), closeBtn: closeButton() }, [
      node('tip', { y: 480 }, text(i18nKeys.BAG_BUY_DESC, { ...bodyLook, wrap: 600 })),
      ...captions.map(
        ([color, key], i) =>
          button(
            color,
            { x: [-210, 0, 210][i % 3]!, y: i < 3 ? 390 : 290, color, size: buttonSize.small },
            text(key, captionLook(color)),
          ).node,
      ),
      price.node,
      toggle('toggle', { x: -210, y: 200 }).node,
      numberBar('bar', { y: 100, size: [560, 44] }).node,
      numberSlider('slider', { y: 5, size: [600, 84] }).node,
      countDown('time', { x: 100, y: -110 }).node,
      node('tabs', { y: -420 }, [...views, tabs('titles', { y: 108, size: [570, 84] }, titles, views).node]),
      cell,
    ]),
  ]);
});
