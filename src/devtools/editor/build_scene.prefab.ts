/*
 * Builds the showcase of animated art: a framed area with three nodes on top of each other and a
 * row of buttons below. Only the estate picture is active at first, and BuildSceneCtrl does the
 * switching through the references it receives here.
 */
import '../../engine/frames/estate.gen.ts';
import { jump, on, shake, together } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { people } from '../../story/roles/people.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { inset, picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { BuildSceneCtrl } from './BuildSceneCtrl.ts';

/**
 * The animation finds its parts by node name, so 'robot' and 'spark' must be the same in both
 * places. The key `ui_jiqiang_3` is the name the controller asks for.
 */
const machine = {
  parts: () => [
    node('robot', { size: [200, 200] }, [picture('thing/7-6')]),
    node('spark', { x: 150, y: 60, size: [90, 90] }, [picture('effect/spark')]),
  ],
  animations: { ui_jiqiang_3: together(on('robot', jump(0.8, 40)), on('spark', shake(0.8, 20))) },
};

export default prefab(() => {
  const test = (name: string, x: number) =>
    button(name, { color: 'blue', x, y: -520, size: [230, 96] }, label(name, captionLook('blue', 28)));
  // With a width of 230 and centres 250 apart, the buttons leave gaps of 20.
  const [btnEstateTest, btnSpineTest, btnDragonBonesTest] = [
    test('Estate', -250),
    test('Spine', 0),
    test('Armature', 250),
  ];
  const estateNode = node('estate', {}, [picture('estate/unit_icon/stage1/bakery_1_2')]);
  // Shows the first entry of `people` at double size, so that list must not be empty.
  const spineNode = node('spine', { y: -100, scale: 2, active: false }, [people[0]!.prefab.build()]);
  const dragonBonesNode = node('dragon_bones', { active: false }, [make(Skeleton, { data: machine })]);
  return node('build_scene', {}, [
    make(BuildSceneCtrl, { btnEstateTest, btnSpineTest, btnDragonBonesTest, estateNode, spineNode, dragonBonesNode }),
    inset('stage', { y: 40, size: [760, 900] }, [estateNode, spineNode, dragonBonesNode]),
    ...[btnEstateTest, btnSpineTest, btnDragonBonesTest].map(({ node }) => node),
  ]);
});
