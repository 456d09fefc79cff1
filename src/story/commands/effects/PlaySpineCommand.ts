/*
 * Brings a figure onto the stage, plays its animations track by track and then puts it away. The
 * figure is built from a prefab or from skeleton data, or else found on the stage by path. Built
 * figures that are not destroyed go into the context's poolMap under their asset, where a later
 * command with the same asset picks them up. Entries on one track follow each other, different
 * tracks run together, and the command ends when the last track does.
 */
import type { Point } from '../../../engine/math.ts';
import { Skeleton, type SkeletonData } from '../../../engine/motion/Skeleton.ts';
import { Node } from '../../../engine/Node.ts';
import type { Prefab } from '../../../engine/prefab.ts';
import { SpineWrapper } from '../../../ui/animation/SpineWrapper.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { SustainedCommand } from '../SustainedCommand.ts';

/** A figure made from its data alone. */
export class SpineData {
  data: SkeletonData | null = null;
  loop = true;
  initAnimation = '';
  /** kept for stories that name it; pictures are stored in one way here */
  premultipliedAlpha = true;
}
export class SpineAnim {
  trackId = 0;
  animation = '';
  /** how many times in a row */
  playTimes = 1;
  delaySec = 0;

  /**
   * Runs after the field defaults are set, so the given fields win.
   */
  constructor(fields: Partial<SpineAnim> = {}) {
    Object.assign(this, fields);
  }
}

/** Plays the animations of a figure that comes for this, or of one that stands on the stage. */
export class PlaySpineCommand extends SustainedCommand {
  static override readonly type = 'cmd.PlaySpineCommand';
  // where the figure comes from; the first that is set counts
  spinePrefab: Prefab | null = null;
  spineData = new SpineData();
  spinePath = '';
  isVisibleOnStart = false;
  isVisibleOnEnd = false;
  isAutoDestroy = true;
  isSetPosition = true;
  setPositionTo: Point = { x: 0, y: 0 };
  /** kept for stories that name it; it blends nothing */
  mix = 0.2;
  animations: readonly SpineAnim[] = [];

  protected override async executeInternal(ctx: StoryExecuteContext): Promise<void> {
    // The context is shared by the story's commands: a skip ends here, and later camera moves take
    // their time again.
    ctx.isSkip = false;
    const asset = this.spinePrefab ?? this.spineData.data;
    if (!asset && !this.spinePath) return this.logger.error('Spine asset not set');
    if (!this.animations.length) return this.logger.warn('animations not set');
    const stage = ctx.estateStageCtrl!.node;
    const figure = asset ? this.create(asset, ctx, stage) : stage.find(this.spinePath);
    if (!figure) return this.logger.error('target node not found');
    const skeleton = figure.findComponent(Skeleton);
    if (!skeleton) {
      this.logger.error(`Skeleton not found in Node ${figure.name}`);
      // Only a figure that was brought for this is removed; one found by path stays.
      if (asset) figure.destroy();
      return;
    }
    figure.setLayerRecursive(stage.layer);
    figure.active = this.isVisibleOnStart;
    if (this.isSetPosition) Object.assign(figure, this.setPositionTo);
    await this.play(figure, new SpineWrapper('PlaySpineCommand', skeleton));
    // It may have been destroyed while it played, and must not enter the pool then.
    if (!figure.isValid) return;
    if (this.isAutoDestroy) return figure.destroy();
    figure.active = this.isVisibleOnEnd;
    if (!asset) return;
    ctx.poolMap.get(asset)?.destroy(); // two of a kind played at once; one is kept
    ctx.poolMap.set(asset, figure);
    // Off the stage but not destroyed, so that create can add it again.
    figure.removeFromParent();
  }

  private create(asset: Prefab | SkeletonData, { poolMap }: StoryExecuteContext, stage: Node): Node {
    let figure = poolMap.get(asset);
    // Taken out while in use, so a second command with the same asset builds its own figure.
    poolMap.delete(asset);
    if (this.spinePrefab) {
      this.logger.debug('create spine from prefab..');
      return stage.add(figure ?? this.spinePrefab.build());
    }
    this.logger.debug('create spine from skeleton data..');
    figure ??= new Node('SpineAnim');
    const { data, loop, initAnimation } = this.spineData;
    // A reused figure still carries its last settings, so they are all written again.
    const skeleton = Object.assign(figure.getOrAddComponent(Skeleton), { data, loop, animation: initAnimation });
    stage.add(figure);
    if (initAnimation) skeleton.setAnimation(0, initAnimation, loop);
    return figure;
  }

  private async play(figure: Node, spine: SpineWrapper): Promise<void> {
    const tracks = new Map<number, SpineAnim[]>();
    for (const entry of this.animations)
      if (entry.animation) tracks.set(entry.trackId, [...(tracks.get(entry.trackId) ?? []), entry]);
    await Promise.all([...tracks.values()].map((entries) => this.playTrack(entries, figure, spine)));
  }
  private async playTrack(entries: readonly SpineAnim[], figure: Node, spine: SpineWrapper): Promise<void> {
    for (const [i, { trackId, animation, playTimes, delaySec }] of entries.entries())
      for (let time = 0; time < playTimes; time++) {
        // Only the first play of a track waits here and sets its animation; the rest are queued
        // with their delay. For hop once and then sing twice, that is one set and two adds.
        if (i || time) {
          await spine.addAnimationAsync(trackId, animation, delaySec);
          continue;
        }
        await this.waitSeconds(delaySec);
        if (!figure.isValid) return;
        // Whatever isVisibleOnStart says, the figure shows once the first track's delay is over.
        figure.active = true;
        await spine.setAnimationAsync(trackId, animation);
      }
  }
}
