import { Singleton } from '../core/Singleton.ts';

/** The dance party. */
export class DjModule extends Singleton<DjModule>() {
  /** its scene, once that has loaded */
  view: { prepare(): Promise<void> } | null = null;

  initialize(): void {}
}
