import { AudioName } from '../core/AudioName.ts';
import { BaseComponent } from '../core/BaseComponent.ts';
import { EVT } from '../core/EVT.ts';
import type { Payload } from '../core/Payloads.ts';
import { instances } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import type { Skeleton } from '../engine/motion/Skeleton.ts';
import type { Node } from '../engine/Node.ts';
import { SpineWrapper } from '../ui/animation/SpineWrapper.ts';

const IDLE = 'idle2';
const ASLEEP = 'sleep';
const GLAD = 'happy2';
const DEFAULT_SKIN = 1000;
const MIX = 0.25;
/** seconds of idling after which it falls asleep */
const TIRED = 60;

/** The mascot beside the order bar: it falls asleep, wakes at a touch and is glad with every guest. */
export class Dog extends BaseComponent {
  static override readonly type = 'Dog';
  dog!: Skeleton;
  /** what is bought flies to it */
  anchor: Node | null = null;
  private spine!: SpineWrapper;
  private idle = 0;

  /** none before the merge screen has loaded */
  static get instance(): Dog | undefined {
    return instances.get(Dog) as Dog | undefined;
  }

  protected onLoad(): void {
    instances.set(Dog, this);
    this.spine = new SpineWrapper('gou', this.dog);
    this.spine.setMixAll(MIX, GLAD, IDLE, ASLEEP);
    this.onEvent(EVT.ORDER_DOG_SPIN, this._changeDogState);
    this.onEvent(EVT.PET_SKIN_CHANGED, this._setDogSkin);
    this._setDogSkin();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    if (Dog.instance === this) instances.delete(Dog);
  }

  private _setDogSkin(): void {
    this.dog.setSkin(`skin_${services.petModule?.petDog.curSkinID ?? DEFAULT_SKIN}`);
  }

  override update(dt: number): void {
    if (!this.dog.node.active || this.dog.getCurrent() !== IDLE) return;
    this.idle += dt;
    if (this.idle < TIRED) return;
    this.spine.addAnimation(0, ASLEEP, true);
    this.idle = 0;
  }

  private _changeDogState([clip, loops, next, nextLoops]: Payload<EVT.ORDER_DOG_SPIN>): void {
    this.idle = 0;
    if (nextLoops === undefined) {
      if (this.dog.getCurrent() === ASLEEP) this.spine.setAnimation(0, clip, loops);
      return;
    }
    this.spine.setAnimation(0, clip, loops);
    if (clip === GLAD) services.eventMgr.emit(EVT.AUDIO_PLAY, AudioName.ORDER_DOG);
    if (next) this.spine.addAnimation(0, next, nextLoops);
  }
}
