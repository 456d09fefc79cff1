import type { Sample } from '../../devtools/page/Sample.ts';
import { Label } from '../../engine/Label.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Toggle } from '../../engine/ui/Toggle.ts';
import { CountDown } from '../progress/CountDown.ts';
import { ProgressSlider } from '../progress/ProgressSlider.ts';
import { ProgressWithNum } from '../progress/ProgressWithNum.ts';
import { SizeLimitedScaler } from '../SizeLimitedScaler.ts';

const sample: Sample = (root) => {
  root.findComponent(ProgressWithNum)!.set(35, 120);
  root.findComponent(ProgressSlider)!.init(3, 10);
  root.findComponent(Toggle)!.isOn = true;
  root.findComponent(CountDown)!.lbl!.text = '02d 05h';
  const cell = root.findComponent(SizeLimitedScaler)!;
  cell.node.getComponent(Sprite)!.frame = null;
  cell.spriteFrame = 'icon/gift';
  cell.node.parent!.find('count')!.getComponent(Label)!.text = '×20';
};
export default sample;
