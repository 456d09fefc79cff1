import { Component } from './Component.ts';
import type { Picture } from './Sprite.ts';

/** One of many small copies of a picture, placed in the space of their node. */
export interface Dot {
  x: number;
  y: number;
  scale: number;
  /** degrees counter-clockwise */
  angle: number;
  /** 0 to 1 */
  alpha: number;
  /** 0xrrggbb */
  color: number;
}

/** Draws many small copies of one picture, as particles and trails do. */
export abstract class Swarm extends Component {
  frame: Picture | null = null;
  /** whether overlapping copies shine brighter */
  glows = false;
  readonly dots: Dot[] = [];
}
