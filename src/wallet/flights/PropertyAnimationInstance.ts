/*
 * Flies one icon from where its node stands to a target, with a streak and sparks switched on for
 * the flight. The three play methods share the same path: wait out the delay, appear if wanted,
 * then move, turn and scale in a single tween. The node is inactive at the end, and FlyEffects
 * then keeps the instance for another flight. Before that flight it calls reset and places the
 * node anew, because the flight starts from the node's current position and scale.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { type Easing, easingOf } from '../../engine/motion/easing.ts';
import type { Particles } from '../../engine/motion/Particles.ts';
import type { Trail } from '../../engine/motion/Trail.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Picture } from '../../engine/Sprite.ts';
import type { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';

/** A currency icon that flies with a streak and sparks behind it, to be used again and again. */
export class PropertyAnimationInstance extends BaseComponent {
  static override readonly type = 'effect.PropertyAnimationInstance';
  pathParticle!: Particles;
  rendererImage!: SizeLimitedScaler;
  /** its first clip brings the icon in */
  animation!: Animation;
  motionStreak!: Trail;

  protected onLoad(): void {
    this.pathParticle.node.active = false;
    if (this.node.parent) this.node.setLayerRecursive(this.node.parent.layer);
  }

  get spriteFrame(): Picture | null {
    return this.rendererImage.spriteFrame;
  }
  set spriteFrame(frame: Picture | null) {
    this.rendererImage.spriteFrame = frame;
  }
  /**
   * Stops the clip first, so that it can't write over the values set next. This clears what the
   * last use left on the inner nodes; position and scale of the outer node are set by FlyEffects.
   */
  reset(): void {
    this.animation.stop();
    for (const node of [this.animation.node, this.rendererImage.node]) Object.assign(node, { scale: 1, x: 0, y: 0 });
  }

  /** Appears, then flies turning. */
  async playAsync(x: number, y: number, turns: number, seconds: number, delay: number): Promise<void> {
    await this.begin(delay);
    await this.playAppearAnimationAsync();
    await this.fly(x, y, turns, seconds, 0.8);
  }
  /** Flies at once, without turning. */
  async playAsync2(x: number, y: number, _turns: number, seconds: number, delay: number): Promise<void> {
    await this.begin(delay);
    await this.fly(x, y, 0, seconds, 0.8);
  }
  /** Flies at once and grows, as something that is spent. */
  async playWithoutAppearAnimAsync(x: number, y: number, turns: number, seconds: number, delay: number): Promise<void> {
    await this.begin(delay);
    await this.fly(x, y, turns, seconds, 1.5);
  }
  async playAppearAnimationAsync(): Promise<void> {
    // Without a clip the icon skips its appearance and flies right away.
    const clip = this.animation.getState()?.clip;
    if (clip) await this.animation.playAsync(clip, 'appear');
  }

  /**
   * Streak and sparks stay off while the icon waits and appears, and fly turns them on. A delayed
   * icon is hidden by making its node inactive, so the tween has to run on inactive nodes too.
   */
  private async begin(delay: number): Promise<void> {
    this.motionStreak.enabled = false;
    this.pathParticle.node.active = false;
    if (delay > 0) {
      this.node.active = false;
      await tween(this.node).delay(delay).waitComplete();
      this.node.active = true;
    }
    // The last flight left the node at its final angle.
    this.node.angle = 0;
  }
  private async fly(x: number, y: number, turns: number, seconds: number, scale: number): Promise<void> {
    // The layer may have been destroyed during the delay or the appearance.
    if (!this.isValid) return;
    this.motionStreak.enabled = true;
    this.pathParticle.node.active = true;
    this.pathParticle.restart();
    // Different easings for x and y bend the path: sineIn has covered about 29% of the x distance
    // at half time. scaleX is passed as the starting scale because its sign tells whether the icon
    // is mirrored.
    await this._moveToAsync(x, y, turns, seconds, easingOf('sineIn'), easingOf(), this.node.scaleX, scale);
    this.pathParticle.node.active = false;
    this.node.active = false;
  }
  private async _moveToAsync(
    x: number,
    y: number,
    turns: number,
    seconds: number,
    easeX: Easing,
    easeY: Easing,
    fromScale: number,
    toScale: number,
  ): Promise<void> {
    const { node } = this;
    // Kept apart from the node, since the update below overwrites the node's position while it
    // still needs the start.
    const from = { x: node.x, y: node.y };
    // Three turns at scale 0.9 give 972 degrees, and -972 for a mirrored icon at -0.9. The size of
    // the scale counts as well as its sign.
    const spin = 360 * turns * fromScale; // a mirrored icon turns the other way
    node.scale = fromScale;
    // The tween has no target values of its own and serves as a clock: onUpdate sets everything
    // from the ratio. A spent icon going from scale 1 to 1.5 is at 1.25 halfway.
    await tween(node)
      .to(
        seconds,
        {},
        {
          onUpdate(ratio) {
            node.x = from.x + (x - from.x) * easeX(ratio);
            node.y = from.y + (y - from.y) * easeY(ratio);
            node.angle = spin * ratio;
            node.scale = fromScale + (toScale - fromScale) * ratio;
          },
        },
      )
      .waitComplete();
  }
}
