/*
 * Shows one level of a producer and keeps its highlight in step with its sibling cells through an
 * event. A tap stores the products of that level in bookModule and emits BOOK_SPECIAL_THING_DES;
 * the cells hear it to mark or unmark themselves, and SpecialThingPop hears it to redraw the
 * products.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { ThingAttr } from '../kinds/ThingAttr.ts';
import { findProducerAttr } from '../questions/kinds.ts';

/** One level of a producer; a tap shows what that one brings. */
export class SpecialThingHandler extends BaseComponent {
  static override readonly type = 'SpecialThingHandler';
  curGrid!: Node;
  otherGrid!: Node;
  /** marks the chosen level */
  arrows!: Node;
  icon!: Sprite;
  curLevel!: Label;
  otherLevel!: Label;
  DesBtn!: Button;
  private attr: ThingAttr | null = null;

  protected onLoad(): void {
    this.DesBtn.node.on('click', this.choose, this);
    this.onEvent(EVT.BOOK_SPECIAL_THING_DES, this.mark);
  }

  initSpecialThingGrid(attr: ThingAttr): void {
    this.attr = attr;
    this.curLevel.text = this.otherLevel.text = `${attr.level}`;
    this.mark(services.bookModule.getCurThing());
    services.dataManager.changeThingIconAsync(this.icon, attr.id);
  }
  /**
   * Compares ids, so another object for the same kind still matches. With null no level is marked.
   */
  private mark(chosen: ThingAttr | null): void {
    const isChosen = !!chosen && this.attr?.id === chosen.id;
    this.curGrid.active = this.arrows.active = isChosen;
    this.otherGrid.active = !isChosen;
  }
  private choose(): void {
    const { attr } = this;
    if (!attr) return;
    // The products have to be stored before the event goes out, since SpecialThingPop reads them
    // from bookModule as it handles it. A level without producer data gives an empty list.
    services.bookModule.setProduceThings(findProducerAttr(attr.id)?.product ?? [], true);
    services.eventMgr.emit(EVT.BOOK_SPECIAL_THING_DES, attr);
  }
}
