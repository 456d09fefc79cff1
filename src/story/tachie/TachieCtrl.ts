import { BaseComponent } from '../../core/BaseComponent.ts';

/** Where the people of a talk stand. */
export abstract class TachieCtrl extends BaseComponent {
  abstract hideAll(): void;
  abstract playAppearAnimationAsync(): Promise<void>;
  abstract playDisappearAnimationAsync(): Promise<void>;
  abstract playMaskAppearAsync(): Promise<void>;
  abstract playMaskDisappearAsync(): Promise<void>;
}
