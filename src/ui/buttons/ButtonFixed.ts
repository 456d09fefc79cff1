import { Button } from '../../engine/ui/Button.ts';

/** A button with the game's common press effect. */
export class ButtonFixed extends Button {
  static override readonly type: string = 'ex.ButtonFixed';
  override pressedScale = 0.9;
  override pressSeconds = 0.05;
}
