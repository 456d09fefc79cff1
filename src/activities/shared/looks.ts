import '../../engine/frames/activities.gen.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { Label } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { breathe } from '../../engine/motion/clips.ts';
import type { Node, NodeProps } from '../../engine/Node.ts';
import { make, node, type Part } from '../../engine/prefab.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { clouds } from '../../ui/widgets/outdoors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { type Look, label, text } from '../../ui/widgets/text.ts';
import { colours } from './colours.gen.ts';

// Every activity has one hue, an emblem and a scenery; nothing else tells its views from those of the others.

type Activity = keyof typeof colours;
type LookWith<Part extends string> = {
  [L in Activity]: `activity/${L}${Part}` extends FrameName ? L : never;
}[Activity];
/** one that has popups, and one that has a board as well */
export type ActivityLook = LookWith<''> & LookWith<'-head'>;
export type BoardLook = LookWith<'-near'>;
type Parts = readonly Part[];

/** the whole scenery, whose horizon is where its two pictures meet */
const [WIDE, FAR, NEAR] = [1000, 600, 1500];

/**
 * What lies behind an activity's board, and its mirror images at both sides for wide screens. On a tall phone, where the
 * board stands low, one sees what is at the horizon.
 */
export function scenery(look: BoardLook): Node {
  const part = (name: string, x: number, scaleX: number) =>
    Object.assign(
      node(name, { x }, [
        node('far', { y: FAR / 2, size: [WIDE, FAR] }, [picture(`activity/${look}-far`)]),
        node('near', { y: 1 - NEAR / 2, size: [WIDE, NEAR] }, [picture(`activity/${look}-near`)]),
      ]),
      { scaleX },
    );
  return node('background', {}, [
    node('scenery', { y: 350 }, [part('left', 1 - WIDE, -1), part('middle', 0, 1), part('right', WIDE - 1, -1)]),
    ...(look === 'makeup' ? [] : [clouds(740)]), // a dressing room has no sky
  ]);
}

/** What carries texts and bars of an activity over its board. */
export const band = (look: LookWith<'-band'>) => sliced(`activity/${look}-band`);

/** a text's key, what it says in Chinese and English, or a label in its look that is written later */
type Title = TextKey | readonly [chinese: string, english: string] | Label;

type TitleLook = LookWith<'-title'>;
/** how a title is written */
export const written = (look: TitleLook): Look => ({
  fontSize: 46,
  color: colors.white,
  outline: colours[look].ink,
  overflow: 'shrink',
});

function titleLabel(look: TitleLook, title: Title): Label {
  if (title instanceof Label) return title;
  return typeof title === 'string' ? text(title, written(look)) : label(textOf(title), written(look));
}

/** A title that stands by itself, or on the edge of a panel. */
export function activityTitle(look: TitleLook, title: Title, { size, ...props }: NodeProps & { size: Size }) {
  return node('title_back', { ...props, size: [size[0], 112] }, [
    sliced(`activity/${look}-title`),
    node('title', { y: 6, size: [size[0] - 96, 62] }, titleLabel(look, title)),
  ]);
}

type Size = readonly [width: number, height: number];
interface PanelProps {
  look: ActivityLook;
  size: Size;
  title: Title;
  closeBtn: ButtonFixed;
  /** stands in the emblem's place */
  figure?: Node;
}
/** the panel's rim, and the share of the scenery's width that its height is */
const [RIM, FLAT] = [24, 0.5];

/** The body of an activity's popup: its scenery with the emblem at the top, and below that paper for the rest. */
export function activityPanel({ look, size, title, closeBtn, figure }: PanelProps, parts: Parts = []): Node {
  const [width, height] = size;
  const top = height / 2;
  const headWidth = width - 2 * RIM;
  const head = headWidth * FLAT;
  Object.assign(closeBtn.node, { x: width / 2 - 34, y: top - 34 });
  return node('panel', { size }, [
    sliced('ui/panel'),
    make(BlockInput),
    node('head', { y: top - RIM - head / 2 + 2, size: [headWidth, head] }, [picture(`activity/${look}-head`)]),
    node('emblem', { y: top - RIM - head / 2 + 26, size: [320, 300] }, [
      ...(figure
        ? [figure]
        : [picture(`activity/${look}`), make(Animation, { clips: { breathe: breathe(3) }, playOnLoad: true })]),
    ]),
    activityTitle(look, title, { y: top - RIM - head, size: [Math.min(560, width - 120), 112] }),
    ...parts,
    closeBtn.node,
  ]);
}
