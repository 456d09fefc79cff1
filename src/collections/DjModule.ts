import { Singleton } from '../core/Singleton.ts';

/** The dance party. */
export class DjModule extends Singleton<DjModule>() {
  initialize(): void {}
}
