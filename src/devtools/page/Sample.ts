import type { Node } from '../../engine/Node.ts';

/** Fills a view that was just opened. It stands in a `*.sample.ts` beside the prefab, as the default or by a name. */
export type Sample = (root: Node) => void | Promise<void>;
