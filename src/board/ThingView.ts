import type { Flight } from './actions/flights.ts';
import type { Thing } from './Thing.ts';

/** What just happened to a thing, for its view to show. */
export type ThingEvent =
  /** it turned into another kind */
  | 'turned'
  /** it answers a tap, also where it can't do more */
  | 'tapped'
  /** it can't do what a touch asked for */
  | 'refused'
  | 'produced'
  /** a greyed thing, a bubble or a cool-down was opened */
  | 'opened'
  /** its picture appears: a box or a bag opened, or it was bought back */
  | 'appeared'
  | 'charged'
  /** a clock took time off */
  | 'clocked'
  | 'box opened'
  | 'bubble burst';

/** What a dragged tool shows on the things that it can act on; the third is for the one under the finger. */
export type ToolMark = '3jiandao' | '5jiakucun' | '5jiakucun2' | 'watch';

/** Where a used tool's picture flies; the special jigsaw piece shows what it became on the way. */
export type FlyTarget = 'bag' | 'power' | 'jigsaw' | 'joker';

/** What a thing tells the view that shows it. All else the view reads from the thing. */
export interface ThingView {
  /** another kind or status */
  _updateDisp(): void;
  /** other contents, timers or speed-up links */
  thingUIActive(): void;
  /** another cell */
  setEff(): void;
  /** how many order elements count the thing */
  _setOrderDisp(count: number): void;
  show(event: ThingEvent): void;
  mark(mark: ToolMark | null): void;
  /** A dragged tool can't act on the thing: it is dimmed until the drag ends. */
  playSplitThingEff(): void;
  recoverSplitThingEff(): void;
  /** The thing is on its way to its cell, from now until `land`. */
  fly(flight: Flight): void;
  land(): void;
  /** The thing went into the bag, out of sight. */
  hide(): void;
  /** A speed-up item served the thing; its effect begins after some milliseconds. */
  reduceProduceThingCD(delay: number): void;
  /** The thing was used: its picture flies to where its effect comes, and the view goes back to the pool. */
  flyAway(to: FlyTarget, pieceId?: number): Promise<void>;
  /** The thing is gone: the view plays its end and goes back to the pool. */
  endThing(): void;
  /** What a sold consumable held flies to its counter. */
  addProperty(): void;
}

/** Makes the views of things. */
export interface ThingPool {
  /** gives a thing a view, which sets itself as the thing's `ctrl` */
  bind(thing: Thing): void;
}
