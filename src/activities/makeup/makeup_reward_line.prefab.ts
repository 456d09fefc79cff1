import '../../engine/frames/activities.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { MakeUpRewardItem } from '../../wallet/rewards/MakeUpRewardItem.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { MakeUpPassportRewardItem } from './MakeUpPassportRewardItem.ts';
import { MakeUpPassportRewardLine } from './MakeUpPassportRewardLine.ts';

export const LINE = [650, 168] as const;
/** where the free track and the two that are bought stand */
export const COLUMNS = [-168, 38, 244];
const CELL = 96;
const tinted = (color: number) => Object.assign(sliced('ui/cell'), { color });

function side(track: number) {
  const cell = smallRewardItem('make_up_reward', { size: [CELL, CELL] }, MakeUpRewardItem);
  const bgNormal = node('bg_normal', { size: [CELL, CELL] }, [sliced('ui/cell')]);
  const bgSpecial = node('bg_special', { size: [CELL + 14, CELL + 14] }, [tinted(0xd9a4ff)]);
  const hook = node('hook', { size: [80, 68] }, [picture('ui/check')]);
  const get = button('get', { y: -56, color: 'green', size: [140, 58] }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 28)),
  ]);
  const lockPaid = track ? node('lock', { x: 48, y: 52, size: [38, 44] }, [picture('ui/padlock')]) : null;
  const prizes = node('prizes', {}, [bgNormal, bgSpecial, cell.node, hook]);
  const item = make(MakeUpPassportRewardItem, {
    prizes,
    lockPaid,
    bgNormal,
    bgSpecial,
    get,
    hook,
    rewards1: cell.node.getComponent(MakeUpRewardItem)!,
  });
  node(`track${track}`, { x: COLUMNS[track]! }, [item, prizes, ...(lockPaid ? [lockPaid] : []), get.node]);
  return item;
}

/** A level of the makeup pass. */
export default prefab(() => {
  const [free, paid_fst, paid_sec] = [side(0), side(1), side(2)] as const;
  const openBg = node('open', { size: [LINE[0], LINE[1] - 6] }, [tinted(0xfff0b8)]);
  const closeBg = node('closed', { size: [LINE[0], LINE[1] - 6] }, [sliced('ui/cell')]);
  const level = label('', { fontSize: 32, color: colors.white, outline: colors.violet });
  const baseLevel = node('first', { size: [52, 52] }, [picture('property/2-1')]);
  return node('makeup_reward_line', { size: LINE }, [
    make(MakeUpPassportRewardLine, { free, paid_fst, paid_sec, level, openBg, closeBg, baseLevel }),
    node('body', { size: LINE }, [
      openBg,
      closeBg,
      free.node,
      paid_fst.node,
      paid_sec.node,
      node('level', { x: 40 - LINE[0] / 2 }, [
        node('medal', { size: [66, 66] }, [picture('ui/knob')]),
        baseLevel,
        node('number', {}, level),
      ]),
    ]),
  ]);
});
