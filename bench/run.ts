/** `npm run bench [-- FIGURE...]` prints one line of JSON for each figure. */
export type Measure = () => Promise<{ value: number; unit: string }>;

/** loaded one by one, so that a figure can be taken while another one is broken */
const figures: Record<string, () => Promise<Measure>> = {
  'engine-frame': async () => (await import('./engineFrame.ts')).engineFrame,
  'board-frame': async () => (await import('./boardFrame.ts')).boardFrame,
  'estate-frame': async () => (await import('./estateFrame.ts')).estateFrame,
  'popup-open': async () => (await import('./popupOpen.ts')).popupOpen,
  'graphics-memory': async () => (await import('./graphicsMemory.ts')).graphicsMemory,
  'first-load': async () => (await import('./firstLoad.ts')).firstLoad,
  // for a new player, whose game begins with the film
  'time-to-game': async () => (await import('./timeToGame.ts')).timeToGame('new', false),
  'time-to-game-phone': async () => (await import('./timeToGame.ts')).timeToGame('new', true),
  // for one who comes back to the estate, with an empty cache and with a filled one
  'time-to-estate-phone': async () => (await import('./timeToGame.ts')).timeToGame('returning', true),
  'time-to-estate-phone-again': async () => (await import('./timeToGame.ts')).timeToGame('again', true),
  'table-decode': async () => (await import('./tableDecode.ts')).tableDecode,
  moves: async () => (await import('./moves.ts')).moves,
  pace: async () => (await import('./pace.ts')).pace,
};

const wanted = process.argv.slice(2);
for (const [figure, load] of Object.entries(figures))
  if (!wanted.length || wanted.includes(figure)) {
    try {
      const measure = await load();
      const { value, ...rest } = await measure();
      console.log(JSON.stringify({ figure, value: Number(value.toPrecision(3)), ...rest }));
    } catch (error) {
      console.error(figure, error);
      process.exitCode = 1;
    }
  }
process.exit();
