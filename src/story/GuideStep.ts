import { StepType } from '../board/StepType.ts';

export { StepType };

/** One step of the first-login tutorial. */
export class GuideStep {
  stepType = StepType.E_TOUCH;
  toGridIndex = -1;
}
