import { Component } from '../../engine/Component.ts';
import { screen } from '../../engine/screen.ts';
import { Widget } from '../../engine/ui/Widget.ts';

/** Draws a column of buttons smaller where it would reach what stands below it. */
export class FittedColumn extends Component {
  static readonly type = 'FittedColumn';
  static readonly needs = [Widget];
  /** what the screen keeps free above and below the column */
  kept = 0;

  protected onEnable() {
    this.node.on('size-changed', this.fit, this);
    screen.on('resized', this.fit, this);
    this.fit();
  }
  protected onDisable() {
    this.node.offAll(this);
    screen.offAll(this);
  }
  private fit() {
    const { node } = this;
    const { top, bottom } = screen.covered;
    node.scale = Math.min(1, (screen.height - this.kept - top - bottom) / Math.max(1, node.height));
    node.getComponent(Widget)!.apply();
  }
}
