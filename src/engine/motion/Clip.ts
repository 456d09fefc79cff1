import type { ComponentKey } from '../Component.ts';
import type { Easing, EasingName } from './easing.ts';

/** A value at a share of the clip's length, and how the way there from the key before is eased. */
export type Key = readonly [at: number, value: number, easing?: Easing | EasingName];

/**
 * Moves one property of a part. Places and angles are added to where the part rests, scales and opacity are multiplied
 * with it, so that one clip serves every node; all others are set.
 */
export interface Track {
  /** names from the animated node down to the part; the node itself if not given */
  readonly path?: string;
  /** the part's component that has the property; the node itself if not given */
  readonly component?: ComponentKey;
  readonly property: string;
  readonly keys: readonly Key[];
}

/** Something that happens at a share of the clip's length: the node sends an event, or its components are called. */
export interface ClipEvent {
  readonly at: number;
  /** the type of an event that bubbles up from the node */
  readonly emit?: string;
  /** the method that is called on each component of the node that has it */
  readonly call?: string;
  /** the event's detail or the method's argument */
  readonly detail?: unknown;
}

/** Motion over time, as plain data that many nodes share. */
export interface Clip {
  readonly name: string;
  /** seconds of one round */
  readonly length: number;
  /** how many rounds it takes when nobody says otherwise */
  readonly times: number;
  readonly tracks: readonly Track[];
  readonly events: readonly ClipEvent[];
}
