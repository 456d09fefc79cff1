/*
 * Turns the stages and chapters of places into the rows for buildings, tasks, chapter rewards and
 * skin rewards, plus the texts their keys point to. The chapters are first laid out in one flat
 * list, whose index drives prices, rewards and task ids. The order of a chapter's tasks is worked
 * out in one place, and both the task rows and the star counts rest on it. Everything is computed
 * once, when the module loads.
 */
import { EstateUnitType } from '../../../src/net/schema/configEnums.ts';
import { PropertyType } from '../../../src/net/schema/enums.ts';
import type { Text } from '../board/chains.ts';
import { cardBox } from '../collections/cards.ts';
import type { Rows } from '../Rows.ts';
import { currency, LUNCH_BOX, SILK_BAG } from '../rewards.ts';
import { type Chapter, type Place, stages } from './places.ts';

/** What one task builds: the first level of a place, or the second, which furnishes it. */
interface Step {
  place: Place;
  level: number;
}

/** Crystals for each task of a chapter, from its first to its last. */
const prices = [
  [0, 5, 12, 25, 45, 70, 95, 115, 135, 155],
  [45, 115],
  [50, 135],
  [70, 180],
  [85, 225],
  [115, 295],
];
/**
 * A row as long as the chapter's tasks is read one by one, as in the first chapter with its ten.
 * Otherwise its first two numbers are the ends of a straight line: task 5 of 0 to 10 in the second
 * chapter costs 45 + 70 * 5 / 10 = 80. The line needs at least two tasks, or it would divide by
 * zero.
 */
const priceOf = (chapter: number, i: number, count: number) => {
  const own = prices[chapter]!;
  if (own.length === count) return own[i]!;
  const [low, high] = own as [number, number];
  return Math.round(low + ((high - low) * i) / (count - 1));
};

/**
 * The number starts again at 1 in each stage, while the index in this list runs on: The Lake is
 * stage 2, number 1, but index 3.
 */
const chapters = stages.flatMap(({ chapters }, stage) =>
  chapters.map((chapter, i) => ({ ...chapter, stage: stage + 1, number: i + 1 })),
);
/**
 * Compares the objects themselves, so the place must come from the chapter's own array and not be
 * a copy.
 */
const isLandmark = ({ places }: Chapter, place: Place) => place === places.at(-1);

/** The places in their order, then what furnishes them, then the landmark that ends the chapter. */
function stepsOf({ places }: Chapter): Step[] {
  const built = places.map((place) => ({ place, level: 1 }));
  // The landmark is not left out here: a second task of its own would come before the one that
  // builds it, so a landmark has to have just one.
  const furnished = places.filter(({ tasks }) => tasks[1]).map((place) => ({ place, level: 2 }));
  return [...built.slice(0, -1), ...furnished, ...built.slice(-1)];
}

const starsOf = (chapter: Chapter, place: Place) => {
  if (place.id === 'fountain') return 1;
  return isLandmark(chapter, place) ? 3 : 2;
};

/**
 * Counts by step, so a place with two tasks brings its stars twice. The first chapter comes to 1 +
 * 8 * 2 + 3 = 20; stars from bought skins are not in it.
 */
const starsIn = (chapter: Chapter) => stepsOf(chapter).reduce((sum, { place }) => sum + starsOf(chapter, place), 0);

export const EstateUnit: Rows<'EstateUnit'> = chapters.flatMap((chapter, index) =>
  chapter.places.map((place) => {
    const RewardStar = starsOf(chapter, place);
    const landmark = isLandmark(chapter, place) ? 2 : 1;
    // The second look costs gold and the third diamonds; a fourth would find no price here. In the
    // first chapter that is 150 gold or 40 diamonds, and double for the landmark.
    const bought = [
      { PriceType: PropertyType.Gold, PriceNum: (150 + 100 * index) * landmark },
      { PriceType: PropertyType.Diamond, PriceNum: (40 + 15 * index) * landmark },
    ];
    return {
      StageId: chapter.stage,
      ChapterId: chapter.number,
      UnitId: place.id,
      UnitName: place.name[0],
      UnitNameKey: `place.${place.id}`,
      UnitType: place.skins && landmark === 2 ? EstateUnitType.Upgrade : EstateUnitType.Decorate,
      Skins: (place.skins ?? [place.name]).map(([SkinName], i) => ({
        SkinId: i + 1,
        SkinName,
        SkinNameKey: place.skins ? `place.${place.id}.skin.${i + 1}` : `place.${place.id}`,
        LevelConfigs: i
          ? [{ Level: 1, RewardStar: landmark, ...bought[i - 1] }]
          : place.tasks.map((_, level) => ({ Level: level + 1, RewardStar })),
      })),
    };
  }),
);

/** tasks that wait side by side */
const CHOICE = 3;

export const TaskV2: Rows<'TaskV2'> = chapters.flatMap((chapter, index) => {
  const steps = stepsOf(chapter);
  const last = steps.length - 1;
  // What the tasks of earlier chapters bring together, so the second chapter asks for 20 stars and
  // the third for 20 + 23 = 43.
  const starsBefore = chapters.slice(0, index).reduce((sum, earlier) => sum + starsIn(earlier), 0);
  // the last task of a chapter has a round number, by which the bubble knows it
  const idOf = (i: number) => String((index + 1) * 1000 + (i === last ? 1000 : i + 1));
  // the very first two come one by one
  const opening = index === 0 ? 2 : 1;

  const waitsFor = ({ place, level }: Step, i: number): string[] => {
    // A chapter's first task waits for the round id that ended the chapter before: 2001 waits for
    // 2000.
    if (i === 0) return index ? [String((index + 1) * 1000)] : [];
    // Waiting for the last three is enough, as their own chains lead back through the rest of the
    // chapter.
    if (i === last) return Array.from({ length: CHOICE }, (_, back) => idOf(last - 1 - back));
    // Waiting for the task three back keeps three open at a time. In the first chapter tasks 2, 3
    // and 4, counted from 0, share task 1 as their condition, and task 5 waits for task 2.
    const before = Math.min(i - 1, Math.max(opening - 1, i - CHOICE));
    // Furnishing also waits for the building itself. The search finds level 1, since that comes
    // earlier in the steps: the second task of the tea terrace, 1008, waits for 1005 and 1003.
    const repaired = level === 2 ? steps.findIndex((step) => step.place === place) : before;
    return [...new Set([before, repaired])].map(idOf);
  };

  return steps.map((step, i) => {
    const { place, level } = step;
    // The gold below follows from this: a cost of 115 gives 20 + 5 * 12 = 80, and the free first
    // task still gives 20.
    const CostNum = priceOf(index, i, steps.length);
    return {
      TaskId: idOf(i),
      TaskName: place.tasks[level - 1]![0],
      TaskNameKey: `place.${place.id}.task.${level}`,
      RequiredStars: starsBefore,
      PreTaskId: waitsFor(step, i).join('|'),
      UnlockStageId: chapter.stage,
      TaskUnlock: [{ UnlockUnitId: place.id, UnlockSkinId: 1, UnlockSkinLevel: level }],
      CostType: PropertyType.Crystal,
      CostNum,
      Props: [
        currency(PropertyType.Gold, 20 + 5 * Math.round(CostNum / 10)),
        ...(i === last ? [cardBox(Math.min(4, index + 1))] : []),
      ],
    };
  });
});

/**
 * The bag's ID goes up by 0, 1, 1, 2, 2, 3 over the six chapters.
 */
export const NewChapterReward: Rows<'NewChapterReward'> = chapters.map(({ stage, number, name, text }, index) => ({
  StageId: stage,
  StageName: stages[stage - 1]!.name[0],
  StageNameKey: `stage.${stage}`,
  ChapterId: number,
  ChapterName: name[0],
  ChapterNameKey: `chapter.${stage}.${number}`,
  Description: text[0],
  DescriptionKey: `chapter.${stage}.${number}.text`,
  CompleteRewards: [
    { Type: PropertyType.Diamond, Num: 30 + 10 * index },
    { Type: PropertyType.Gold, Num: 200 + 100 * index },
  ],
  // a lunch box, and a silk bag that grows more precious
  RewardItem: [
    { ID: LUNCH_BOX, Num: 1 },
    { ID: SILK_BAG + Math.ceil(index / 2), Num: 1 },
  ],
}));

export const SkinCollectionReward: Rows<'SkinCollectionReward'> = chapters.flatMap(({ places }, index) =>
  places
    .filter(({ skins }) => skins)
    .map(({ id }) => ({
      UnitId: id,
      CompleteRewards: [{ Type: PropertyType.Diamond, Num: 15 + 5 * index }],
      RewardItem: [{ ID: LUNCH_BOX, Num: 1 }],
    })),
);

/**
 * Keys here must match those written into the rows above. A key that occurs twice keeps just its
 * later text.
 */
export const estateTexts: Record<string, Text> = Object.fromEntries([
  ...stages.map(({ name }, i) => [`stage.${i + 1}`, name]),
  ...chapters.flatMap(({ stage, number, name, text }) => [
    [`chapter.${stage}.${number}`, name],
    [`chapter.${stage}.${number}.text`, text],
  ]),
  ...chapters
    .flatMap(({ places }) => places)
    .flatMap(({ id, name, tasks, skins = [] }) => [
      [`place.${id}`, name],
      ...tasks.map((text, i) => [`place.${id}.task.${i + 1}`, text]),
      ...skins.map((text, i) => [`place.${id}.skin.${i + 1}`, text]),
    ]),
]);
