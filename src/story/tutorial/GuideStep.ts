import { StepType } from '../../board/guide/StepType.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';

export { StepType };

/** how the finger shows what to do */
export enum FingerKind {
  Tap = 1,
  Point = 2,
  Drag = 3,
  /** from the other side, for what stands at the right edge */
  TapFromLeft = 4,
}

/** One step of the first-login tutorial. */
export class GuideStep {
  curStep = 0;
  /** cells of the main board */
  fromGridIndex = 0;
  toGridIndex = 0;
  stepType = StepType.E_TOUCH;
  /** what the dog says, "" for nothing */
  tipTxt = '';
  spineType = FingerKind.Tap;
  stepThing = 0;
}

type Row = readonly [kind: StepType, from: number, to: number, tip: TextKey | '', finger: FingerKind, thing?: number];
const { E_MERGE, E_PRODUCE, E_TOUCH } = StepType;
const { Tap, Drag, TapFromLeft } = FingerKind;
const touch = (tip: TextKey | '' = '', finger = Tap): Row => [E_TOUCH, 0, 0, tip, finger];
const merge = (from: number, to: number, tip: TextKey | '' = ''): Row => [E_MERGE, from, to, tip, Drag];

/** The steps by their number. The one after the second order ends the tutorial. */
export const guideStepCfg: readonly Row[] = [
  [E_TOUCH, 0, 0, 'guide.talk_msg_1', TapFromLeft, 1],
  merge(31, 32, 'guide.talk_msg_2'),
  merge(30, 32, 'guide.talk_msg_3'),
  merge(32, 39, 'guide.talk_msg_4'),
  [E_PRODUCE, 39, 32, 'guide.talk_msg_5', Tap, 31],
  [E_PRODUCE, 39, 31, 'guide.talk_msg_6', Tap, 31],
  merge(31, 24, 'guide.talk_msg_7'),
  merge(24, 37, 'guide.talk_msg_8'),
  touch('guide.talk_msg_9'),
  merge(32, 46),
  merge(46, 44),
  merge(44, 38),
  merge(38, 51),
  touch(),
  touch('guide.talk_msg_13'),
];
export const LAST_STEP = guideStepCfg.length - 1;

export const guideSteps = (): GuideStep[] =>
  guideStepCfg.map(([stepType, fromGridIndex, toGridIndex, tip, spineType, stepThing = 0], curStep) =>
    Object.assign(new GuideStep(), {
      curStep,
      fromGridIndex,
      toGridIndex,
      stepType,
      spineType,
      stepThing,
      tipTxt: tip && i18n.t(tip),
    }),
  );
