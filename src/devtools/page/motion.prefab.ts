/*
 * Lays out a view in which motion can be compared: a grid with one cell per clip, and below it a
 * figure, a burst of stars and a flying coin with a trail. The parts that need steering are made
 * first, since the same instances go to AllMotion and into the tree. AllMotion then restarts the
 * clips and links the figure's landing to the stars.
 */
import type { FrameName } from '../../engine/frames.gen.ts';
import { Label } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Clip } from '../../engine/motion/Clip.ts';
import * as clips from '../../engine/motion/clips.ts';
import { burst, glitter, Particles } from '../../engine/motion/Particles.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { Trail } from '../../engine/motion/Trail.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { AllMotion } from './AllMotion.ts';

/**
 * The order here is the order in the grid, row by row from the top left. Another clip needs only
 * another entry, though a sixth row would come down to y = -360, close to the figure.
 */
const shown: readonly Clip[] = [
  clips.pop(),
  clips.vanish(),
  clips.fadeIn(),
  clips.fadeOut(),
  clips.slideIn('left', 0.35, 60),
  clips.slideOut('right', 0.25, 60),
  clips.rise(),
  clips.press(),
  clips.beat(),
  clips.shake(),
  clips.jump(),
  clips.tint(0xffffff, 0x6080ff, 0.6),
  clips.breathe(),
  clips.pulse(),
  clips.float(),
  clips.sway(),
  clips.spin(),
  clips.glow(),
  clips.curtainOut(0.45, 60),
  clips.curtainIn(0.45, 60),
];

const picture = (name: string, frame: FrameName, size: number, place: { x?: number; y?: number } = {}) =>
  node(name, { ...place, size: [size, size] }, [make(Sprite, { frame })]);

const figure: SkeletonData = {
  // The names given here are the ones by which clips.on finds its part, so they must change
  // together.
  parts: () => [picture('shadow', 'effect/glow', 150, { y: -70 }), picture('body', 'thing/12-10', 150)],
  animations: {
    idle: clips.together(clips.on('body', clips.breathe(1.2)), clips.on('shadow', clips.glow(1.2))),
    happy: clips.withEvent(clips.on('body', clips.jump(0.6, 90)), { at: 0.85, emit: 'landed' }),
  },
};

/** Every kind of motion at a glance: what the makers of clips are called, a figure, particles and a trail. */
export default prefab(() => {
  // It must not loop: AllMotion waits for the animation to complete before it lets the figure
  // jump.
  const skeleton = make(Skeleton, { data: figure, animation: 'idle', loop: false });
  // Stays still on load, as the first burst belongs to the figure's first landing.
  const stars = make(Particles, {
    data: burst({ colors: [0xffc93c, 0xff8fb8, 0xffffff] }),
    frame: 'effect/spark',
    playOnLoad: false,
  });
  // The trail, the glitter and the coin share this node, so a single tween in AllMotion moves them
  // all.
  const flying = node('flying', { x: 40, y: -560 }, [
    make(Trail, { frame: 'effect/glow', color: 0xffb21f, scale: 1.1, seconds: 0.4 }),
    node('glitter', {}, [make(Particles, { data: glitter({ colors: [0xffc21f] }), frame: 'effect/spark' })]),
    picture('coin', 'icon/gold', 80),
  ]);
  // Cells stand four to a row, centred on x = 0. The sixth clip has i = 5, so column 1 and row 1:
  // x = (1 - 1.5) * 175 = -87.5 and y = 540 - 180 = 360. Each clip is registered under its own
  // name, which also labels its cell.
  return node('motion', {}, [
    make(AllMotion, { figure: skeleton, stars, flying }),
    node('panel', { size: [780, 1380] }, [make(Sprite, { frame: 'ui/panel', kind: 'sliced' })]),
    ...shown.map((clip, i) =>
      node(clip.name, { x: ((i % 4) - 1.5) * 175, y: 540 - Math.floor(i / 4) * 180 }, [
        node('thing', { size: [90, 90] }, [
          make(Sprite, { frame: 'thing/1-9' }),
          make(Animation, { clips: { [clip.name]: clip } }),
        ]),
        node('name', { y: -75 }, [make(Label, { text: clip.name, fontSize: 24, color: 0x7a4a26 })]),
      ]),
    ),
    node('figure', { x: -200, y: -500 }, [skeleton]),
    node('stars', { x: -200, y: -540 }, [stars]),
    flying,
  ]);
});
