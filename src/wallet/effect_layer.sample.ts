/*
 * Samples for the effect layer, which must exist already because they reach it through services.
 * Some show the reward panel with a chosen number of things, one repeats the flying effects in a
 * loop, and one opens a treasure box.
 */
import { services } from '../core/services.ts';
import type { Sample } from '../devtools/page/Sample.ts';
import { fillThings, sampleRewards } from './rewards/sampleRewards.ts';

const show =
  (count: number): Sample =>
  () => {
    fillThings();
    services.effectLayer!.playCommonReward(sampleRewards.slice(0, count));
  };

export default show(3);
export const empty = show(0);
export const one = show(1);
export const five = show(5);
export const full = show(10);
/** two pages */
export const long = show(11);

/** what flies without a panel */
export const effects: Sample = () => {
  const layer = services.effectLayer!;
  const light = layer.createSpine('upgrade_high')!;
  // createSpine leaves the placing to its caller, so the figure has to be added to the layer to be
  // seen.
  layer.node.add(Object.assign(light.skeleton.node, { y: 300 }));
  light.setAnimation(0, 'animation', true);
  const rect = (x: number, y: number) => ({ x, y, width: 40, height: 40 });
  // Without a num the collect flight sends 10 icons, and its start, 40 wide, is widened to 80 so
  // that they spread out.
  const again = () => {
    layer.playJigsawThingCollectAni(4);
    const paths = { fromRect: rect(-300, -500), toRect: rect(250, 100) };
    layer.playPropertyCollectAnimation({ ...paths, spriteFrame: 'property/5-1' });
    layer.playPropertyConsumeAnimation({ ...paths, fromRect: rect(-300, -200), num: 3, spriteFrame: 'property/4-1' });
    layer.playRaiseNumberAnimation('+120', { x: 0, y: -300 });
    // Each round plans the next one, so the loop runs on the layer's own schedule.
    layer.scheduleOnce(again, 1.5);
  };
  again();
};

/** a treasure box */
export const box: Sample = () => {
  fillThings();
  services.effectLayer!.playBoxRewardAnimation({ title: '', things: [4, 5, '3-3', 3], collectPos: { x: 0, y: -600 } });
};
