import { Animation } from '../../engine/motion/Animation.ts';
import { float, pop } from '../../engine/motion/clips.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { ConversationPanelCtrl } from './ConversationPanelCtrl.ts';

export const panelSize = [774, 270] as const;
const [WIDTH, HEIGHT] = panelSize;
const TAB = 250;
const GOLD = 0xe8973f;

/** What somebody says, with their name on a tab of the upper edge. */
export default prefab(() => {
  const name = () => label('', { fontSize: 34, color: colors.white, outline: colors.violet, overflow: 'shrink' });
  const [left, right] = [name(), name()];
  const tab = (side: -1 | 1, parts: ReturnType<typeof name>): Node =>
    node(
      side < 0 ? 'title_left' : 'title_right',
      { x: side * (WIDTH / 2 - TAB / 2 - 34), y: HEIGHT / 2 - 2, size: [TAB, 78] },
      [sliced('ui/button_purple'), node('name', { y: 4, size: [TAB - 40, 50] }, parts)],
    );
  const [boxTitleLeft, boxTitleRight] = [tab(-1, left), tab(1, right)];
  const line = label('', { fontSize: 36, color: colors.brown, align: 'left', wrap: WIDTH - 110, lineHeight: 56 });
  const nextAnim = make(Animation, { clips: { next: float(0.9, 10) } });
  return node('conversation_panel', { size: [WIDTH, HEIGHT] }, [
    make(ConversationPanelCtrl, {
      boxTitleLeft,
      boxTitleRight,
      nextAnim,
      lbTitleLeft: left,
      lbTitleRight: right,
      lbConversation: line,
      room: HEIGHT - 100,
      animationClips: [{ name: 'appear', clip: pop(0.3) }],
    }),
    sliced('ui/panel'),
    node('line', { x: 55 - WIDTH / 2, y: HEIGHT / 2 - 66, anchor: [0, 1] }, line),
    node('next', { x: WIDTH / 2 - 66, y: 56 - HEIGHT / 2, size: [28, 40], angle: 90 }, [
      make(Sprite, { frame: 'ui/arrow', color: GOLD }),
      nextAnim,
    ]),
    boxTitleLeft,
    boxTitleRight,
  ]);
});
