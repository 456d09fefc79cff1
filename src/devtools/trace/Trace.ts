import { ThingUI } from '../../board/things/ThingUI.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { EditBox } from '../../engine/ui/EditBox.ts';
import { LOG_SOURCE } from '../../net/schema/transport.ts';
import { loadThings } from '../loadThings.ts';
import { boardBefore, readTrace } from './readTrace.ts';

/** Shows the main board from which the steps in the game server's log began. */
export class Trace extends BaseComponent {
  static override readonly type = 'test.Trace';
  /** its children are the cells */
  content!: Node;
  /** these two do nothing yet */
  pre!: Button;
  next!: Button;
  /** takes the lines of the log */
  edit!: EditBox;
  parse!: Button;
  thingPf!: Prefab;
  /** with which each record of the log begins */
  mark = `${LOG_SOURCE}\t`;

  protected onLoad(): void {
    loadThings();
    this.parse.node.on('click', this.show, this);
  }

  private show(): void {
    const cells = this.content.children;
    const board = boardBefore(readTrace(this.edit.text, this.mark), cells.length);
    for (const [i, cell] of cells.entries()) {
      cell.removeAllChildren();
      if (board[i]! <= 0) continue;
      const thing = cell.add(this.thingPf.build());
      services.dataManager.changeThingIcon(thing.getComponent(ThingUI)!.icon, board[i]!);
    }
  }
}
