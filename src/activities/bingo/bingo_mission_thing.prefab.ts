import { make, node, prefab } from '../../engine/prefab.ts';
import { ProgressNum } from '../../ui/progress/ProgressNum.ts';
import { numberBar } from '../../ui/widgets/bars.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { BingoMissionElementThing } from './BingoMissionElementThing.ts';
import { missionRow } from './missionRow.ts';
import { bareReward } from './parts.ts';

/** A mission that asks for things from the main board. */
export default prefab(() => {
  const thing = bareReward('thing', 118);
  Object.assign(thing.node, { x: -282, y: 6 });
  const look = { fontSize: 30, outline: colors.brown };
  const [cur, total] = [label('0', look), label('0', look)];
  const prgNum = make(ProgressNum, { cur, total });
  const progress = numberBar('progress', { x: -82, y: -28, size: [248, 40] });
  const full = node('full', { x: 126, size: [44, 38] }, [picture('ui/check')]);
  progress.full = full;
  progress.node.add(full);
  const totalReward = bareReward('total_reward', 84);
  Object.assign(totalReward.node, { x: 100, y: -26 });
  return missionRow(
    (common) => make(BingoMissionElementThing, { ...common, thing, prgNum, progress, totalReward }),
    [
      thing.node,
      node('number', { x: -282, y: -48 }, [
        prgNum,
        node('cur', { x: -9, anchor: [1, 0.5] }, cur),
        node('slash', {}, label('/', look)),
        node('total', { x: 9, anchor: [0, 0.5] }, total),
      ]),
      progress.node,
      totalReward.node,
    ],
  );
});
