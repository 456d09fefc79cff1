import { activityPanel } from '../../activities/shared/looks.ts';
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { progressBar } from '../../ui/widgets/bars.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { MakeUpRewardItem } from '../../wallet/rewards/MakeUpRewardItem.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { InvitePop } from './InvitePop.ts';
import { InviteTaskHandler } from './InviteTaskHandler.ts';

const size = [750, 1180] as const;
const VIEW = [660, 690] as const;
const ROW = [648, 158] as const;
const END = { x: 218, size: [186, 92] } as const;

const invite_task_item = prefab(() => {
  const rewardItem = smallRewardItem('make_up_reward', { x: -242, size: [128, 128] }, MakeUpRewardItem);
  const title = label('', { fontSize: 32, color: colors.brown, align: 'left', overflow: 'shrink' });
  const bar = progressBar('progress', { x: -26, y: -26, size: [260, 44] });
  const number = label('', { fontSize: 30, color: colors.white, outline: colors.brown });
  const go_invite = button('go_invite', { ...END, color: 'green' }, [
    label(textOf(['邀请', 'Invite']), captionLook('green', 34)),
  ]);
  const claim_btn = button(
    'claim',
    { ...END, color: 'orange' },
    text(i18nKeys.COMMON_CLAIM, captionLook('orange', 34)),
  );
  const claimed = node('claimed', { x: END.x, size: [96, 84] }, [picture('ui/check')]);
  const bg_claim = node('bg_claim', { size: ROW }, [Object.assign(sliced('ui/cell'), { color: 0xe2f5cf })]);
  const bg_no = node('bg_no', { size: ROW }, [sliced('ui/cell')]);
  return node('invite_task_item', { size: ROW }, [
    make(InviteTaskHandler, {
      bg_claim,
      bg_no,
      task_lb: title,
      go_invite,
      claim_btn,
      claimed,
      rewardItem,
      task_progress: bar,
      task_num: number,
    }),
    bg_claim,
    bg_no,
    rewardItem.node,
    node('title', { x: -156, y: 30, size: [264, 46], anchor: [0, 0.5] }, title),
    bar.node,
    node('number', { x: -26, y: -25 }, number),
    go_invite.node,
    claim_btn.node,
    claimed,
  ]);
});

/** The invitations with their rewards. */
export default prefab(() => {
  const closeBtn = closeButton();
  const btn_info = make(ButtonFixed);
  const container = node('rows', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 10, grows: true, padding: { left: 0, right: 0, top: 10, bottom: 10 } }),
  ]);
  const scroll = make(ScrollView, { content: container });
  return node('invite', { size }, [
    make(InvitePop, { closeBtn, scroll, btn_info, container, invite_task_item }),
    activityPanel({ look: 'invite', size, title: i18nKeys.RANK_INVITE_FRIEND, closeBtn }, [
      node('info', { x: 66 - size[0] / 2, y: size[1] / 2 - 66, size: [64, 64] }, [btn_info, picture('ui/info')]),
      inset('friends', { y: -206, size: [VIEW[0] + 16, VIEW[1] + 12] }, [
        scroll,
        node('view', { size: VIEW }, [make(Mask), container]),
      ]),
    ]),
  ]);
});
