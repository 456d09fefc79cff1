import { Animation } from '../../engine/motion/Animation.ts';
import type { Clip, Key } from '../../engine/motion/Clip.ts';
import { clip, endless, on } from '../../engine/motion/clips.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, type Prefab, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Roles } from '../../estate/stage/Roles.ts';
import { figureParts } from '../../ui/figure.ts';
import { portraits } from '../../ui/people.gen.ts';
import { TachieRoleCtrl } from './TachieRoleCtrl.ts';

/** how large and how bright somebody is who listens */
const SMALL = 0.92;
const DIM = 0x999999;
const BRIGHT = 0xffffff;

type Moves = Readonly<Record<string, readonly Key[]>>;
const look = (name: string, length: number, moves: Moves, light: readonly Key[]): { name: string; clip: Clip } => {
  const moved = on('wrapper', clip(name, length, moves));
  return {
    name,
    clip: { ...moved, tracks: [...moved.tracks, { component: 'Sprite', property: 'color', keys: light }] },
  };
};
const coming = (scale: number): Moves => ({
  y: [
    [0, -90],
    [1, 0, 'backOut'],
  ],
  opacity: [
    [0, 0],
    [0.5, 1],
  ],
  scale: [[0, scale]],
});
const animationClips = [
  look('tachie_speaker_appear', 0.35, coming(1), [[0, BRIGHT]]),
  look('tachie_listener_appear', 0.35, coming(SMALL), [[0, DIM]]),
  look(
    'tachie_listener_active',
    0.25,
    {
      scale: [
        [0, SMALL],
        [1, 1, 'backOut'],
      ],
    },
    [
      [0, DIM],
      [0.6, BRIGHT],
    ],
  ),
  look(
    'tachie_speaker_deactive',
    0.2,
    {
      scale: [
        [0, 1],
        [1, SMALL, 'quadOut'],
      ],
    },
    [
      [0, BRIGHT],
      [1, DIM],
    ],
  ),
];
const breath = endless(
  clip('breath', 3.2, {
    scaleY: [
      [0, 1],
      [0.5, 1.012, 'sineInOut'],
      [1, 1, 'sineInOut'],
    ],
  }),
);

/** A portrait with all its faces, each by its name; it stands on its lowest edge. */
export function portrait(name: string, faces: readonly Node[]): Node {
  const frames = faces.map((frameNode) => ({ frameId: frameNode.name, frameNode }));
  const wrapper = node('wrapper', {}, [make(Animation, { clips: { breath }, playOnLoad: true }), ...faces]);
  return node(name, {}, [make(TachieRoleCtrl, { wrapper, frames, animationClips }), wrapper]);
}
const facesOf = (who: keyof typeof portraits, nameOf = (look: string) => look): Node[] => {
  const { bust, looks } = portraits[who];
  const [width, height] = bust.size!;
  const anchor = bust.anchor![1]!;
  return Object.entries(looks).map(([look, face]) =>
    node(nameOf(look), { y: height! * anchor, size: [width!, height!], anchor: [0.5, anchor], active: false }, [
      make(Sprite, { frame: bust.picture! }),
      ...figureParts(face),
    ]),
  );
};
/** Granny doesn't walk about and has no role of her own: in a talk she takes the dog's place, as more of his faces. */
export const grannyFace = (look: string): string => `granny_${look}`;

export const portraitsOfRoles = [
  { role: Roles.Girl, prefab: prefab(() => portrait('girl', facesOf('girl'))) },
  { role: Roles.Boy, prefab: prefab(() => portrait('boy', facesOf('boy'))) },
  { role: Roles.Dog, prefab: prefab(() => portrait('dog', [...facesOf('dog'), ...facesOf('granny', grannyFace)])) },
];
export const portraitOf = (wanted: Roles): Prefab => portraitsOfRoles.find(({ role }) => role === wanted)!.prefab;
