import { Outline } from '../../engine/Outline.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { numberBar } from '../../ui/widgets/bars.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { CardAssetLoader } from './CardAssetLoader.ts';
import { CardDeckCardItem } from './CardDeckCardItem.ts';
import { CardDeckPop } from './CardDeckPop.ts';
import { cardFace } from './cardFace.ts';

const size = [770, 1280] as const;
const COLUMNS = 3;
const PITCH = [234, 320] as const;
const SCALE = 0.94;

function cardItem(i: number): CardDeckCardItem {
  const cardUI = cardFace('card', { scale: SCALE });
  const info = make(ButtonFixed);
  const cardReward = smallRewardItem('reward', { x: 70, y: -4, size: [88, 88] });
  const btnClaim = button('claim', { y: -116, color: 'green', size: [196, 68] }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 30)),
  ]);
  const rewardNode = node('pending', {}, [cardReward.node, btnClaim.node]);
  const made = make(CardDeckCardItem, { cardUI, info, cardReward, btnClaim, rewardNode });
  node(`card${i}`, { x: ((i % COLUMNS) - 1) * PITCH[0], y: (1 - Math.floor(i / COLUMNS)) * PITCH[1] }, [
    made,
    cardUI.node,
    rewardNode,
    // the whole card tells of itself
    node('info', { size: [210, 290] }, [info, node('icon', { x: 82, y: -122, size: [50, 50] }, [picture('ui/info')])]),
  ]);
  return made;
}

export default prefab(() => {
  const closeBtn = closeButton();
  const cards = Array.from({ length: COLUMNS * COLUMNS }, (_, i) => cardItem(i));
  const iconLoader = make(CardAssetLoader);
  const nameBg = picture('card/ribbon');
  const nameL = label('', { fontSize: 40, color: colors.white, overflow: 'shrink' });
  const nameOutline = make(Outline, { color: colors.brown });
  const rewardItem = smallRewardItem('reward', { x: 280, y: 512, size: [120, 120] });
  const progress = numberBar('progress', { x: 60, y: 484, size: [270, 46] });
  return node('card_deck_pop', { size }, [
    make(CardDeckPop, {
      closeBtn,
      cards,
      iconLoader,
      nameBg,
      nameL,
      rewardItem,
      progress,
      nameOutline,
    }),
    panel({ size, closeBtn }, [
      node('picture', { x: -238, y: 512, size: [224, 168] }, [iconLoader]),
      node('ribbon', { x: 54, y: 558, size: [336, 70] }, [
        nameBg,
        node('name', { y: 4, size: [262, 54] }, [nameL, nameOutline]),
      ]),
      progress.node,
      rewardItem.node,
      inset(
        'cards',
        { y: -106, size: [724, 990] },
        cards.map((card) => card.node),
      ),
    ]),
  ]);
});
