import { Component } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import { SpriteShadow } from '../../ui/pictures/SpriteShadow.ts';

type Range = readonly [from: number, to: number];
/** What changes from one value to the other and back, as the drawings tell it: y downwards, angles clockwise. */
export interface Moves {
  readonly seconds: number;
  /** begins anew instead of turning back */
  readonly loop?: boolean;
  /** looks where it goes */
  readonly turns?: boolean;
  /** seconds between two rounds */
  readonly pause?: number;
  /** a point of the picture; 0, 0 is its upper left */
  readonly about?: Range;
  readonly x?: Range;
  readonly y?: Range;
  readonly scale?: Range;
  readonly scaleX?: Range;
  readonly scaleY?: Range;
  readonly angle?: Range;
  readonly alpha?: Range;
}
/** the share of a round in which what fades comes up again */
const DAWN = 0.12;

/** Moves the picture of its node without end, as smoke, water, flags and small animals do. */
export class Motion extends Component {
  static override readonly type = 'estate.Motion';
  moves: Moves = { seconds: 1 };
  /** the seconds that have passed; neighbours begin at different ones */
  time = 0;
  private shadow: SpriteShadow | null = null;
  private placed: Node | null = null;
  private restX = 0;
  private restY = 0;

  protected onLoad(): void {
    this.shadow = this.node.getComponent(SpriteShadow);
  }
  override update(dt: number): void {
    this.time += dt;
    const { picture } = this.shadow!;
    if (!picture?.enabled) return;
    const { node } = picture;
    const { moves } = this;
    if (node !== this.placed) this.place(node, moves);
    const { seconds, loop, pause = 0 } = moves;
    const round = Math.min(1, (this.time % (seconds + pause)) / seconds);
    const share = loop ? round : 0.5 - Math.cos(round * 2 * Math.PI) / 2;
    const at = ([from, to]: Range) => from + (to - from) * share;
    if (moves.x) node.x = this.restX + at(moves.x);
    if (moves.y) node.y = this.restY - at(moves.y);
    if (moves.scale) node.scale = at(moves.scale);
    if (moves.scaleX) node.scaleX = at(moves.scaleX);
    if (moves.scaleY) node.scaleY = at(moves.scaleY);
    if (moves.angle) node.angle = -at(moves.angle);
    if (moves.alpha) node.opacity = 255 * at(moves.alpha) * Math.min(1, round / DAWN);
    if (moves.turns) node.scaleX = round < 0.5 ? 1 : -1;
  }
  private place(node: Node, { about }: Moves): void {
    if (about) node.setAnchorPointKeepInPlace(about[0], 1 - about[1]);
    this.placed = node;
    this.restX = node.x;
    this.restY = node.y;
  }
}
