import { Animation } from '../../engine/motion/Animation.ts';
import { float, pop, vanish } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { TaskBubble } from './TaskBubble.ts';

export default prefab(() => {
  const anim = make(Animation, {
    clips: {
      anim_taskbubble_001_in: pop(0.35),
      anim_taskbubble_002_idle: float(2.2, 10),
      anim_taskbubble_003_out: vanish(0.3),
    },
  });
  const lbNum = label('x0', { fontSize: 34, color: colors.white, outline: colors.brown });
  const lbTitle = label('', { fontSize: 26, color: colors.white, outline: colors.violet, overflow: 'shrink' });
  const [lbPlainTask, lbChapterTask] = [picture('icon/build'), picture('icon/chapter')];
  const spIcon = picture('property/1-1');
  const spRedDot = picture('ui/dot');
  // its tail points to the middle of the unit
  return node('task_bubble', { size: [190, 210], anchor: [0.5, 0] }, [
    make(ButtonFixed),
    make(TaskBubble, {
      lbChapterTask,
      lbPlainTask,
      lbNum: lbNum[0],
      lbTitle: lbTitle[0],
      spIcon,
      spRedDot,
      anim,
    }),
    node('bubble', { anchor: [0.5, 0], size: [173, 180] }, [
      anim,
      picture('ui/hint_bubble'),
      node('plain', { y: 112, size: [84, 84] }, [lbPlainTask]),
      node('chapter', { y: 112, size: [84, 84] }, [lbChapterTask]),
      node('icon', { x: -34, y: 62, size: [44, 44] }, [spIcon]),
      node('cost', { x: 20, y: 62 }, lbNum),
      node('title_back', { y: 178, size: [236, 54] }, [sliced('ui/tab_on')]),
      node('title', { y: 178, size: [204, 40] }, lbTitle),
      node('red_dot', { x: 66, y: 152 }, [spRedDot]),
    ]),
  ]);
});
