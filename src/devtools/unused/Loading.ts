import { BaseComponent } from '../../core/BaseComponent.ts';
import { assets } from '../../engine/assets/assets.ts';
import { E_SCENE } from './E_SCENE.ts';

/** Leads on to the board's scene; of an earlier flow. */
export class Loading extends BaseComponent {
  static override readonly type = 'Loading';

  override async start(): Promise<void> {
    try {
      await assets.preloadScene(E_SCENE.Merge);
      await this.waitSeconds(2);
      await assets.openScene(E_SCENE.Merge);
    } catch (error) {
      this.logger.error(error);
    }
  }
}
