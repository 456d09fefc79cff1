import type { Node } from '../Node.ts';
import type { Clip } from './Clip.ts';
import { ClipRun } from './ClipRun.ts';
import type { Moved } from './Moved.ts';

/** The clips that run on one node for one component, and all that they have moved. */
export class ClipStage {
  private readonly runs = new Set<ClipRun>();
  private readonly moved = new Set<Moved>();

  /** Starts a clip in its first pose. What ended clips left moved returns to its rest, or a half-faded node stayed so. */
  begin(node: Node, clip: Clip, times: number, fade = 0): ClipRun {
    const run = new ClipRun(node, clip, times, fade);
    this.runs.add(run);
    const held = new Set([...this.runs].flatMap(({ lines }) => lines.map(({ moved }) => moved)));
    for (const moved of this.moved) if (!held.has(moved)) run.move(moved, null);
    for (const { moved } of run.lines) this.moved.add(moved);
    run.pose();
    return run;
  }
  /** For when the node is seen again. */
  catchUp(): void {
    for (const run of this.runs) run.catchUp();
  }
  /** Ends a run and leaves its pose. */
  end(run: ClipRun): void {
    run.catchUp();
    run.isCut = true;
    this.runs.delete(run);
  }
  /** Puts all that was moved back where it rests. */
  rest(): void {
    for (const moved of this.moved) moved.value = moved.rest;
  }
}
