import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { Camera } from '../../engine/Camera.ts';
import type { Point } from '../../engine/math.ts';
import type { Node, NodeEvent } from '../../engine/Node.ts';
import type { TouchInfo } from '../../engine/Touch.ts';
import { SpriteShadow } from '../../ui/pictures/SpriteShadow.ts';
import { appear } from './appear.ts';
import type { EstateUnit } from './EstateUnit.ts';
import type { EstateUnitElement } from './EstateUnitElement.ts';
import { PolygonCollider } from './PolygonCollider.ts';

/** how long a finger rests before the bar shows that it's a long press, and how long that takes */
const HOLD_SECONDS = 0.2;
const PROGRESS_SECONDS = 0.3;
const BAR_OFFSET = 50;
/** how far the finger may stray */
const TOLERANCE = 10;

/** Draws a unit, or some of it, and tells taps from long presses. */
export class EstateUnitPart extends BaseComponent {
  static override readonly type = 'estate.EstateUnitPart';
  elements: readonly EstateUnitElement[] = [];
  /** the nodes whose shapes are touched */
  touchAreas: readonly (Node | null)[] = [];
  touchEnabled = false;
  unit: EstateUnit | null = null;
  touchHandler: ((isLongPress: boolean, part: EstateUnitPart) => void) | null = null;
  /** where the touch began; none while there is no touch */
  private began: Point | null = null;
  /** the finger; with another one down it's no touch of the unit, but zooms */
  private finger: TouchInfo | null = null;
  private stopProgress: (() => void) | null = null;

  protected onLoad(): void {
    const { node } = this;
    node.hitTest = this.isHit;
    node.on('touch-start', this.touched, this);
    node.on('touch-move', this.moved, this);
    node.on('touch-end', this.released, this);
    node.on('touch-cancel', this.clearTouch, this);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    this.clearTouch();
  }

  initialize(unit: EstateUnit): void {
    this.unit = unit;
    services.estateTextureLoader.scheduleTasks(this, this.node.findComponents(SpriteShadow));
  }

  // ---- what it shows

  elementsOf(skinId: number, level: number): EstateUnitElement[] {
    return this.elements.filter((element) => element.skinId === skinId && element.level === level);
  }
  /** Shows the looks of a skin and level and hides all others. */
  show(skinId: number, level: number): void {
    const shown = new Set(this.elementsOf(skinId, level));
    for (const element of this.elements) if (!shown.has(element)) element.elementNode?.hide();
    for (const { elementNode } of shown) elementNode?.show();
    // they may have been given back since they were preloaded
    const missing = [...shown].flatMap(({ spriteShadows }) => spriteShadows.filter(({ isLoaded }) => !isLoaded));
    services.estateTextureLoader.scheduleTasks(this, missing);
  }
  async preload(skinId: number, level: number): Promise<void> {
    const sprites = this.elementsOf(skinId, level).flatMap(({ spriteShadows }) => spriteShadows);
    await Promise.all(sprites.map((sprite) => sprite.runtimeLoadForceLoadAsync()));
  }
  /** Whether a picture belongs to what is shown, so that it's worth loading. */
  checkSpriteVisible(sprite: Node): boolean {
    for (const element of this.elements) {
      const node = element?.elementNode;
      if (!node) this.logger.error('element is null for ', this.node.name);
      else if (node.active) return isWithin(sprite, node);
    }
    return false;
  }
  playAppear(): void {
    this.playAppearAsync();
  }
  async playAppearAsync(): Promise<void> {
    await Promise.all(this.elements.map(({ elementNode }) => elementNode?.active && appear(elementNode)));
  }

  // ---- touches

  /** in place of its rectangle: whether a point of the world lies in one of its areas */
  private readonly isHit = (world: Point): boolean => {
    if (!this.touchEnabled || !this.node.activeInTree) return false;
    for (const area of this.touchAreas) {
      if (!area?.activeInTree) continue;
      if (!Camera.of(area)) return false;
      const shapes = area.getComponents(PolygonCollider);
      const at = area.toLocal(world);
      if (!(shapes.length ? shapes.some((shape) => shape.contains(at)) : area.contains(world))) continue;
      this.logger.info('hit ', this.unit?.id);
      return true;
    }
    return false;
  };

  private touched({ detail }: NodeEvent<TouchInfo>): void {
    if (!this.touchEnabled) {
      this.logger.debug('unit touch not enter!');
      return;
    }
    if (detail.fingers !== 1) return;
    this.began = detail.at;
    this.finger = detail;
    this.scheduleOnce(this.showProgress, HOLD_SECONDS);
  }
  private readonly showProgress = () => {
    const { viewCtrl } = services.estateManager;
    if (!viewCtrl || this.finger?.fingers !== 1) return;
    const { x, y } = viewCtrl.cameraCtrl.camera.toWorld(this.finger.screen);
    this.stopProgress = viewCtrl.showLongPressProgress({ x, y: y + BAR_OFFSET }, PROGRESS_SECONDS, () => {
      this.stopProgress?.();
      if (this.began) this.report(true);
      this.clearTouch();
    });
  };
  private moved({ detail }: NodeEvent<TouchInfo>): void {
    if (!this.touchEnabled || !this.began || detail.fingers !== 1) return;
    if (Math.hypot(detail.at.x - this.began.x, detail.at.y - this.began.y) > TOLERANCE) this.clearTouch();
  }
  private released(): void {
    if (!this.touchEnabled) return;
    if (this.began) this.report(false);
    this.clearTouch();
  }
  private report(isLongPress: boolean): void {
    if (this.finger?.fingers !== 1) return;
    if (this.touchHandler) this.touchHandler(isLongPress, this);
    else this.logger.debug('part touch listener is null');
  }
  private clearTouch(): void {
    this.began = this.finger = null;
    this.unschedule(this.showProgress);
    this.stopProgress?.();
    this.stopProgress = null;
  }
}

function isWithin(node: Node | null, ancestor: Node): boolean {
  for (let at = node; at; at = at.parent) if (at === ancestor) return true;
  return false;
}
