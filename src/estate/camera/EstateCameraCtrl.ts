import { BaseComponent } from '../../core/BaseComponent.ts';
import { DevSwitches } from '../../core/DevSwitches.ts';
import { LocalDevice } from '../../core/device/LocalDevice.ts';
import { services } from '../../core/services.ts';
import type { Camera } from '../../engine/Camera.ts';
import type { Point, Rect } from '../../engine/math.ts';
import { stopTweens, type Tween, tween } from '../../engine/motion/Tween.ts';
import type { Node, NodeEvent } from '../../engine/Node.ts';
import { design, screen } from '../../engine/screen.ts';
import type { TouchInfo, WheelTurn } from '../../engine/Touch.ts';

/** the way from home at which the button that leads back goes, and how much more it takes to come */
const BACK_X_THRESHOLD = 400;
const BACK_DIFF = 50;
const START: Point = { x: -91, y: 618 };
const MOVE_SECONDS = 0.6;
const SAMPLES = 30;
/** what is left of the speed after each frame */
const GLIDE = 0.9;
/** how far a finger goes before it drags the stage and no longer taps what it lies on */
const TAP_WAY = 10;
/** a notch of a mouse wheel turns 100 pixels and scrolls by four times as much */
const SCROLL = 4;
/** the share of the way to where the wheel leads that a frame goes */
const WHEEL_PACE = 0.35;
/** what the camera sees is a little more than the screen shows, so that nothing appears at its edge */
const MARGIN = { x: 50, y: 100 };

const twoDigits = (value: number) => Math.floor(value * 100 + 1e-9) / 100;
const between = (least: number, value: number, most: number) => Math.min(Math.max(value, least), most);
const middle = (points: readonly Point[]): Point => ({
  x: points.reduce((sum, { x }) => sum + x, 0) / points.length,
  y: points.reduce((sum, { y }) => sum + y, 0) / points.length,
});
const distance = ([a, b]: readonly Point[]) => Math.hypot(a!.x - b!.x, a!.y - b!.y);

/** Moves the estate's camera by fingers and mouse, and never beyond the stage. Its node is as large as the screen. */
export class EstateCameraCtrl extends BaseComponent {
  static override readonly type = 'estate.EstateCameraCtrl';
  camera!: Camera;
  /** whose height the estate's camera follows */
  uiCamera: Camera | null = null;
  /** what stands over the stage; a finger on it moves the camera as well */
  overlay: Node | null = null;
  /** where the camera is at home, for the button that leads back there */
  homePos: Point = { x: 0, y: 0 };
  /** whether fingers move the camera; the wheel does in any case */
  touchEnabled = true;
  private _content: Node | null = null;
  private _visionScale = 1;
  private scale = 1;
  private maxScale = 1;
  private gesture: 'pan' | 'pinch' | null = null;
  private isDown = false;
  /** the fingers on the stage */
  private readonly fingers = new Map<number, Point>();
  private began: Point = START;
  /** of a pinch: where its fingers began, and the scale then */
  private pinched: readonly Point[] = [];
  private pinchedScale = 1;
  /** of a pan: the speeds while the finger is down, and where the camera was in the last frame */
  private speeds: Point[] = [];
  private speed: Point = { x: 0, y: 0 };
  private last: Point = { x: 0, y: 0 };
  private zoom: Tween | null = null;
  /** where the wheel leads, about a point of the screen */
  private wheel: { readonly at: Point; readonly scale: number } | null = null;

  protected onLoad(): void {
    screen.on('resized', this.refit, this);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    screen.offAll(this);
    this.unInitWithContent();
  }

  // ---- what it moves over

  get content(): Node | null {
    return this._content;
  }
  set content(content: Node | null) {
    this.unInitWithContent();
    if (!content) return;
    this._content = content;
    for (const node of [content, this.overlay]) {
      node?.on('touch-start', this.touched, this);
      node?.on('touch-move', this.moved, this);
      node?.on('touch-end', this.released, this);
      node?.on('touch-cancel', this.released, this);
      node?.on('wheel', this.turned, this);
    }
    Object.assign(this.node, START);
    this.measure();
    this.applyScale(1);
  }
  unInitWithContent(): void {
    this._content?.offAll(this);
    this.overlay?.offAll(this);
    this._content = null;
    this.fingers.clear();
    this.stop();
  }
  private stop(): void {
    this.gesture = null;
    this.isDown = false;
    this.speeds = [];
    this.wheel = null;
  }
  private measure(): void {
    const { width, height } = this._content!;
    this.maxScale = twoDigits(Math.min(width / screen.width, height / screen.height));
  }
  private refit(): void {
    if (!this._content) return;
    this.measure();
    this.applyScale(Math.min(this._visionScale, Math.max(1, this.maxScale))); // a story has a scale of its own
  }

  // ---- zoom

  get visionScale(): number {
    return this._visionScale;
  }
  /** How much more than at its normal height the camera shows. */
  set visionScale(scale: number) {
    this._visionScale = scale;
    this.fitCamera();
  }
  private fitCamera(): void {
    const height = this.uiCamera?.orthoHeight ?? design.height / 2;
    this.camera.orthoHeight = height * this._visionScale * DevSwitches.CAMERA_SCALE_MULTIPLY;
  }
  override update(): void {
    this.fitCamera();
    if (this.wheel) this.followWheel(this.wheel);
  }

  private applyScale(scale: number): void {
    this.visionScale = scale;
    this.scale = scale;
    this.moveTo(this.node);
  }
  /** Keeps what lies below a point of the screen where it is seen. */
  private zoomAt(at: Point, scale: number): void {
    const before = this.camera.toWorld(at);
    this.visionScale = scale;
    const after = this.camera.toWorld(at);
    this.node.x += before.x - after.x;
    this.node.y += before.y - after.y;
    this.applyScale(scale);
  }
  private limited(scale: number): number {
    return scale > this.maxScale ? this.maxScale : Math.max(1, scale);
  }

  async zoomToAsync(target: number): Promise<void> {
    this.zoom?.stop();
    this.wheel = null;
    const from = { scale: this._visionScale };
    this.zoom = tween(from).to(
      MOVE_SECONDS,
      { scale: target },
      { easing: 'quadInOut', onUpdate: () => this._content && this.applyScale(from.scale) },
    );
    await this.zoom.waitComplete();
  }
  /** Ends whatever moves the camera by itself. */
  halt(): void {
    stopTweens(this.node);
    stopTweens(this);
    this.zoom?.stop();
    this.stop();
  }
  resetScale(isEased = false): void {
    if (isEased) this.zoomToAsync(1);
    else if (this._content) this.applyScale(1);
  }

  /** Moves the camera, but not beyond the stage. */
  moveTo(at: Point): void {
    Object.assign(this.node, this.within(at));
  }
  /** The nearest place at which the camera sees nothing but the stage. */
  within({ x, y }: Point, scale = this.scale): Point {
    const { width, height } = this._content ?? screen;
    const farX = Math.max(0, (width - screen.width * scale) / 2);
    const farY = Math.max(0, (height - screen.height * scale) / 2);
    return { x: between(-farX, x, farX), y: between(-farY, y, farY) };
  }

  /** Moves down until a node stands above what covers the lower screen, also beyond the stage: its ground goes on there. */
  lookAbove(cover: number, node: Node): void {
    this.halt();
    const hidden = cover - this.camera.toScreen(node.worldBox).y;
    if (hidden > 0) this.moveToHeight(this.node.y - hidden * this._visionScale);
  }
  /** Comes back to the stage from there. */
  comeBack(): void {
    const { y } = this.within(this.node);
    if (y > this.node.y) this.moveToHeight(y);
  }
  private moveToHeight(y: number): void {
    tween(this.node).to(MOVE_SECONDS, { y }, { easing: 'quadInOut' }).start();
  }

  // ---- fingers

  private touched({ detail }: NodeEvent<TouchInfo>): void {
    this.fingers.set(detail.finger, detail.screen);
    if (!this.touchEnabled) return;
    this.halt();
    if (detail.fingers === 1) {
      this.gesture = 'pan';
      this.last = { x: this.node.x, y: this.node.y };
      this.began = detail.screen;
    } else if (detail.fingers === 2 && this.fingers.size === 2) {
      this.gesture = 'pinch';
      this.pinched = [...this.fingers.values()];
      this.pinchedScale = this.scale;
    }
    this.isDown = this.gesture !== null;
  }

  private moved({ detail }: NodeEvent<TouchInfo>): void {
    const before = [...this.fingers.values()];
    this.fingers.set(detail.finger, detail.screen);
    if (!this.touchEnabled || !this.isDown) return;
    const { node, scale } = this;
    if (this.gesture === 'pinch' || distance([this.began, detail.screen]) > TAP_WAY) detail.owner = this;
    if (this.gesture === 'pan') {
      this.moveTo({ x: node.x - detail.moved.x * scale, y: node.y - detail.moved.y * scale });
      this.refreshBtnBackUIStatus();
    } else if (this.fingers.size === 2) {
      const now = [...this.fingers.values()];
      const [from, to] = [middle(before), middle(now)];
      node.x -= (to.x - from.x) * scale;
      node.y -= (to.y - from.y) * scale;
      const ratio = twoDigits(distance(this.pinched) / Math.max(1, distance(now)));
      this.zoomAt(to, this.limited(this.pinchedScale * ratio));
    }
  }

  private released({ detail }: NodeEvent<TouchInfo>): void {
    this.fingers.delete(detail.finger);
    if (!this.touchEnabled || !this.isDown) return;
    const { speeds } = this;
    const glides = this.gesture === 'pan' && speeds.length > 0;
    this.stop();
    if (!glides) return;
    this.gesture = 'pan';
    this.speed = middle(speeds);
  }

  override lateUpdate(dt: number): void {
    if (this.gesture !== 'pan' || !(dt > 0)) return;
    const { node, last, speed } = this;
    if (this.isDown) {
      this.speeds.push({ x: (node.x - last.x) / dt, y: (node.y - last.y) / dt });
      if (this.speeds.length > SAMPLES) this.speeds.shift();
      this.last = { x: node.x, y: node.y };
      return;
    }
    this.moveTo({ x: node.x + speed.x * dt, y: node.y + speed.y * dt });
    speed.x *= GLIDE;
    speed.y *= GLIDE;
    if (Math.abs(speed.x) < 1 && Math.abs(speed.y) < 1) this.gesture = null;
  }

  private turned({ detail }: NodeEvent<WheelTurn>): void {
    // the mini-game host counts the other way, and in larger steps
    const [direction, divisor] = LocalDevice.isWx() ? [1, 500] : [-1, 2000];
    const delta = (direction * -detail.amount * SCROLL) / divisor;
    this.wheel = { at: detail.screen, scale: this.limited((this.wheel?.scale ?? this.scale) + delta) };
  }
  private followWheel({ at, scale }: { at: Point; scale: number }): void {
    const way = scale - this.scale;
    const isThere = Math.abs(way) < 0.005;
    this.zoomAt(at, isThere ? scale : this.scale + way * WHEEL_PACE);
    if (isThere) this.wheel = null;
  }

  // ---- what others ask

  /** Whether the camera sees some of a rectangle of its world. */
  sees(box: Rect): boolean {
    const view = this.vision;
    return (
      box.x < view.x + view.width &&
      box.x + box.width > view.x &&
      box.y < view.y + view.height &&
      box.y + box.height > view.y
    );
  }
  get vision(): Rect {
    const { x, y, width, height } = this.node.worldBox;
    const scale = this._visionScale * DevSwitches.CAMERA_SCALE_MULTIPLY;
    const [halfWidth, halfHeight] = [(width / 2) * scale + MARGIN.x, (height / 2) * scale + MARGIN.y];
    return {
      x: x + width / 2 - halfWidth,
      y: y + height / 2 - halfHeight,
      width: 2 * halfWidth,
      height: 2 * halfHeight,
    };
  }

  /** Shows the button that leads home when home is out of sight to the side. */
  refreshBtnBackUIStatus(): void {
    const uiCtrl = services.estateManager.viewCtrl?.uiCtrl;
    const away = Math.abs(this.node.x - this.homePos.x);
    if (away > BACK_X_THRESHOLD + BACK_DIFF) uiCtrl?.showBack(true);
    else if (away < BACK_X_THRESHOLD) uiCtrl?.showBack(false);
  }
}
