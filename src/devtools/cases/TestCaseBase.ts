import { BaseComponent } from '../../core/BaseComponent.ts';

/** Something to look at by itself: the root of its prefab carries this. */
export class TestCaseBase extends BaseComponent {
  static override readonly type: string = 'test.TestCaseBase';

  /** Comes before the case is in the scene. */
  onSetup(): void {}
  /** Comes right after; nobody waits for it. */
  onExecute(): void {}
}
