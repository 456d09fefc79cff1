import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Button } from '../../engine/ui/Button.ts';
import { LabelOutlineHelperCanGray } from './LabelOutlineHelperCanGray.ts';

type GrayCallback = (helper: ButtonHelperCanGray, gray: boolean) => void;

/** Greys a button that can't be used, and with it the nodes that belong to it. */
export class ButtonHelperCanGray extends BaseComponent {
  static override readonly type = 'ex.ButtonHelperCanGray';
  static override readonly needs = [Button];
  /** whether the first click greys it, until setInteractable(true) */
  clickGray = false;
  forGnd: readonly Node[] = [];
  private grayCallback: GrayCallback | null = null;

  protected onLoad(): void {
    if (this.clickGray) this.node.on('click', this._onClick, this);
  }
  _onClick(): void {
    this.setInteractable(false);
  }

  setInteractable(enabled: boolean): void {
    const gray = !enabled;
    const sprite = this.node.getComponent(Sprite);
    if (sprite) sprite.grayscale = gray;
    this.node.getComponent(Button)!.interactable = enabled;
    for (const node of this.forGnd) {
      const picture = node.getComponent(Sprite);
      if (picture) picture.grayscale = gray;
      else node.getComponent(LabelOutlineHelperCanGray)?.setGray(gray);
    }
    this.grayCallback?.(this, gray);
  }
  setGrayCallback(callback: GrayCallback): void {
    this.grayCallback = callback;
  }
}
