import { services } from '../core/services.ts';
import { EstateUnitType } from '../net/schema/configEnums.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { EstateUnitConfig, NewChapterRewardConfig, SkinCollectionRewardConfig } from '../net/schema/gen/config.ts';
import { i18n } from '../ui/i18n/i18n.ts';
import { parseEstateChapterRewardConfig, parseEstateUnitCfg } from './data/tables.ts';
import { stages } from './stages.gen.ts';

type Text = readonly [zh: string, en: string];
const say = ([zh, en]: Text) => (i18n.language === 'zh' ? zh : en);

const CHAPTERS: readonly (readonly [stage: number, name: Text, text: Text])[] = [
  [1, ['老屋', 'The Old House'], ['整座庄园，只有一扇窗还醒着。', 'Only one window is still awake.']],
  [
    1,
    ['溪畔菜园', 'The Kitchen Garden'],
    ['一百位客人，一块饼干也没有。', 'A hundred guests, and not a single biscuit.'],
  ],
  [1, ['节日草坪', 'The Festive Meadow'], ['草坪上，什么都准备好了。', 'All is ready on the lawn.']],
  [2, ['湖畔', 'The Lake'], ['湖水像一面镜子。', 'The lake is like a mirror.']],
  [2, ['集市', 'The Market'], ['集市又开张了。', 'The market is open again.']],
  [3, ['城堡山', 'The Castle Hill'], ['云上有一座城堡。', 'A castle above the clouds.']],
];
const STAGES: readonly Text[] = [
  ['梅子庄园', 'Plum Estate'],
  ['镜子湖', 'Mirror Lake'],
  ['云山', 'Cloud Hill'],
];
const SKINS: readonly Text[] = [
  ['暖阳', 'Warm Sun'],
  ['海风', 'Sea Breeze'],
  ['桃子汽水', 'Peach Soda'],
];

/** What the development page plays with: all places in the looks that are drawn, of which a player has built some. */
export function ownEstate(isBuilt: (unit: number, stage: number) => boolean): void {
  const rows = stages.flatMap(({ units }, stage) =>
    Object.entries(units).map(([UnitId, { chapter, looks }]) => {
      const drawn = Object.keys(looks).map((look) => look.split('_').map(Number) as [number, number]);
      const Skins = [1, 2, 3].map((SkinId) => ({
        SkinId,
        SkinName: say(SKINS[SkinId - 1]!),
        LevelConfigs: drawn
          .filter(([skin]) => skin === SkinId)
          .map(([, Level]) => ({
            Level,
            RewardStar: 1,
            PriceType: SkinId === 3 ? PropertyType.Diamond : PropertyType.Gold,
            PriceNum: 75 * (SkinId - 1),
          })),
      }));
      return EstateUnitConfig.fromPartial({
        StageId: stage + 1,
        ChapterId: chapter,
        UnitId,
        UnitType: EstateUnitType.Decorate,
        UnitName: `${UnitId[0]!.toUpperCase()}${UnitId.slice(1)}`,
        Skins: Skins.filter(({ LevelConfigs }) => LevelConfigs.length),
      });
    }),
  );
  const CompleteRewards = [
    { Type: PropertyType.Diamond, Num: 40 },
    { Type: PropertyType.Gold, Num: 200 },
  ];
  const collections = rows.map(({ UnitId }) => SkinCollectionRewardConfig.fromPartial({ UnitId, CompleteRewards }));
  const { estateManager } = services;
  estateManager.curStageId = stages.length;
  estateManager.id2StageInfoMapping = parseEstateUnitCfg(rows, collections);
  const chapters = CHAPTERS.map(([StageId, name, text], i) =>
    NewChapterRewardConfig.fromPartial({
      StageId,
      StageName: say(STAGES[StageId - 1]!),
      ChapterName: say(name),
      Description: say(text),
      ChapterId: CHAPTERS.slice(0, i + 1).filter(([stage]) => stage === StageId).length,
      CompleteRewards,
    }),
  );
  parseEstateChapterRewardConfig(estateManager.id2StageInfoMapping, chapters);
  for (const { units, stageId } of estateManager.id2StageInfoMapping.values())
    for (const [i, unit] of units.entries()) {
      if (!isBuilt(i, stageId)) continue;
      unit.curSkinId = 1;
      unit.curSkin!.curLevel = unit.curSkin!.maxLevel;
    }
}
