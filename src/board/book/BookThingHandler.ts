import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { ThingManualUnlockStatus } from '../../net/schema/enums.ts';
import type { ThingAttr } from '../kinds/ThingAttr.ts';

/** One level of the chain in the book, covered until the player has seen it. */
export class BookThingHandler extends BaseComponent {
  static override readonly type = 'BookThingHandler';
  /** the frame of what the book was opened on, and that of all others */
  curGrid!: Node;
  otherGrid!: Node;
  icon!: Sprite;
  /** marks a producer */
  add!: Node;
  DesBtn!: Button;
  hide!: Node;
  curLevel!: Label;
  otherLevel!: Label;
  /** none while it is covered */
  private attr: ThingAttr | null = null;

  protected onLoad(): void {
    this.DesBtn.node.on('click', () => {
      if (this.attr) services.eventMgr.emit(EVT.BOOK_THING_DES, this.attr);
      else this.logger.error('nobody knows it yet');
    });
  }

  initThingGrid(attr: ThingAttr): void {
    const { bookModule, dataManager } = services;
    const entry = bookModule.findThingInBookThing(attr.id);
    const isCurrent = !!entry && attr === bookModule.getCurThing();
    this.attr = entry ? attr : null;
    this.curLevel.text = this.otherLevel.text = `${attr.level}`;
    this.curGrid.active = isCurrent;
    this.otherGrid.active = !isCurrent;
    this.add.active = !!entry && attr.produce;
    this.hide.active = !entry;
    this.icon.node.active = !!entry;
    this.icon.grayscale = entry?.Status === ThingManualUnlockStatus.Show;
    this.DesBtn.interactable = !!entry && attr.produce;
    if (entry) dataManager.changeThingIconAsync(this.icon, attr.id);
  }
}
