import { make, node, prefab } from '../../engine/prefab.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { CardDeckInfoPop } from './CardDeckInfoPop.ts';
import { cardFace } from './cardFace.ts';

const size = [640, 900] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const cardUi = cardFace('card', { y: 120, scale: 1.6 });
  const tip = label('', { fontSize: 34, lineHeight: 46, color: colors.brown, wrap: 500, overflow: 'shrink' });
  return node('card_deck_info_pop', { size }, [
    make(CardDeckInfoPop, { closeBtn, cardUi, tipL: tip }),
    panel({ size, closeBtn }, [
      cardUi.node,
      inset('text', { y: -310, size: [560, 190] }, [node('words', { size: [500, 150] }, tip)]),
    ]),
  ]);
});
