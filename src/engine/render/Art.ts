import type { Container } from 'pixi.js';

/** What draws one component. */
export interface Art {
  /** its pixi object; another one after some changes */
  readonly container: Container;
  /** Takes over what has changed since the last frame. */
  update(): void;
}
