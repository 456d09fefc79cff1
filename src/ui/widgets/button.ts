import type { NodeProps } from '../../engine/Node.ts';
import { make, node, type Part } from '../../engine/prefab.ts';
import { ButtonFixed } from '../buttons/ButtonFixed.ts';
import { colors } from './colors.ts';
import { picture, sliced } from './panel.ts';
import type { Look } from './text.ts';

/** Each with the colour of the line around its caption. What isn't open yet has the colour of sand. */
const lines = {
  green: 0x2c6d14,
  blue: 0x17579a,
  orange: 0xa8520b,
  purple: 0x542692,
  red: 0x95222f,
  sand: 0x8a6c48,
} as const;
export type ButtonColor = keyof typeof lines;

/** widths and heights */
export const buttonSize = { small: [180, 80], medium: [250, 100], large: [340, 112] } as const;

export interface ButtonProps extends NodeProps {
  color: ButtonColor;
  size: readonly [width: number, height: number];
}

export const captionLook = (color: ButtonColor, fontSize = 34): Look => ({
  fontSize,
  color: colors.white,
  outline: lines[color],
  overflow: 'shrink',
});

/** @param caption such as text(KEY, captionLook('green')) */
export function button(
  name: string,
  { color, ...props }: ButtonProps,
  caption: Part | readonly Part[],
  others: readonly Part[] = [],
): ButtonFixed {
  const [width, height] = props.size;
  const made = make(ButtonFixed);
  const sides = Math.min(68, width * 0.27);
  node(name, props, [
    made,
    sliced(`ui/button_${color}`),
    node('caption', { y: 5, size: [width - sides, height - 34] }, caption),
    ...others,
  ]);
  return made;
}

/** panel() puts it into its corner. */
export function closeButton(): ButtonFixed {
  const made = make(ButtonFixed);
  node('close', {}, [made, picture('ui/close')]);
  return made;
}
