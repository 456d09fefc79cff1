import type { Point } from '../../../engine/math.ts';
import { walk } from '../../roles/people.ts';
import { distance, Roads } from '../../roles/Roads.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { RoleWalkCommand } from './RoleWalkCommand.ts';

/** how far from a place one is out of the picture that shows it */
const OUTSIDE = 500;
/** how much lower a place may lie before it can still be under clouds */
const LOWER = 250;

/** Somebody comes to a place by the roads: from where they are seen, or else from outside the picture. */
export class RoleComeCommand extends RoleWalkCommand {
  static override readonly type = 'cmd.RoleComeCommand';
  place: Point = { x: 0, y: 0 };

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    const { place } = this;
    const roads = new Roads(ctx.estateStageCtrl!.stageId);
    const isNew = !ctx.isRoleExists(this._targetRole);
    const { node } = ctx.role(this._targetRole);
    const isSeen = (point: Point) => ctx.cameraCtrl.sees({ ...node.parent!.toWorld(point), width: 0, height: 0 });
    if (isNew || !isSeen(node)) {
      const [start] = roads.points
        .filter((point) => distance(point, place) > OUTSIDE && point.y > place.y - LOWER && !isSeen(point))
        .sort((a, b) => distance(a, place) - distance(b, place));
      if (start) Object.assign(node, start);
    }
    this.movePaths = roads.way(node, place);
    const length = this.movePaths.reduce((sum, to, i, all) => sum + distance(all[i - 1] ?? node, to), 0);
    this.moveDuration = Math.min(Math.max(length / walk.speed, walk.shortest), walk.longest);
    await super.executeInternal(ctx);
  }
}
