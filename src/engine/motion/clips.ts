import type { Clip, ClipEvent, Key, Track } from './Clip.ts';

type Keys = readonly Key[];

/**
 * A clip from the keys of each property. It sends "appear_scale_complete" at the end of each round, since views wait
 * for that of any clip that brings something in.
 */
export function clip(name: string, length: number, moves: Readonly<Record<string, Keys>>): Clip {
  const tracks = Object.entries(moves).map(([property, keys]): Track => ({ property, keys }));
  return { name, length, times: 1, tracks, events: [{ at: 1, emit: 'appear_scale_complete' }] };
}
/** A clip of parts below the node, each with the keys of its own properties. */
export function movingParts(
  name: string,
  length: number,
  parts: Readonly<Record<string, Readonly<Record<string, Keys>>>>,
): Clip {
  const tracks = Object.entries(parts).flatMap(([path, moves]) => on(path, clip(name, length, moves)).tracks);
  return { ...clip(name, length, {}), tracks };
}
/** The keys of a property that stays as it is. */
export const always = (value: number): Keys => [[0, value]];

// ---- changes to a clip

/** The same clip with a further event. */
export const withEvent = (of: Clip, event: ClipEvent): Clip => ({ ...of, events: [...of.events, event] });
/** The same clip over and over. */
export const endless = (of: Clip): Clip => ({ ...of, times: Number.POSITIVE_INFINITY });
/** The same clip on a part below the node. */
export const on = (path: string, of: Clip): Clip => ({
  ...of,
  tracks: of.tracks.map((track) => ({ ...track, path: track.path ? `${path}/${track.path}` : path })),
});
/** Several clips at once, one at least; the first gives name, length and events. */
export const together = (...clips: readonly Clip[]): Clip => ({
  ...clips[0]!,
  tracks: clips.flatMap(({ tracks }) => tracks),
});

// ---- coming and going

/** Grows from nothing, a little too far, and settles. */
export const pop = (length = 0.3): Clip =>
  clip('pop', length, {
    scale: [
      [0, 0.3],
      [0.6, 1.1, 'quadOut'],
      [1, 1],
    ],
    opacity: [
      [0, 0],
      [0.35, 1, 'linear'],
    ],
  });
/** Swells a little and shrinks to nothing. */
export const vanish = (length = 0.25): Clip =>
  clip('vanish', length, {
    scale: [
      [0, 1],
      [0.3, 1.1, 'quadOut'],
      [1, 0, 'quadIn'],
    ],
    opacity: [
      [0.5, 1],
      [1, 0, 'linear'],
    ],
  });
export const fadeIn = (length = 0.3): Clip =>
  clip('fadeIn', length, {
    opacity: [
      [0, 0],
      [1, 1],
    ],
  });
export const fadeOut = (length = 0.3): Clip =>
  clip('fadeOut', length, {
    opacity: [
      [0, 1],
      [1, 0],
    ],
  });

type Side = 'left' | 'right' | 'top' | 'bottom';
const SIDES: Readonly<Record<Side, readonly [property: 'x' | 'y', sign: number]>> = {
  left: ['x', -1],
  right: ['x', 1],
  top: ['y', 1],
  bottom: ['y', -1],
};
/** Comes in from so many units beyond its place. */
export const slideIn = (side: Side, length = 0.35, distance = 400): Clip => {
  const [property, sign] = SIDES[side];
  return clip('slideIn', length, {
    [property]: [
      [0, sign * distance],
      [1, 0, 'backOut'],
    ],
    opacity: [
      [0, 0],
      [0.4, 1],
    ],
  });
};
export const slideOut = (side: Side, length = 0.25, distance = 400): Clip => {
  const [property, sign] = SIDES[side];
  return clip('slideOut', length, {
    [property]: [
      [0, 0],
      [1, sign * distance, 'quadIn'],
    ],
    opacity: [
      [0.6, 1],
      [1, 0],
    ],
  });
};
/** Rises and fades, as a number that was gained. */
export const rise = (length = 0.9, distance = 90): Clip =>
  clip('rise', length, {
    y: [
      [0, 0],
      [1, distance, 'quadOut'],
    ],
    scale: [
      [0, 0.6],
      [0.2, 1.1],
      [0.35, 1],
    ],
    opacity: [
      [0, 0],
      [0.12, 1],
      [0.65, 1],
      [1, 0],
    ],
  });

/** Covers the screen from above; calls `outEnd` when it is closed. */
export const curtainOut = (length = 0.45, height = 2200): Clip =>
  withEvent(
    clip('curtainOut', length, {
      y: [
        [0, height],
        [0.85, 0, 'quadIn'],
        [0.92, height * 0.008, 'quadOut'],
        [1, 0, 'quadIn'],
      ],
    }),
    { at: 1, call: 'outEnd' },
  );
/** Uncovers the screen; calls `inEnd` when it is open. */
export const curtainIn = (length = 0.45, height = 2200): Clip =>
  withEvent(
    clip('curtainIn', length, {
      y: [
        [0, 0],
        [1, height, 'cubicIn'],
      ],
    }),
    { at: 1, call: 'inEnd' },
  );

// ---- on the spot

/** Gives way under a finger and springs back. */
export const press = (length = 0.25): Clip =>
  clip('press', length, {
    scaleX: [
      [0, 1],
      [0.25, 1.08],
      [0.6, 0.96],
      [1, 1],
    ],
    scaleY: [
      [0, 1],
      [0.25, 0.9],
      [0.6, 1.05],
      [1, 1],
    ],
  });
/** Swells once, as something that just grew or was counted up. */
export const beat = (length = 0.35, size = 1.2): Clip =>
  clip('beat', length, {
    scale: [
      [0, 1],
      [0.35, size, 'quadOut'],
      [0.75, 0.97],
      [1, 1],
    ],
  });
export const shake = (length = 0.5, degrees = 10): Clip =>
  clip('shake', length, {
    angle: [
      [0, 0],
      [0.15, degrees],
      [0.4, -degrees * 0.8],
      [0.6, degrees * 0.5],
      [0.8, -degrees * 0.25],
      [1, 0],
    ],
  });
/** Jumps up and lands softly. */
export const jump = (length = 0.5, height = 40): Clip =>
  clip('jump', length, {
    y: [
      [0.1, 0],
      [0.5, height, 'quadOut'],
      [0.85, 0, 'quadIn'],
    ],
    scaleY: [
      [0, 1],
      [0.1, 0.88],
      [0.3, 1.06],
      [0.85, 1],
      [0.92, 0.92],
      [1, 1],
    ],
  });
export const still = (length = 0.1): Clip => clip('still', length, {});
/** Goes to a colour, 0xrrggbb, from another one. */
export const tint = (from: number, to: number, length = 0.2): Clip => ({
  ...clip('tint', length, {}),
  tracks: [
    {
      component: 'Sprite',
      property: 'color',
      keys: [
        [0, from],
        [1, to],
      ],
    },
  ],
});

// ---- without end

/** Swells and sinks slowly, as something alive. */
export const breathe = (length = 2, size = 1.04): Clip =>
  endless(
    clip('breathe', length, {
      scaleX: [
        [0, 1],
        [0.5, 2 - size],
        [1, 1],
      ],
      scaleY: [
        [0, 1],
        [0.5, size],
        [1, 1],
      ],
    }),
  );
/** Swells and sinks evenly, to be noticed. */
export const pulse = (length = 1, size = 1.1): Clip =>
  endless(
    clip('pulse', length, {
      scale: [
        [0, 1],
        [0.5, size],
        [1, 1],
      ],
    }),
  );
export const float = (length = 2.4, height = 8): Clip =>
  endless(
    clip('float', length, {
      y: [
        [0, 0],
        [0.5, height],
        [1, 0],
      ],
    }),
  );
export const sway = (length = 2, degrees = 4): Clip =>
  endless(
    clip('sway', length, {
      angle: [
        [0, 0],
        [0.25, degrees],
        [0.75, -degrees],
        [1, 0],
      ],
    }),
  );
/** Turns clockwise. */
export const spin = (length = 4): Clip =>
  endless(
    clip('spin', length, {
      angle: [
        [0, 0],
        [1, -360, 'linear'],
      ],
    }),
  );
/** Shines and dims. */
export const glow = (length = 1.2, least = 0.45): Clip =>
  endless(
    clip('glow', length, {
      opacity: [
        [0, 1],
        [0.5, least],
        [1, 1],
      ],
    }),
  );
