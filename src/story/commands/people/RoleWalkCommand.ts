/*
 * Moves a character along a line of points with a single tween. The tween drives a progress from 0
 * to 1, and wayOf turns that number into a position and a facing. The walk animation loops
 * meanwhile and gives way to idle on arrival. RoleComeCommand fills in movePaths and moveDuration
 * and then runs this same body.
 */
import type { Point } from '../../../engine/math.ts';
import type { EasingName } from '../../../engine/motion/easing.ts';
import { type Tween, tween } from '../../../engine/motion/Tween.ts';
import { Roles } from '../../../estate/stage/Roles.ts';
import type { RoleCtrl } from '../../roles/RoleCtrl.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

/** Somebody walks from where they stand along some points. */
export class RoleWalkCommand extends SustainedCommand {
  /**
   * Typed as string because a subclass has a different name here; a literal type would not allow
   * that.
   */
  static override readonly type: string = 'cmd.RoleWalkCommand';
  _targetRole = Roles.None;
  movePaths: readonly Point[] = [];
  easing: EasingName = 'sineOut';
  /** seconds for the whole way, however long it is */
  moveDuration = 2;
  private walk: Tween | null = null;

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    ctx.isSkip = false;
    // Running the command again ends its earlier walk, so two tweens never pull at one person.
    this.walk?.stop();
    if (!this._targetRole || !this.movePaths.length) return;
    const person = ctx.role(this._targetRole);
    person.setRoleAnimation(0, 'walk', true);
    const { node } = person;
    const place = wayOf(person, [{ x: node.x, y: node.y }, ...this.movePaths]);
    const way = { progress: 0 };
    // A person destroyed on the way stops the tween, which then does not count as an arrival.
    const onUpdate = () => (person.isValid ? place(way.progress) : walk.stop());
    const walk = tween(way).to(this.moveDuration, { progress: 1 }, { easing: this.easing, onUpdate });
    this.walk = walk;
    const hasArrived = await walk.waitComplete();
    if (hasArrived && person.isValid) person.setRoleAnimation(0, 'idle', true);
  }
}

/** Places somebody at a share of the way; each stretch takes a share that fits its length. */
function wayOf(person: RoleCtrl, points: readonly Point[]): (progress: number) => void {
  let length = 0;
  const stretches = points.slice(1).flatMap((to, i) => {
    const from = points[i]!;
    const [dx, dy] = [to.x - from.x, to.y - from.y];
    const begin = length;
    length += Math.hypot(dx, dy);
    // A stretch of no length is dropped: it has no direction, and its share would divide by zero.
    return length > begin ? { from, dx, dy, begin, end: length, facing: person.calcOffsetDirection(dx, dy) } : [];
  });
  return (progress) => {
    const gone = progress * length;
    // For points (0,0), (30,0), (30,10) the length is 40. Progress 0.9 gives 36, which lies 6 of
    // 10 into the second stretch: (30,6). The fallback serves a progress below 0.
    const stretch = stretches.findLast(({ begin }) => begin <= gone) ?? stretches[0];
    if (!stretch) return; // it leads nowhere
    const { from, dx, dy, begin, end, facing } = stretch;
    const share = (gone - begin) / (end - begin);
    Object.assign(person.node, { x: from.x + dx * share, y: from.y + dy * share });
    if (person.roleDirection !== facing) person.roleDirection = facing;
  };
}
