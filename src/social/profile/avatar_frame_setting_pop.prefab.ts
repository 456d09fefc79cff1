import '../../engine/frames/activities.gen.ts';
import { PersonalSettingTabView } from '../../collections/pets/PersonalSettingTabView.ts';
import { petView } from '../../collections/pets/petView.ts';
import { Mask } from '../../engine/Mask.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { ButtonHelperTabButton } from '../../ui/buttons/ButtonHelperTabButton.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { tabs } from '../../ui/widgets/tabs.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { AvatarFrameSettingPop } from './AvatarFrameSettingPop.ts';
import itemPrefab from './avatar_frame_setting_item.prefab.ts';
import { playerInfo } from './playerCard.ts';

const size = [770, 1330] as const;
const VIEW = [692, 536] as const;
const HEAD = 270;

/** The player's own picture in the frame that is tried on, and below it all frames. */
function frames() {
  const player = playerInfo(HEAD, { y: -214, size: [600, 52], fontSize: 40 });
  player.node.y = 362;
  const tip = label(i18n.t(i18nKeys.AVATAR_FRAME_SETTING_ACT_GET), {
    fontSize: 30,
    color: colors.brown,
    overflow: 'shrink',
  });
  const state = { fontSize: 34, color: colors.soft, overflow: 'shrink' } as const;
  const using = text(i18nKeys.AVATAR_FRAME_SETTING_USING, { ...state, color: 0x4f8f2c });
  const missing = text(i18nKeys.AVATAR_FRAME_SETTING_NEVER_GET, state);
  const btnUse = button('use', { y: 28, color: 'green', size: [250, 92] }, [
    text(i18nKeys.AVATAR_FRAME_SETTING_DRESS, captionLook('green', 38)),
  ]);
  const content = node('frames', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { kind: 'row', perRow: 4, gap: 10, grows: true, padding: { left: 0, right: 0, top: 14, bottom: 14 } }),
  ]);
  const parts = { playerInfo: player.info, content, tipsLb: tip, btnUse, inUsingLb: using, notGetLb: missing };
  const view = node('frame', {}, [
    node('garden', { y: 356, size: [VIEW[0], 346] }, [picture('activity/invite-head')]),
    player.node,
    node('tip', { y: 98, size: [680, 40] }, tip),
    node('using', { y: 28, size: [400, 50] }, using),
    node('missing', { y: 28, size: [400, 50] }, missing),
    btnUse.node,
    inset('back', { y: -302, size: [VIEW[0] + 14, VIEW[1] + 10] }, [
      node('view', { size: VIEW }, [make(ScrollView, { content }), make(Mask), content]),
    ]),
  ]);
  return { view, parts };
}

/** What the player's friends see of him: his frame and his pet. */
export default prefab(() => {
  const closeBtn = closeButton();
  const { view, parts } = frames();
  const views: readonly Node[] = [view, petView()];
  const tabView = tabs('tabs', { y: 540, size: [692, 84] }, ['', ''], views, PersonalSettingTabView);
  const names = [
    ['头像框', 'Frames'],
    ['萌宠', 'Pet'],
  ] as const;
  const dots = tabView.node.find('buttons')!.children.map((button, i) => {
    button.getComponent(ButtonHelperTabButton)!.title = textOf(names[i]!);
    return button.add(redDot({ x: 150, y: 26, active: false }));
  });
  Object.assign(tabView, { avatarTabRedDot: dots[0], petTabRedDot: dots[1] });
  return node('avatar_frame_setting_pop', { size }, [
    make(AvatarFrameSettingPop, { closeBtn, itemPrefab, ...parts }),
    panel({ size, title: label(textOf(['我的形象', 'My Look']), titleLook), closeBtn }, [
      tabView.node,
      node('views', { y: -52 }, views),
    ]),
  ]);
});
