import { BaseComponent } from '../../core/BaseComponent.ts';
import { assets } from '../../engine/assets/assets.ts';
import { tween } from '../../engine/motion/Tween.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Touch } from '../../engine/Touch.ts';
import { E_SCENE } from './E_SCENE.ts';

const DELAY = 5;
const SHOWN = 7;
const FADE = 0.7;
const PICTURES = { pic1: 0, pic2: 1.6, pic3: 3.2 };

/** Shows three pictures in turn while the board's scene loads; of an earlier flow. */
export class Splash extends BaseComponent {
  static override readonly type = 'Splash';

  protected onLoad(): void {
    Touch.current.on('press', () => this.logger.debug('mouse down!'), this);
    const delay = this.waitSeconds(DELAY).then(() => this.logger.debug('Delay completed!'));
    const load = assets
      .preloadScene(E_SCENE.Merge)
      .then(() => this.logger.debug(`Preload Scene [${E_SCENE.Merge}] completed!`));
    Promise.all([delay, load])
      .then(() => assets.openScene(E_SCENE.Loading))
      .catch((error) => this.logger.error(error));
  }
  protected override onDestroy(): void {
    super.onDestroy();
    Touch.current.offAll(this);
  }

  override start(): void {
    for (const [name, after] of Object.entries(PICTURES)) this.flash(name, after);
    this.goOn().catch((error) => this.logger.error(error));
  }
  private async goOn(): Promise<void> {
    await this.waitSeconds(SHOWN);
    if (this.isValid) await assets.openScene(E_SCENE.Merge);
  }
  private flash(name: string, after: number): void {
    const picture = this.node.find(name)?.getComponent(Sprite);
    if (!picture) return;
    const light = { value: 0 };
    const show = () => {
      picture.alpha = 255 * light.value;
      picture.color = Math.round(255 * light.value) * 0x010101;
    };
    show();
    tween(light)
      .delay(after)
      .to(FADE, { value: 1 }, { easing: 'quintOut', onUpdate: show })
      .to(FADE, { value: 0 }, { easing: 'quintIn', onUpdate: show })
      .start();
  }
}
