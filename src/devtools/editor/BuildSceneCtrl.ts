/*
 * Switches between three nodes, each with its own button, so that one is visible after a press.
 * The skeleton's looping animation is set at the start, whether or not its node is shown.
 */
import { Logger } from '../../core/Logger.ts';
import { Component } from '../../engine/Component.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';

/** Shows one of three kinds of animated art at a time. */
export class BuildSceneCtrl extends Component {
  static readonly type = 'game.BuildSceneCtrl';
  btnEstateTest!: Button;
  btnSpineTest!: Button;
  btnDragonBonesTest!: Button;
  estateNode!: Node;
  spineNode!: Node;
  dragonBonesNode!: Node;
  private readonly logger = new Logger('BuildSceneCtrl');

  start(): void {
    this.logger.info('start');
    this.dragonBonesNode.findComponent(Skeleton)!.setAnimation(0, 'ui_jiqiang_3', true);
    const nodes = [this.estateNode, this.spineNode, this.dragonBonesNode];
    // Buttons and nodes are paired by index, so both lists must keep the same order.
    for (const [i, button] of [this.btnEstateTest, this.btnSpineTest, this.btnDragonBonesTest].entries())
      button.node.on('click', () => {
        this.logger.info('clicked');
        // Hiding all three first spares the code from tracking which one was visible.
        for (const node of nodes) node.active = false;
        nodes[i]!.active = true;
      });
  }
}
