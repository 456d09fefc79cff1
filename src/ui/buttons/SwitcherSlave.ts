import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';
import { Outline } from '../../engine/Outline.ts';
import { type Picture, Sprite } from '../../engine/Sprite.ts';

/** Shows one of several choices; an index beyond them shows the first. */
export abstract class SwitcherSlave extends BaseComponent {
  static override readonly type: string = 'ui.SwitcherSlave';
  protected abstract readonly choices: readonly unknown[];
  protected abstract show(index: number): void;

  get count(): number {
    return this.choices.length;
  }
  change(index: number): void {
    if (this.count > 0) this.show(index < this.count ? index : 0);
  }
}

export class NodeHelperSwitcherSlave extends SwitcherSlave {
  static override readonly type = 'ui.NodeHelperSwitcherSlave';
  nodes: readonly Node[] = [];

  protected get choices() {
    return this.nodes;
  }
  protected show(index: number): void {
    for (const [i, node] of this.nodes.entries()) node.active = i === index;
  }
}

export class SpriteHelperSwitcherSlave extends SwitcherSlave {
  static override readonly type = 'ui.SpriteHelperSwitcherSlave';
  static override readonly needs = [Sprite];
  frames: readonly Picture[] = [];

  protected get choices() {
    return this.frames;
  }
  protected show(index: number): void {
    this.node.getComponent(Sprite)!.frame = this.frames[index]!;
  }
}

/** the shared half of the two slaves that show colours */
abstract class ColorSwitcherSlave extends SwitcherSlave {
  /** each 0xrrggbb */
  colors: readonly number[] = [];
  protected abstract readonly colored: typeof Sprite | typeof Outline;

  protected get choices() {
    return this.colors;
  }
  protected show(index: number): void {
    this.node.getComponent<Sprite | Outline>(this.colored)!.color = this.colors[index]!;
  }
}

export class SpriteHelperColorSwitcherSlave extends ColorSwitcherSlave {
  static override readonly type = 'ui.SpriteHelperColorSwitcherSlave';
  static override readonly needs = [Sprite];
  protected readonly colored = Sprite;
}

export class LabelOutlineHelperSwitcherSlave extends ColorSwitcherSlave {
  static override readonly type = 'ui.LabelOutlineHelperSwitcherSlave';
  static override readonly needs = [Outline];
  protected readonly colored = Outline;
}
