import { AnnounceType } from '../../../src/net/schema/configEnums.ts';
import type { Rows } from '../Rows.ts';

const { AnnounceTypeActBoard, AnnounceTypeActTreasure, AnnounceTypeActMakeUp, AnnounceTypeBingo } = AnnounceType;

/** The events in the order in which they announce themselves, while they run: for players with tags, and without. */
export const Announce: Rows<'Announce'> = [30001, 50001].map((Tag) => ({
  Tag,
  Prior: [AnnounceTypeActBoard, AnnounceTypeActTreasure, AnnounceTypeActMakeUp, AnnounceTypeBingo],
}));
