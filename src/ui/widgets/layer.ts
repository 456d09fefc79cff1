import { make, node, type Part } from '../../engine/prefab.ts';
import { Widget } from '../../engine/ui/Widget.ts';

/** Keeps its node as large as the one around it. */
export const whole = () => make(Widget, { left: 0, right: 0, top: 0, bottom: 0 });
/** A node as large as the one around it. */
export const layer = (name: string, parts: readonly Part[] = []) => node(name, {}, [whole(), ...parts]);
