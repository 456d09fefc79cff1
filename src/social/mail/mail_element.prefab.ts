/*
 * Builds one row of the mail list: the envelope on the left, title and time text in the middle,
 * gift and check mark on the right. Both envelopes, the dot and the marks are all in the tree, and
 * MailElement receives them so that it can choose among the states.
 */
import '../../engine/frames/social.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { MailElement } from './MailElement.ts';

const size = [660, 132] as const;
const left = { align: 'left', overflow: 'shrink' } as const;
/**
 * Shared by the sealed and the opened envelope, which therefore lie on the same spot; only one is
 * meant to be seen.
 */
const icon = { x: -262, size: [96, 96] } as const;

/** A mail in the list: a sealed letter with a dot, or an opened one. */
export default prefab(() => {
  const title = label('', { ...left, fontSize: 34, color: colors.brown });
  const till = label('', { ...left, fontSize: 25, color: colors.soft });
  const todo = node('todo', icon, [picture('mail/sealed')]);
  const done = node('done', icon, [picture('mail/opened')]);
  const dot = redDot({ x: -222, y: 36 });
  // Its place counts from the claimed node at x 262, so it lands at 288, on the gift's lower right
  // corner.
  const mark = node('mark', { x: 26, y: -24, size: [48, 48] }, [picture('ui/check')]);
  const item = node('item', { x: 262, size: [84, 84] }, [picture('icon/gift')]);
  return node('mail_element', { size }, [
    make(ButtonFixed, { pressedScale: 0.97 }),
    make(MailElement, { todo, done, dot, item, mark, title, till }),
    sliced('ui/cell'),
    todo,
    done,
    dot,
    node('title', { x: -196, y: 20, size: [404, 48], anchor: [0, 0.5] }, title),
    node('till', { x: -196, y: -32, size: [400, 36], anchor: [0, 0.5] }, till),
    item,
    node('claimed', { x: 262 }, [mark]),
  ]);
});
