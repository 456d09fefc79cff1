import { Animation } from '../../engine/motion/Animation.ts';
import { float, pop, vanish } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { TaskBubble } from './TaskBubble.ts';

const RIBBON = 112;

export default prefab(() => {
  const anim = make(Animation, {
    clips: {
      anim_taskbubble_001_in: pop(0.35),
      anim_taskbubble_002_idle: float(2.2, 10),
      anim_taskbubble_003_out: vanish(0.3),
    },
  });
  const lbNum = label('x0', { fontSize: 34, color: colors.white, outline: colors.brown });
  const lbTitle = label('', { fontSize: 28, color: colors.white, outline: colors.violet });
  const [lbPlainTask, lbChapterTask] = [picture('icon/build'), picture('icon/chapter')];
  const spIcon = picture('property/1-1');
  const spRedDot = picture('ui/dot');

  // the ribbon is as long as the name on it
  const ribbon = node('ribbon', { y: 184, size: [0, RIBBON], scale: 0.56 }, [sliced('ui/title')]);
  const title = node('title', { y: 187 }, lbTitle);
  const redDot = node('red_dot', { y: 204, scale: 0.9 }, [spRedDot]);
  title.on('size-changed', () => {
    const width = title.width + 52;
    ribbon.width = width / ribbon.scale;
    redDot.x = width / 2 - 12;
  });

  // its tail points to the middle of the unit
  return node('task_bubble', { size: [190, 210], anchor: [0.5, 0] }, [
    make(ButtonFixed),
    make(TaskBubble, {
      lbChapterTask,
      lbPlainTask,
      lbNum,
      lbTitle,
      spIcon,
      spRedDot,
      anim,
    }),
    node('bubble', { anchor: [0.5, 0], size: [173, 180] }, [
      anim,
      picture('ui/hint_bubble'),
      node('plain', { y: 116, size: [72, 72] }, [lbPlainTask]),
      node('chapter', { y: 116, size: [72, 72] }, [lbChapterTask]),
      node('icon', { x: -32, y: 66, size: [42, 42] }, [spIcon]),
      node('cost', { x: -10, y: 66, anchor: [0, 0.5] }, lbNum),
      ribbon,
      title,
      redDot,
    ]),
  ]);
});
