/*
 * Shows one character of the estate from the front or the back, mirrors it for the west, and plays
 * its animations. Direction and current animation are kept here, and both setters work on
 * whichever side the direction makes active. A turn swaps the sides and starts a loop again on the
 * new one. Single actions are awaited and end in the idle loop, with two special cases: the magic
 * also lights something in the hand, and the landing borrows another figure.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { RoleDirection } from '../../estate/stage/Roles.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import { LandingFigure } from './LandingFigure.ts';

const { NorthEast, NorthWest, SouthEast, SouthWest } = RoleDirection;
const IDLE = 'idle';
const MAGIC = 'magic';
/** seconds after which the magic shows in the hand, and for which it does */
const MAGIC_COMES = 0.15;
const MAGIC_SHINES = 1;
/** where the landing figure stands beside the one that it becomes */
const LANDING = { x: 1, y: 67 } as const;

/** Somebody who walks about the estate. People have a skeleton for each side, the dog has one for both. */
export class RoleCtrl extends BaseComponent {
  static override readonly type = 'story.RoleCtrl';
  frontSkeleton!: Skeleton;
  backSkeleton!: Skeleton;
  /** the parts in whose hand the magic shines; none where it doesn't */
  magicSlotPathFront = '';
  magicSlotPathBack = '';
  magicAttachment: Node | null = null;
  /**
   * Made at first use and then kept. With a single skeleton both entries are the same wrapper,
   * which face() relies on.
   */
  private made: { front: SpineWrapper; back: SpineWrapper } | null = null;
  private direction = SouthEast;
  /**
   * Remembered so that onLoad or a turn can start the loop again on the side then shown. It begins
   * as idle, so somebody who was told nothing just stands.
   */
  private current = { track: 0, name: IDLE, loop: true };

  protected onLoad(): void {
    const { frontSkeleton, backSkeleton } = this;
    if (this.magicAttachment) this.magicAttachment.active = false;
    for (const { node } of [frontSkeleton, backSkeleton]) Object.assign(node, { x: 0, y: 0 });
    this.face();
  }

  /** Also somebody who has never been shown can be told what to do. */
  private get spines() {
    if (!this.made) {
      const front = new SpineWrapper('Front', this.frontSkeleton);
      this.made = { front, back: this.isSingle ? front : new SpineWrapper('Back', this.backSkeleton) };
    }
    return this.made;
  }

  // ---- where it looks

  get roleDirection(): RoleDirection {
    return this.direction;
  }
  set roleDirection(direction: RoleDirection) {
    this.direction = direction;
    this.face();
  }
  get isFront(): boolean {
    return this.direction === SouthEast || this.direction === SouthWest;
  }
  get activeSpine(): SpineWrapper {
    return this.isFront ? this.spines.front : this.spines.back;
  }
  private get isSingle(): boolean {
    return this.frontSkeleton === this.backSkeleton;
  }
  private face(): void {
    const { activeSpine, current } = this;
    const { front, back } = this.spines;
    const other = activeSpine === front ? back : front;
    // With one skeleton for both sides the other is the active one itself, and hiding it would be
    // wasted on the figure about to be shown.
    if (other !== activeSpine) other.hide();
    activeSpine.show();
    // The figures look east by themselves; NorthWest, for example, is the back with a horizontal
    // scale of -1.
    activeSpine.setScale(this.direction === SouthWest || this.direction === NorthWest ? -1 : 1, 1);
    // Only a loop is carried over to the new side. An action done once isn't begun again when
    // somebody turns in the middle of it.
    if (current.loop) activeSpine.setAnimation(current.track, this.nameOf(current.name), true);
  }
  /** where a movement looks to */
  calcOffsetDirection(dx: number, dy: number): RoleDirection {
    // Up is positive, and a level movement counts as north: (-1, 0) gives NorthWest, (0, -1) gives
    // SouthEast. Without any movement the answer is SouthEast.
    if (!dx && !dy) return SouthEast;
    if (dy < 0) return dx < 0 ? SouthWest : SouthEast;
    return dx < 0 ? NorthWest : NorthEast;
  }

  // ---- what it does

  private nameOf(name: string): string {
    // A single skeleton holds the clips of both sides under prefixed names: the dog's 'idle' seen
    // from behind is 'back_idle'.
    return this.isSingle ? `${this.isFront ? 'front' : 'back'}_${name}` : name;
  }
  setRoleAnimation(track: number, name: string, loop: boolean): void {
    this.current = { track, name, loop };
    this.activeSpine.setAnimation(track, this.nameOf(name), loop);
  }
  async setRoleAnimationAsync(track: number, name: string): Promise<void> {
    this.current = { track, name, loop: false };
    await this.activeSpine.setAnimationAsync(track, this.nameOf(name));
  }

  /** Does something once and stands again. */
  async playAnimationAsync(name: string): Promise<void> {
    // The magic is over when both the movement and the light are, so at least 1.15 seconds after
    // its start if there is something to light.
    if (name === 'in') await this.land();
    else await Promise.all([this.setRoleAnimationAsync(0, name), name === MAGIC && this.shine()]);
    // The figure may have been destroyed during the wait.
    if (this.isValid) this.setRoleAnimation(0, IDLE, true);
  }

  private async land(): Promise<void> {
    const { node } = this;
    const layer = node.parent;
    const landing = layer?.find(LandingFigure.NAME)?.getComponent(LandingFigure);
    // With no landing figure beside this one there is nothing to wait for, and the caller goes
    // straight on to idle.
    if (!layer || !landing) return;
    Object.assign(landing.node, { x: node.x + LANDING.x, y: node.y + LANDING.y });
    landing.node.setLayerRecursive(node.layer);
    // Hidden while the other figure lands in its place, so that she isn't seen twice.
    node.active = false;
    await new SpineWrapper('Landing', landing.skeleton).setAnimationAsync(0, 'in');
    // This also resolves the figure's 'landed', for which the film waits.
    landing.node.destroy();
    node.active = true;
  }

  private async shine(): Promise<void> {
    const { isFront, magicAttachment, magicSlotPathBack, magicSlotPathFront } = this;
    const path = isFront ? magicSlotPathFront : magicSlotPathBack;
    if (!magicAttachment || !path) return;
    // The side is chosen once, at the start; the light stays in that hand even if the figure turns
    // meanwhile.
    this.activeSpine.skeleton.attach(path, magicAttachment);
    await this.waitSeconds(MAGIC_COMES);
    magicAttachment.active = true;
    await this.waitSeconds(MAGIC_SHINES);
    magicAttachment.active = false;
  }
}
