import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { SpriteShadow } from '../../ui/pictures/SpriteShadow.ts';
import { UITransformPlaceHolder } from '../../ui/UITransformPlaceHolder.ts';
import type { EstateUnit } from '../units/EstateUnit.ts';
import { EstateUnitPart } from '../units/EstateUnitPart.ts';
import type { EstateGotoStageButton } from './EstateGotoStageButton.ts';
import type { EstateRegion } from './EstateRegion.ts';
import type { RoleInitialConfig } from './RoleInitialConfig.ts';

const CONTENT_CHANGED = 1;

/** One stage of the estate; its node is as large as the stage. */
export class EstateStageCtrl extends BaseComponent {
  static override readonly type = 'estate.EstateStageCtrl';
  regions: readonly (EstateRegion | null)[] = [];
  roleInitialConfigs: readonly RoleInitialConfig[] = [];
  btnGotoStages: readonly EstateGotoStageButton[] = [];
  cameraStartPosition = new UITransformPlaceHolder();
  /** what crosses the whole stage, so that the camera may see it wherever it rests */
  travellers: readonly Node[] = [];
  stageId = 0;
  private _sprites: readonly Sprite[] | null = null;
  private _spines: readonly Skeleton[] | null = null;

  protected onLoad(): void {
    this.node.on('content_sprite_change', () => this.changed('content sprite change'), this);
    this.node.on('content_spine_change', () => this.changed('content spine change'), this);
  }

  /** Binds all units to what the player has of them, and has the pictures brought. */
  initialize(): void {
    // the ground comes first, then what stands on it
    services.estateTextureLoader.scheduleTasks(this, this.scenery);
    for (const region of this.regions) region?.initialize(this.stageId);
  }
  /** the pictures that belong to no unit */
  private get scenery(): SpriteShadow[] {
    const ofUnits = new Set(
      this.node.findComponents(EstateUnitPart).flatMap((part) => part.node.findComponents(SpriteShadow)),
    );
    return this.node.findComponents(SpriteShadow).filter((sprite) => !ofUnits.has(sprite));
  }
  checkSpriteVisible(sprite: Node): boolean {
    return sprite.activeInTree;
  }

  getUnitById(unitId: string): EstateUnit | null {
    for (const region of this.regions) {
      const unit = region?.getUnitById(unitId);
      if (unit) return unit;
    }
    return null;
  }

  // ---- all that is drawn, for the camera to switch off what it doesn't see

  get sprites(): readonly Sprite[] {
    this.validateNow();
    this._sprites ??= this.node.findComponents(Sprite);
    return this._sprites;
  }
  get spines(): readonly Skeleton[] {
    this.validateNow();
    this._spines ??= this.node.findComponents(Skeleton);
    return this._spines;
  }
  private changed(what: string): void {
    if (!this._sprites) return;
    this.logger.info(what);
    this.setDirtyFlag(CONTENT_CHANGED);
  }
  override onValidate(): void {
    this._sprites = null;
    this._spines = null;
  }
}
