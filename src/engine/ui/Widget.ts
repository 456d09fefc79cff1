import { Component } from '../Component.ts';
import type { Node } from '../Node.ts';
import { screen } from '../screen.ts';

/** Makes its node as large as the screen; the root of what is laid out on it. */
export class Canvas extends Component {
  static readonly type = 'Canvas';

  protected onLoad() {
    this.fit();
    screen.on('resized', this.fit, this);
  }
  protected onDestroy() {
    screen.offAll(this);
  }
  private fit() {
    this.node.setSize(screen.width, screen.height);
  }
}

/** Keeps distances to the edges or the middle of its parent; both edges of one direction stretch the node. */
export class Widget extends Component {
  static readonly type = 'Widget';
  left: number | null = null;
  right: number | null = null;
  top: number | null = null;
  bottom: number | null = null;
  /** distance of the middles, when no edge of that direction is set */
  centerX: number | null = null;
  centerY: number | null = null;
  /** whether it also keeps clear of what covers the screen's upper and lower edge */
  clear = false;

  /** whose size it follows */
  private parent: Node | null = null;

  protected onEnable() {
    this.node.on('size-changed', this.apply, this);
    this.node.on('parent-changed', this.follow, this);
    screen.on('resized', this.apply, this);
    this.follow();
  }
  protected onDisable() {
    this.node.offAll(this);
    this.parent?.offAll(this);
    this.parent = null;
    screen.offAll(this);
  }
  private follow() {
    this.parent?.offAll(this);
    this.parent = this.node.parent;
    this.parent?.on('size-changed', this.apply, this);
    this.apply();
  }

  /** Places it at once, for whoever reads its place or size next. */
  apply() {
    const { node, left, right, centerX, centerY } = this;
    if (!node.parent) return;
    const covered = this.clear ? screen.covered : { top: 0, bottom: 0 };
    const top = this.top === null ? null : this.top + covered.top;
    const bottom = this.bottom === null ? null : this.bottom + covered.bottom;
    const { x, y, width, height } = node.parent.rect;
    // one that is shrunk to nothing is about to grow in its place
    const [scaleX, scaleY] = [Math.abs(node.scaleX || 1), Math.abs(node.scaleY || 1)];
    if (left !== null && right !== null) node.width = (width - left - right) / scaleX;
    if (top !== null && bottom !== null) node.height = (height - top - bottom) / scaleY;
    const [w, h] = [node.width * scaleX, node.height * scaleY];
    if (left !== null) node.x = x + left + w * node.anchorX;
    else if (right !== null) node.x = x + width - right - w * (1 - node.anchorX);
    else if (centerX !== null) node.x = x + width / 2 + centerX + w * (node.anchorX - 0.5);
    if (bottom !== null) node.y = y + bottom + h * node.anchorY;
    else if (top !== null) node.y = y + height - top - h * (1 - node.anchorY);
    else if (centerY !== null) node.y = y + height / 2 + centerY + h * (node.anchorY - 0.5);
  }
}
