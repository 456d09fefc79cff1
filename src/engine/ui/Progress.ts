import { Component } from '../Component.ts';

/** What shows a share of 0 to 1. */
export abstract class Progress extends Component {
  private share = 0;

  get progress(): number {
    return this.share;
  }
  set progress(progress: number) {
    this.share = Math.min(1, Math.max(0, progress));
    this.show();
  }

  protected onLoad() {
    this.show();
  }
  protected abstract show(): void;
}
