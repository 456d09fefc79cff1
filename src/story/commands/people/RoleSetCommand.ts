/*
 * Changes a character's direction, position or both in one call, each behind a flag of its own.
 * The position is relative to the parent of the character's node.
 */
import type { Point } from '../../../engine/math.ts';
import { RoleDirection, Roles } from '../../../estate/stage/Roles.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { InstantCommand } from '../InstantCommand.ts';

/** Somebody stands elsewhere, or looks elsewhere, at once. */
export class RoleSetCommand extends InstantCommand {
  static override readonly type = 'cmd.RoleSetCommand';
  _targetRole = Roles.None;
  isSetDirection = false;
  setDirectionTo = RoleDirection.SouthEast;
  isSetPosition = false;
  /** among the characters, as all their places */
  setPositionTo: Point = { x: 0, y: 0 };

  override execute(ctx: StoryExecuteContext): void {
    // Roles.None is falsy, so without a role the context is not even asked for a person.
    if (!this._targetRole) return;
    const person = ctx.role(this._targetRole);
    if (this.isSetDirection) person.roleDirection = this.setDirectionTo;
    if (this.isSetPosition) Object.assign(person.node, this.setPositionTo);
  }
}
