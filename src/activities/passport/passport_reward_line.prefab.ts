/*
 * Builds one row of the pass: a free side with one cell, a paid side with two, and the level's
 * medal between them. Each side is a PassportRewardItem with its own cells, tick and claim button,
 * and PassportRewardLine holds both sides and switches the backgrounds, number and lock. Texts and
 * rewards stay empty until the row is given a level.
 */
import '../../engine/frames/activities.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { PassportRewardItem } from './PassportRewardItem.ts';
import { PassportRewardLine } from './PassportRewardLine.ts';

/**
 * Exported because the popup uses the width for its cover and the height for placing the rows.
 */
export const LINE = [650, 184] as const;
const CELL = 100;
const tinted = (color: number) => Object.assign(sliced('ui/cell'), { color });

function side(name: string, x: number, cells: number) {
  // Centers the cells around x = 0 at steps of 100 + 16 = 116. A single cell stands at 0, two
  // stand at -58 and 58.
  const rewards = Array.from({ length: cells }, (_, i) =>
    smallRewardItem(`reward${i + 1}`, { x: (i - (cells - 1) / 2) * (CELL + 16), size: [CELL, CELL] }),
  );
  const hook = node('hook', { size: [80, 68] }, [picture('ui/check')]);
  const get = button('get', { y: -52, color: 'green', size: [156, 70] }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 28)),
  ]);
  // Holds the cells and the tick but not the button, so raising it moves the prizes clear of the
  // button, which stays where it is. The tick comes last, to lie over the cells.
  const prizes = node('prizes', {}, [...rewards.map((reward) => reward.node), hook]);
  const item = make(PassportRewardItem, { get, hook, prizes, rewards1: rewards[0]!, rewards2: rewards[1] ?? null });
  // The new node isn't returned, as the caller reaches it through item.node.
  node(name, { x }, [item, prizes, get.node]);
  return item;
}

/** A level: its free reward at the left, its number, and the rewards of the pass at the right. */
export default prefab(() => {
  const [free, paid] = [side('normal', -222, 1), side('premium', 172, 2)];
  // Lies in the same place as the closed background. setLevel turns on one of the two and turns
  // off the other.
  const openBg = node('open', { size: [LINE[0], LINE[1] - 8] }, [tinted(0xfff0b8)]);
  const closeBg = node('closed', { size: [LINE[0], LINE[1] - 8] }, [sliced('ui/cell')]);
  const lockPaid = node('lock', { x: 296, y: 62, size: [40, 46] }, [picture('ui/padlock')]);
  const level = label('', { fontSize: 36, color: colors.white, outline: colors.violet });
  // Shares its place on the medal with the number, so just one of them may be active at a time.
  const baseLevel = node('first', { size: [64, 64] }, [picture('property/2-1')]);
  const content = node('body', { size: LINE }, [
    openBg,
    closeBg,
    free.node,
    paid.node,
    lockPaid,
    node('level', { x: -80 }, [
      node('medal', { size: [84, 84] }, [picture('ui/knob')]),
      baseLevel,
      node('number', {}, level),
    ]),
  ]);
  return node('passport_reward_line', { size: LINE }, [
    make(PassportRewardLine, { free, paid, lockPaid, level, openBg, closeBg, baseLevel, content }),
    content,
  ]);
});
