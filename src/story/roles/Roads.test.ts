import { expect, test } from 'vitest';
import { stages } from '../../estate/stages.gen.ts';
import { distance, Roads } from './Roads.ts';

/** between two points of a road, or from a road to a place beside it */
const LONGEST_STEP = 350;

test.each([1, 2, 3])('on stage %i roads lead from every place to every other', (stage) => {
  const { height, units, width } = stages[stage - 1]!;
  const roads = new Roads(stage);
  const places = Object.values(units).map(({ at: [x, y] }) => ({ x: x! - width / 2, y: height / 2 - y! }));
  for (const from of places)
    for (const to of places) {
      const way = [from, ...roads.way(from, to)];
      expect(way.at(-1)).toBe(to);
      expect(Math.max(...way.slice(1).map((point, i) => distance(point, way[i]!)))).toBeLessThan(LONGEST_STEP);
    }
});
