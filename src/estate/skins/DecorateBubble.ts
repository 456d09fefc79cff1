import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { DecorateMarker } from '../view/neighbours.ts';

const SPEED = 1.3;

/** Stands over a unit with several skins and leads to them. */
export class DecorateBubble extends BaseComponent implements DecorateMarker {
  static override readonly type = 'estate.DecorateBubble';
  anim!: Animation;
  btn!: ButtonFixed;
  /** the player has all skins */
  complete!: Node;
  private unitId = '';
  /** it has left, so that nothing stands over the looks */
  private isAway = false;

  protected onLoad(): void {
    this.btn.node.on('click', this.openPanel, this);
  }

  setUnit(unitId: string): void {
    this.unitId = unitId;
    const stage = services.estateManager.loadedStageInfo;
    const unit = stage?.getUnitById(unitId);
    if (unit) this.complete.active = unit.obtainedSkinNum >= unit.skins.length;
    else this.logger.error('loaded stage info not contain unit.', ' stageId:', stage?.stageId, ' unitId:', unitId);
    if (this.isAway) this.playShowAnim();
  }

  playShowAnim(): void {
    this.isAway = false;
    this.play('anim_tanchu_001_in', SPEED);
  }
  playHideAnim(): void {
    this.isAway = true;
    this.play('anim_tanchu_003_out', SPEED);
  }
  private play(clip: string, speed = 1): void {
    this.anim.getState(clip)!.speed = speed;
    this.anim.play(clip);
  }

  private openPanel(): void {
    const { estateManager, eventMgr } = services;
    playSound(AudioName.BUTTON_CLICK);
    this.play('anim_tanchu_002_dianji');
    const unit = estateManager.loadedStageView?.getUnitById(this.unitId);
    if (unit) eventMgr.emit(EVT.ESTATE_OPEN_DECORATE_SELECT_PANEL, unit);
  }
}
