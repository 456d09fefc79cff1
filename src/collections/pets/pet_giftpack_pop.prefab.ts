/*
 * Lays out the gift pack popup: panel, garden picture, turning rays, pet, title, reward cells,
 * price and close buttons. The parts that change are made first and passed to PetGiftPackPop, then
 * placed in the tree by their nodes. The stage data defines the three animations that the popup
 * starts by name, so the names have to match on both sides.
 */
import { activityTitle } from '../../activities/shared/looks.ts';
import { clip, endless, on, spin, together } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { breathing, packCell } from '../../store/offers/parts.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label } from '../../ui/widgets/text.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { PetGiftPackPop } from './PetGiftPackPop.ts';
import { mascotItem } from './petView.ts';

const size = [750, 1120] as const;
const HEAD = [702, 351] as const;
const CELLS = 3;

/**
 * The stage grows from the given scale to 1, slightly past it on the way as backOut does, while
 * the rays already turn. The day's first entrance takes 0.9 seconds from scale 0, later ones 0.3
 * seconds from 0.9.
 */
const comes = (seconds: number, from: number) =>
  together(
    on(
      'stage',
      clip('rises', seconds, {
        scale: [
          [0, from],
          [1, 1, 'backOut'],
        ],
      }),
    ),
    on('stage/light', spin(30)),
  );
/** The pet on his stage, who is presented once a day. */
const stage: SkeletonData = {
  // These names are the paths that the clips address: stage, and stage/light within it.
  parts: () => [
    node('stage', {}, [node('light', { y: 20, size: [620, 620], opacity: 150 }, [picture('reward/rays')])]),
  ],
  animations: { in: comes(0.9, 0), idle_in: comes(0.3, 0.9), idle_loop: endless(on('stage/light', spin(30))) },
};

export default prefab(() => {
  const closeBtn = closeButton();
  // 34 in from the top right corner of the panel, at 341 and 526.
  Object.assign(closeBtn.node, { x: size[0] / 2 - 34, y: size[1] / 2 - 34 });
  const spine = make(Skeleton, { data: stage });
  const petSkinItem = mascotItem('pet', { y: 226, scale: 1.75 });
  const btnPetSkinInfo = make(ButtonFixed, { pressedScale: 0.96 }); // he may be patted, and that is all
  const rewards = Array.from({ length: CELLS }, (_, i) => {
    const cell = packCell(RewardItem);
    // Gives -204, 0 and 204; the row is centred only with three cells.
    Object.assign(cell.node, { x: (i - 1) * 204, y: -130 });
    return cell;
  });
  // The same label sits in the button and goes to the popup, which writes the price into it.
  const price = label('', captionLook('green', 48));
  const btnPurchase = priceButton('buy', { y: -410, color: 'green', size: [380, 124] }, [price], [breathing()]);
  // The garden's centre is at 560 - 24 - 175.5 = 360.5, about where the stage stands. The node
  // named middle takes back the 380 of its parent, so the pet's own 226 counts from the popup's
  // centre, while the button covers the heights from 215 to 545.
  return node('pet_giftpack_pop', { size }, [
    make(PetGiftPackPop, { closeBtn, spine, btnPurchase, lbPrice: price, petSkinItem, btnPetSkinInfo, rewards }),
    node('panel', { size }, [sliced('ui/panel'), make(BlockInput)]),
    node('garden', { y: size[1] / 2 - 24 - HEAD[1] / 2, size: HEAD }, [picture('activity/pet-head')]),
    node('show', { y: 360 }, [spine]),
    node('pat', { y: 380, size: [300, 330] }, [btnPetSkinInfo, node('middle', { y: -380 }, [petSkinItem.node])]),
    activityTitle('pet', ['萌宠礼包', 'Pet Pack'], { y: 166, size: [520, 112] }),
    node('words', { y: 58, size: [640, 50] }, [
      label(textOf(['带回新装扮的球球，还有这些礼物！', 'Fluffy in a new outfit, and gifts besides!']), {
        fontSize: 30,
        color: colors.brown,
        overflow: 'shrink',
      }),
    ]),
    ...rewards.map((cell) => cell.node),
    btnPurchase.node,
    closeBtn.node,
  ]);
});
