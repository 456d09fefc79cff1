import type { Label } from '../../engine/Label.ts';
import type { NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Button } from '../../engine/ui/Button.ts';
import { EditBox } from '../../engine/ui/EditBox.ts';
import { colors } from './colors.ts';
import { inset } from './panel.ts';
import { label } from './text.ts';

interface FieldProps extends NodeProps {
  size: readonly [width: number, height: number];
  fontSize: number;
  maxLength?: number;
}

/** A sunken field to type into. @param hint what it shows while it's empty */
export function textField(name: string, { fontSize, maxLength = 40, ...props }: FieldProps, hint: Label): EditBox {
  const inside = [props.size[0] - 40, props.size[1] - 24] as const;
  const typed = label('', { fontSize, color: colors.brown, overflow: 'shrink' });
  const made = make(EditBox, { label: typed, placeholder: hint, maxLength });
  inset(name, props, [
    make(Button, { pressedScale: 1 }),
    made,
    node('text', { size: inside }, typed),
    node('hint', { size: inside }, hint),
  ]);
  return made;
}
