import { Singleton } from '../core/Singleton.ts';

/** Brings the estate's pictures as the camera needs them. */
export class EstateTextureLoader extends Singleton<EstateTextureLoader>() {
  async waitHighPriorityDone(): Promise<void> {}
}
