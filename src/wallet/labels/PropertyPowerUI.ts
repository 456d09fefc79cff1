import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { ProgressBarExLimited } from '../../ui/progress/ProgressBarExLimited.ts';

const SHOWN = 3;
const FOLDS = 'anim_tilizuidazhi_out02';

/** Tells how much power can grow. Its panel takes the place of the gold counter for a while. */
export class PropertyPowerUI extends BaseComponent {
  static override readonly type = 'PropertyPowerUI';
  anim!: Animation;
  infoNode!: Node;
  /** the panel */
  capcity!: Node;
  btnCapcity!: Button;
  pg!: ProgressBarExLimited;
  lbPg!: Label;

  protected onLoad(): void {
    this.capcity.active = false;
    this.onEvent(EVT.PROPERTY_UPDATED, (type) => type === PropertyType.Power && this.refresh());
    this.onEvent(EVT.POWER_LIMIT_CHANGED, this.refresh);
    this.btnCapcity.node.on('click', this.open, this);
    this.capcity.on('touch-start', this.close, this);
  }
  protected onEnable(): void {
    this.refresh();
  }
  private refresh(): void {
    const { powerRecoverLimit: limit, property } = services.dataManager;
    this.lbPg.text = `${property.power}/${limit}`;
    this.pg.progress = limit > 0 ? Math.min(1, property.power / limit) : 0;
  }

  private open(): void {
    this.refresh(); // power that grows by itself is no event
    this.infoNode.active = false;
    this.capcity.active = true;
    this.anim.play('anim_tilizuidazhi_in01');
    services.eventMgr.emit(EVT.SHOW_PROPERTY_GOLD_UI, false);
    this.scheduleOnce(this.close, SHOWN);
  }
  private readonly close = async (): Promise<void> => {
    this.unschedule(this.close);
    if (this.anim.getState(FOLDS)?.isPlaying) return;
    this.anim.play(FOLDS);
    await tween(this.node).delay(0.1).waitComplete();
    services.eventMgr.emit(EVT.SHOW_PROPERTY_GOLD_UI, true);
    await tween(this.node).delay(0.2).waitComplete();
    this.infoNode.active = true;
    this.capcity.active = false;
  };
}
