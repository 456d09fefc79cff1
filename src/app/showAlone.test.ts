import { expect, test } from 'vitest';
import { holdings } from '../core/testing/leftovers.ts';
import { Label } from '../engine/Label.ts';
import { i18n } from '../ui/i18n/i18n.ts';
import { views } from './assetLists.ts';
import { samplesOf, showAlone } from './showAlone.ts';
import { barePrices } from './testing/barePrices.ts';
import { startGame } from './testing/startGame.ts';
import { unknownPictures } from './testing/unknownPictures.ts';

/** without scenes, which go on by themselves, and what only developers see */
const ids = Object.keys(views).filter((id) => !/^(app|devtools)\/|^board\/things\/states$/.test(id));

/** values that weren't there, and places that weren't filled */
const BROKEN = /undefined|NaN|\[object|\{\d\}/;

test.each(ids)('%s opens with each of its samples in both languages', async (id) => {
  for (const sample of Object.keys(await samplesOf(id)))
    for (const language of ['zh', 'en']) {
      const { world } = await startGame();
      i18n.init(language);
      const openAndClose = async () => {
        const shown = await world.finish(showAlone(id, sample), Infinity);
        await world.pass(0.5);
        const texts = shown.findComponents(Label).map(({ text }) => text);
        expect(texts.filter((text) => BROKEN.test(text))).toEqual([]);
        expect(unknownPictures(id, shown)).toEqual([]);
        expect(barePrices(shown)).toEqual([]);
        shown.destroy();
        await world.pass(3);
      };
      await openAndClose();
      const { timers, ...first } = holdings(world); // requests that are under way have timers too
      await openAndClose();
      expect(holdings(world)).toMatchObject(first);
      expect(world.errors, `${sample} in ${language}`).toEqual([]);
    }
});
