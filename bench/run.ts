/** `npm run bench [-- FIGURE...]` prints one line of JSON for each figure. */
export type Measure = () => Promise<{ value: number; unit: string }>;

/** loaded one by one, so that a figure can be taken while another one is broken */
const figures: Record<string, () => Promise<Measure>> = {
  'engine-frame': async () => (await import('./engineFrame.ts')).engineFrame,
  'board-frame': async () => (await import('./boardFrame.ts')).boardFrame,
  'estate-frame': async () => (await import('./estateFrame.ts')).estateFrame,
  'popup-open': async () => (await import('./popupOpen.ts')).popupOpen,
  'first-load': async () => (await import('./firstLoad.ts')).firstLoad,
  'time-to-game': async () => (await import('./timeToGame.ts')).timeToGame(false),
  'time-to-game-phone': async () => (await import('./timeToGame.ts')).timeToGame(true),
  'table-decode': async () => (await import('./tableDecode.ts')).tableDecode,
  moves: async () => (await import('./moves.ts')).moves,
  pace: async () => (await import('./pace.ts')).pace,
};

const wanted = process.argv.slice(2);
for (const [figure, load] of Object.entries(figures))
  if (!wanted.length || wanted.includes(figure)) {
    const measure = await load();
    const { value, ...rest } = await measure();
    console.log(JSON.stringify({ figure, value: Number(value.toPrecision(3)), ...rest }));
  }
process.exit();
