import '../../engine/frames/collections.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { glow } from '../../engine/motion/clips.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { CardBoxOpenView } from './CardBoxOpenView.ts';
import boxIcon from './card_box_icon.prefab.ts';
import { cardFace } from './cardFace.ts';
import { cardFlights, MOST_CARDS } from './cardFlights.ts';
import starFlyPrefab from './star_fly.prefab.ts';

/** as large as the tallest screen */
const size = [2000, 2400] as const;

export default prefab(() => {
  const button = make(ButtonFixed, { pressedScale: 1 });
  const cardUIs = Array.from({ length: MOST_CARDS }, () => cardFace('face'));
  const cardSpine = make(Skeleton, { data: cardFlights });
  const boxParent = node('boxes', { y: -430 });
  const lbInfo = label('', { fontSize: 32, color: colors.white, outline: colors.brown, overflow: 'shrink' });
  const boxIconParent = node('waiting', { y: -70, size: [0, 100] }, [
    make(Layout, { kind: 'row', gap: 12, grows: true }),
  ]);
  const infoNode = node('left', { y: 560, size: [330, 60] }, [
    sliced('ui/pill'),
    node('words', { size: [290, 44] }, lbInfo),
    boxIconParent,
  ]);
  const hint = label(textOf(['点击屏幕继续', 'Tap to go on']), {
    fontSize: 32,
    color: colors.white,
    outline: colors.brown,
  });
  return node('card_box_open_view', { size }, [
    make(CardBoxOpenView, {
      button,
      boxParent,
      cardSpine,
      infoNode,
      lbInfo,
      boxIconParent,
      starFlyPrefab,
      boxIcon,
      cardUIs,
    }),
    button,
    boxParent,
    infoNode,
    node('cards', { y: 130 }, [cardSpine, ...cardUIs.map((card, i) => node(`card${i}`, {}, [card.node]))]),
    node('hint', { y: -660 }, [hint, make(Animation, { clips: { glow: glow(1.6) }, playOnLoad: true })]),
  ]);
});
