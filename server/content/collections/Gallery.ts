/*
 * Makes one row per gallery group, turning its star count into a reward and its id into a text
 * key.
 */
import type { Rows } from '../Rows.ts';
import { galleryGroups, starReward } from './galleryGroups.ts';

export const Gallery: Rows<'Gallery'> = galleryGroups.map(({ board, categories, icon, id, stars }) => ({
  ID: id,
  BoardID: board,
  Name: `gallery.${id}`,
  IconID: icon,
  CollectReward: starReward(stars),
  Category: categories,
}));
