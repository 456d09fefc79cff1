import { services } from '../../core/services.ts';
import { DressSuitConfig } from '../../net/schema/gen/config.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';

const suits: readonly [name: TextPair, way: number][] = [
  [['庄园日常', 'Garden Days'], 0],
  [['浪漫摇滚', 'Rock Romance'], 4],
  [['风之魔女', 'Wind Witch'], 2],
  [['海浪低语', 'Sea Whisper'], 2],
  [['金牛座', 'Taurus'], 3],
  [['名流贵妇', 'Grande Dame'], 4],
  [['夏日假期', 'Summertime'], 4],
  [['花仙纪念日', 'Blossom Fairy'], 4],
  [['双子座', 'Gemini'], 3],
  [['灵感画师', 'The Artist'], 1],
  [['向日葵', 'Sunflower'], 5],
  [['欢迎派对', 'Welcome Party'], 6],
  [['丛林探险家', 'Explorer'], 2],
  [['舞池之星', 'Disco Star'], 7],
];
const words: TextPair = [
  '戴上耳机，整座舞池都听你的节拍。',
  'Put on the headphones, and the whole floor follows your beat.',
];

/** Lets the development page know all suits, of which the player owns some and wears the rock star's. */
export function sampleSuits(): void {
  const { roleDressModule } = services.moduleManager;
  roleDressModule.dressSuitConfigs = suits.map(([name, GetWay], ID) =>
    DressSuitConfig.fromPartial({ ID, Name: textOf(name), Desc: textOf(words), GetWay }),
  );
  Object.assign(roleDressModule, { curDressSuitID: 1, ownedDressSuitIDs: [0, 1, 4, 9] });
}
