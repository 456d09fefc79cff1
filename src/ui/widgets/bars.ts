import type { NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Slider } from '../../engine/ui/Slider.ts';
import { ButtonFixed } from '../buttons/ButtonFixed.ts';
import { ButtonHelperCanGray } from '../buttons/ButtonHelperCanGray.ts';
import { CountDown } from '../progress/CountDown.ts';
import { LabelHelperNumAnim } from '../progress/LabelHelperNumAnim.ts';
import { ProgressBarExLimited } from '../progress/ProgressBarExLimited.ts';
import { ProgressSlider } from '../progress/ProgressSlider.ts';
import { ProgressWithNum } from '../progress/ProgressWithNum.ts';
import { colors } from './colors.ts';
import { picture, sliced } from './panel.ts';
import { label } from './text.ts';

interface BarProps extends NodeProps {
  size: readonly [width: number, height: number];
}
const EDGE = 5;
const HEIGHT = 40;

export function progressBar(name: string, props: BarProps): ProgressBarExLimited {
  const [width, height] = props.size;
  const bar = node('bar', { x: EDGE - width / 2, anchor: [0, 0.5], size: [0, height - 2 * EDGE] }, [
    sliced('ui/bar_fill'),
  ]);
  const totalLength = width - 2 * EDGE;
  const made = make(ProgressBarExLimited, { bar, totalLength, lowLimit: bar.height / totalLength });
  const whole = node(name, props, [made, sliced('ui/bar_back'), bar]);
  whole.on('size-changed', () => {
    bar.x = EDGE - whole.width / 2;
    made.totalLength = whole.width - 2 * EDGE;
    made.progress = made.progressEx; // draws it anew
  });
  return made;
}

/** A bar with the current number and the total on it. */
export function numberBar(name: string, { size, ...props }: BarProps): ProgressWithNum {
  const progress = progressBar('progress', { size });
  const look = { fontSize: Math.round(size[1] * 0.62), outline: colors.brown };
  const anim = make(LabelHelperNumAnim);
  const [cur, total] = [label('0', look), label('0', look)];
  const numNode = node('num', { y: 1 }, [
    node('cur', { x: -12, anchor: [1, 0.5] }, [cur, anim]),
    node('slash', {}, label('/', look)),
    node('total', { x: 12, anchor: [0, 0.5] }, total),
  ]);
  const made = make(ProgressWithNum, { progress, anim, numNode, cur, total });
  const whole = node(name, { size, ...props }, [made, progress.node, numNode]);
  whole.on('size-changed', () => {
    progress.node.width = whole.width;
  });
  return made;
}

/** Picks a number with a handle, or with a minus and a plus button at the ends. */
export function numberSlider(name: string, { size, ...props }: BarProps): ProgressSlider {
  const [width, height] = size;
  const length = width - 2 * (height + 24);
  const progress = progressBar('progress', { size: [length, HEIGHT] });
  const handle = node('handle', {}, [picture('ui/knob')]);
  const slider = make(Slider, { handle });
  const step = (frame: 'ui/minus' | 'ui/plus', x: number) => {
    const button = make(ButtonFixed);
    const icon = node('icon', { y: 4, size: [height * 0.45, height * 0.45] }, [picture(frame)]);
    node(frame, { x, size: [height, height] }, [button, make(ButtonHelperCanGray), sliced('ui/button_green'), icon]);
    return button;
  };
  const decrease = step('ui/minus', (height - width) / 2);
  const increase = step('ui/plus', (width - height) / 2);
  const made = make(ProgressSlider, { slider, progress, increase, decrease });
  node(name, { size, ...props }, [
    made,
    progress.node,
    // its right end stays when it gets shorter
    node('slider', { x: length / 2, anchor: [1, 0.5], size: [length, height] }, [slider, handle]),
    decrease.node,
    increase.node,
  ]);
  return made;
}

/** The time that is left, with a clock. */
export function countDown(name: string, props: NodeProps = {}): CountDown {
  const time = label('', { fontSize: 28, overflow: 'shrink' });
  const made = make(CountDown, { lbl: time });
  node(name, { size: [216, 52], ...props }, [
    made,
    sliced('ui/pill'),
    node('clock', { x: -80, size: [42, 42] }, [picture('icon/clock')]),
    node('time', { x: 20, size: [150, 38] }, time),
  ]);
  return made;
}
