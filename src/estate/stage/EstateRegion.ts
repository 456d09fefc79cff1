import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { EstateUnit, UnitTouchHandler } from '../units/EstateUnit.ts';

/** A chapter of a stage. */
export class EstateRegion extends BaseComponent {
  static override readonly type = 'estate.EstateRegion';
  units: readonly (EstateUnit | null)[] = [];
  /** cover the chapter when a story wants it */
  clouds: readonly (Skeleton | null)[] = [];
  stageId = 0;

  protected onLoad(): void {
    for (const unit of this.units) if (unit) Object.assign(unit, { touchHandler: this.onUnitTouch, region: this });
    for (const cloud of this.clouds)
      if (cloud) cloud.node.active = false;
      else this.logger.warn('cloud element is nul -> ', this.node.name);
  }

  /** Binds the units to what the player has of them. */
  initialize(stageId: number): void {
    this.stageId = stageId;
    const { estateManager } = services;
    for (const unit of this.units) unit?.initialize(estateManager.getUnitStateById(unit.id));
  }
  getUnitById(unitId: string): EstateUnit | null {
    return this.units.find((unit) => unit?.id === unitId) ?? null;
  }

  onUnitTouch: UnitTouchHandler = (_unitId, isLongPress, unit) => {
    if (isLongPress) services.eventMgr.emit(EVT.ESTATE_OPEN_DECORATE_SELECT_PANEL, unit);
  };
}
