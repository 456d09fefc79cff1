/*
 * Builds the pet's tab and the mascot figure, which the gift pack popup uses too. petView makes
 * the labels, buttons and grid first, hands them to PersonalSettingDogMain, and then places the
 * same objects in the node tree, so what the component changes is what is drawn. The labels for
 * skin, rank and skill start empty.
 */
import '../../engine/frames/activities.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { mascotFigure } from '../../ui/mascot.ts';
import { button, buttonSize, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { MascotItem } from './MascotItem.ts';
import { PersonalSettingDogMain } from './PersonalSettingDogMain.ts';
import itemPf from './personal_setting_dog_item.prefab.ts';

/**
 * Three cells of 216 and two gaps of 14 take 676, which fits the width of 692.
 */
const VIEW = [692, 430] as const;

/** The mascot as large as he is needed. */
export function mascotItem(name: string, place: { x?: number; y?: number; scale: number }) {
  const dog = make(Skeleton, { data: mascotFigure });
  const item = make(MascotItem, { dog });
  // This ties the components to their nodes; callers get the component and place the figure in
  // their own tree through item.node.
  node(name, place, [item, node('figure', {}, [dog])]);
  return item;
}

/** The pet in his garden, what he wears there, and below it all that he could wear. */
export function petView() {
  const item = mascotItem('item', { y: -150, scale: 1.45 });
  const skinName = label('', { fontSize: 38, color: colors.brown, align: 'left', overflow: 'shrink' });
  const rankName = label('', {
    fontSize: 28,
    color: colors.white,
    outline: colors.violet,
    align: 'right',
    overflow: 'shrink',
  });
  const text = { color: colors.brown, fontSize: 28, align: 'left', overflow: 'shrink', lineHeight: 34 } as const;
  const skinDesc = label('', { ...text, wrap: 680 });
  const skillName = label('', { ...text, color: colors.violet });
  const skillDesc = label('', { ...text, wrap: 390 });
  // Both texts start at -196 and are 392 wide, which leaves 19 free at either side of the 430.
  const skillNode = inset('skill', { size: [430, 132] }, [
    node('name', { x: -196, y: 38, size: [392, 36], anchor: [0, 0.5] }, skillName),
    node('text', { x: -196, y: -20, size: [392, 74], anchor: [0, 0.5] }, skillDesc),
  ]);
  const action = (name: string, words: readonly [string, string], color: 'green' | 'orange') =>
    button(name, { color, size: buttonSize.medium }, label(textOf(words), captionLook(color, 38)));
  // Both buttons have a place in the same row; an owned skin that isn't worn shows this one and
  // hides the other.
  const useBtn = action('use', ['换上', 'Wear'], 'green');
  const getBtn = action('get', ['去获得', 'Get it'], 'orange');
  // Anchored at its top edge, 215 above the middle of the view, the grid starts with no height and
  // grows downwards with its rows.
  const content = node('skins', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { kind: 'row', perRow: 3, gap: 14, grows: true, padding: { left: 0, right: 0, top: 14, bottom: 14 } }),
  ]);
  const main = make(PersonalSettingDogMain, {
    content,
    itemPf,
    item,
    skinName,
    skinDesc,
    rankName,
    skillNode,
    skillName,
    skillDesc,
    getBtn,
    useBtn,
  });
  // The name reaches from -340 to 100 and the rank from 110 to 340, so long texts shrink before
  // they meet. The row named more starts with no width and grows with its children.
  return node('pet', { active: false }, [
    main,
    node('garden', { y: 356, size: [VIEW[0], 346] }, [picture('activity/pet-head'), item.node]),
    node('name', { x: -340, y: 150, size: [440, 50], anchor: [0, 0.5] }, skinName),
    node('rank', { x: 340, y: 150, size: [230, 44], anchor: [1, 0.5] }, rankName),
    node('text', { x: -340, y: 82, size: [680, 76], anchor: [0, 0.5] }, skinDesc),
    node('more', { y: -54, size: [0, 132] }, [
      make(Layout, { kind: 'row', gap: 18, grows: true }),
      skillNode,
      useBtn.node,
      getBtn.node,
    ]),
    inset('back', { y: -355, size: [VIEW[0] + 14, VIEW[1] + 10] }, [
      node('view', { size: VIEW }, [make(ScrollView, { content }), make(Mask), content]),
    ]),
  ]);
}
