import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { Thing } from '../Thing.ts';

/** What a fillable producer needs next, and how much it has got. */
export class FillThingInfo extends BaseComponent {
  static override readonly type = 'FillThingInfo';
  fillThingSp!: Sprite;
  /** opens the book on what is needed */
  fillThingInfoBtn!: Button;
  infoLb!: Label;
  private next = 0;

  protected onLoad(): void {
    this.fillThingInfoBtn.node.on('click', () => services.bookModule.reInitialize(this.next, true));
  }

  /** Shows itself where there is something to tell; whoever asks has hidden it before. */
  setFillThingInfo({ attr, fillChanger }: Thing): void {
    const next = attr.canFill ? fillChanger?.next : undefined;
    if (!fillChanger || next === undefined) return;
    this.next = next;
    this.node.active = true;
    this.infoLb.text = `${fillChanger.curFilled.length}/${fillChanger.curNeedFill.length}`;
    if (services.dataManager.findThingAttr(next)) services.dataManager.changeThingIconAsync(this.fillThingSp, next);
  }
}
