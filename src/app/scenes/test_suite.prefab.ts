import { BoxRewardAnimationTestCase } from '../../devtools/cases/BoxRewardAnimationTestCase.ts';
import { CommonRewardTestCase } from '../../devtools/cases/CommonRewardTestCase.ts';
import { EffectLayerTestCase } from '../../devtools/cases/EffectLayerTestCase.ts';
import { EstateMapViewTestCase } from '../../devtools/cases/EstateMapViewTestCase.ts';
import { InviteTestCase } from '../../devtools/cases/InviteTestCase.ts';
import { RankPopTestCase } from '../../devtools/cases/RankPopTestCase.ts';
import { TestCaseName, TestSuiteRunner } from '../../devtools/cases/TestSuiteRunner.ts';
import type { ComponentClass } from '../../engine/Component.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { EstateUICtrl } from '../../estate/hud/EstateUICtrl.ts';
import map from '../../estate/map/estate_map.prefab.ts';
import { RankPop } from '../../social/ranks/RankPop.ts';
import ranks from '../../social/ranks/rank_pop.prefab.ts';
import { layer } from '../../ui/widgets/layer.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { EffectLayer } from '../../wallet/EffectLayer.ts';
import effects from '../../wallet/effect_layer.prefab.ts';
import estateUi from './estate_ui.prefab.ts';

const propertyAnimation = prefab(() => {
  const [fromNode, toNode] = [
    node('from', { x: -220, y: -400, size: [120, 120] }, [picture('icon/gift')]),
    node('to', { x: 220, y: 400, size: [120, 120] }, [picture('property/4-1')]),
  ];
  const flights = effects.build();
  const effectLayer = flights.getComponent(EffectLayer)!;
  return layer('effect_property_animation', [
    make(EffectLayerTestCase, { effectLayer, fromNode, toNode }),
    fromNode,
    toNode,
    flights,
  ]);
});

/** The estate's buttons, with rewards over them. */
const overEstate = (type: ComponentClass<BoxRewardAnimationTestCase | CommonRewardTestCase>) =>
  prefab(() => {
    const buttons = estateUi.build();
    const uiLayer = buttons.getComponent(EstateUICtrl)!;
    uiLayer.starProgressIndicator.node.active = true;
    return layer(type.type!, [make(type, { uiLayer }), buttons, effects.build()]);
  });

const rankPop = prefab(() => {
  const shown = ranks.build();
  return layer('rank_pop', [make(RankPopTestCase, { popup: shown.getComponent(RankPop)! }), shown]);
});

export default prefab(() =>
  layer('test_suite', [
    make(TestSuiteRunner, {
      testCases: [
        { testCaseName: TestCaseName.Effect_Property_Animation, prefab: propertyAnimation },
        {
          testCaseName: TestCaseName.Estate_Map_View,
          prefab: prefab(() => layer('estate_map_view', [make(EstateMapViewTestCase), map.build()])),
        },
        { testCaseName: TestCaseName.Box_Reward_Animation, prefab: overEstate(BoxRewardAnimationTestCase) },
        { testCaseName: TestCaseName.Common_Reward, prefab: overEstate(CommonRewardTestCase) },
        { testCaseName: TestCaseName.Invite, prefab: prefab(() => node('invite', {}, [make(InviteTestCase)])) },
        { testCaseName: TestCaseName.Rank_Pop, prefab: rankPop },
      ],
    }),
  ]),
);
