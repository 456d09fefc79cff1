import { Feature } from '../../core/async/Feature.ts';
import { Component } from '../../engine/Component.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';

/** The girl as the opening film leaves her above the estate; the first story lands her. */
export class LandingFigure extends Component {
  static readonly type = 'story.LandingFigure';
  static readonly NAME = 'CG_nvzheng';
  skeleton!: Skeleton;
  /** the film waits for it */
  readonly landed = new Feature();

  protected onDestroy(): void {
    this.landed.resolve();
  }
}
