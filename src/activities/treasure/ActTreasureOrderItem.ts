import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';

/** A thing that a task asks for, and how many of it are there. */
export class ActTreasureOrderItem extends BaseComponent {
  static override readonly type = 'ActTreasureOrderItem';
  thing!: Sprite;
  btnInfo!: ButtonFixed;
  doneIcon!: Node;
  num!: Label;
  private thingId = 0;

  protected onLoad(): void {
    this.btnInfo.node.on('click', () => services.bookModule.reInitialize(this.thingId, true), this);
  }
  setData(thingId: number, count: number, owned: number): void {
    this.thingId = thingId;
    services.dataManager.changeThingIcon(this.thing, thingId);
    this.num.text = `${owned}/${count}`;
    this.doneIcon.active = owned >= count;
  }
}
