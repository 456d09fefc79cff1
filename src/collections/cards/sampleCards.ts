import { services } from '../../core/services.ts';
import { CardType, PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { CardBoxInfoConfig, CardConfig, CardGroupConfig } from '../../net/schema/gen/config.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';

const STARS = [1, 1, 1, 2, 2, 3, 3, 4, 5];
const Reward = { Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Diamond, Num: 30 };

/** Lets the development page know a collection of which more is missing the further one goes. */
export function sampleCards(): void {
  fillThings();
  const { moduleManager, estateManager } = services;
  const { cardCollectModule: module } = moduleManager;
  if (module.cards.size) return;
  const idOf = (group: number, i: number) => group * 100 + i + 1;
  const groups = [1, 2, 3, 4, 5, 6, 7, 8, 9];
  module.build(
    groups.flatMap((group) =>
      STARS.map((Star, i) =>
        CardConfig.fromPartial({
          ID: idOf(group, i),
          Name: 'Singing Pot',
          Star,
          Reward,
          Type: Star === 5 ? CardType.CardTypeGolden : CardType.CardTypeNormal,
          Description: "It sings at four o'clock. Now where have I heard that?",
        }),
      ),
    ),
    groups.map((ID) =>
      CardGroupConfig.fromPartial({
        ID,
        Name: 'Garden Path',
        StageID: Math.ceil(ID / 4),
        ChapterID: 1,
        ChapterName: 'The Market',
        Reward,
        RibbonColor: '#5da94a',
        OutlineColor: '#2f6b28',
        Cards: STARS.map((_, i) => idOf(ID, i)),
      }),
    ),
    [CardBoxInfoConfig.fromPartial({ ID: 2, Num: 3, Weights: [45, 32, 16, 5, 2] })],
  );
  estateManager.curStageId = 2;
  for (const [g, group] of module.cardGroups.entries())
    for (const [i, card] of group.cards.entries())
      Object.assign(card, { count: Math.max(0, 10 - i - g), isNew: i === 5, claimedReward: i < 4 });
}
