/*
 * Builds the pictures that one taps over the estate and connects them with the components that
 * drive them. icon makes the bare node tree, entry puts a feature's button on such a tree and
 * links its dot and its log number, and the other functions add what a single feature needs. A
 * time or level label is made first, because the same object goes both to the component that holds
 * it and into the tree that shows it. Whatever uses a button's node has to come after the call
 * that places the button in a tree.
 */
import { WishingBottleBtn } from '../../activities/bottle/WishingBottleBtn.ts';
import { JigsawBtn } from '../../activities/jigsaw/JigsawBtn.ts';
import { ActBoardMakeupEntrance } from '../../activities/makeup/ActBoardMakeupEntrance.ts';
import { THEMES, themes } from '../../activities/makeup/themes.ts';
import { PassportBtn } from '../../activities/passport/PassportBtn.ts';
import type { ActivityEntrance } from '../../activities/shared/ActivityEntrance.ts';
import { PopupId } from '../../core/PopupId.ts';
import type { Component, ComponentClass } from '../../engine/Component.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { endless, jump, on, pulse, sway } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Bar } from '../../engine/ui/Bar.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { BuyProdBtn } from '../../store/offers/BuyProdBtn.ts';
import { OnceBonusBtn } from '../../store/offers/OnceBonusBtn.ts';
import { UnitAwardBtn } from '../../store/offers/UnitAwardBtn.ts';
import type { Slot } from '../../store/offers/UnitAwardModule.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { CountDown } from '../../ui/progress/CountDown.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';

/** the width and height of a picture that one taps */
export const SIDE = 104;
/**
 * Shared by the names and times below the pictures. The const assertion keeps 'shrink' a literal
 * type instead of a plain string.
 */
export const caption = { fontSize: 26, color: colors.white, outline: colors.brown, overflow: 'shrink' } as const;

/** A picture that one taps, with its red dot and perhaps a name or a time below. */
export function icon(
  name: string,
  frame: FrameName,
  parts: readonly Component[] = [],
  below?: TextKey | Component | readonly Component[],
) {
  // The dot starts hidden, and whoever receives it from icon decides when it shows.
  const dot = node('red_dot', { x: 36, y: 36, active: false }, [
    picture('ui/dot'),
    make(Animation, { clips: { anim_dot_002_idle: pulse(1.4, 1.1) }, playOnLoad: true }),
  ]);
  const button = make(ButtonFixed);
  // A string is taken as a text key and becomes a label; a ready component or list passes through
  // unchanged, and undefined means that there is no line below.
  const words = typeof below === 'string' ? text(below, caption) : below;
  // With words the box grows from 104 to 138 and the picture moves up by 17, half of the added 34.
  // It then spans -35 to 69, so its top still meets the top of the box and the words get the room
  // below.
  const made = node(name, { size: [SIDE, words ? SIDE + 34 : SIDE] }, [
    button,
    ...parts,
    node('sp_icon', { y: words ? 17 : 0, size: [SIDE, SIDE] }, [picture(frame)]),
    ...(words ? [node('name', { y: -SIDE / 2, size: [SIDE + 20, 36] }, words)] : []),
    dot,
  ]);
  return { node: made, button, dot };
}
/** what the event log calls a tap on each; the others tell it themselves */
const ACTIONS: { readonly [name: string]: number } = {
  settings: 204,
  service: 206,
  rank: 208,
  invite: 209,
  gallery: 210,
  btn_dj: 211,
  mail: 212,
  vip_info: 301,
  blind_box: 401,
  ad_active: 402,
  seven_gift: 403,
  weal_center: 405,
};
/** The same for a feature's entry. */
export function entry<B extends BaseEstateUIBtn>(
  button: B,
  name: string,
  frame: FrameName,
  below?: TextKey | Component | readonly Component[],
): B {
  // icon places the button on the new node, so button.node can be used from here on. Only the dot
  // is kept from the result, since the node is reachable through the button.
  button.dot = icon(name, frame, [button], below).dot;
  // A name without a number here keeps what the button's class has set: 'mail' gets 212, while
  // 'jigsaw' stays as it was.
  button.userAction = ACTIONS[name] ?? button.userAction;
  return button;
}
/**
 * For a button that needs no class of its own, only a popup to open. The changes are spread last,
 * so a popID among them would win over the first argument.
 */
export const plain = (popID: PopupId, changes: Partial<BaseEstateUIBtn> = {}) =>
  Object.assign(make(BaseEstateUIBtn), { popID, ...changes });

/** What runs for a time: the ice-break pack, and the packs of two chapters. */
export function offers() {
  const time = label('', caption);
  const onceBonus = make(OnceBonusBtn, { lblOnceBonus: time });
  onceBonus.dotOnceBonus = icon('once_bonus', 'reward/starbox', [onceBonus], time).dot;
  // The index serves twice: it names the node, as in unit_award_1, and tells the component which
  // slot it stands for.
  const pack = (index: Slot) => {
    const left = label('', caption);
    const made = icon(`unit_award_${index}`, 'hud/packs', [make(UnitAwardBtn, { lblUnit: left, index })], left);
    // Unlike other entries, a pack shows its dot from the start.
    made.dot.active = true;
    return made;
  };
  // The const assertion makes packs a pair, so that callers may read packs[0] and packs[1] without
  // a check for undefined.
  return { onceBonus, packs: [pack(1), pack(2)] as const };
}
export function producers() {
  const time = label('', caption);
  const cd = make(CountDown, { lbl: time });
  const button = make(BuyProdBtn, { popID: PopupId.BUY_PROD, cd });
  // The countdown sits on the same node as the label that it is given, in the place for the name.
  return entry(button, 'buy_prod', 'hud/producers', [time, cd]);
}

export function seasonPass() {
  const level = label('', caption);
  // The fill is anchored at its left edge, at 4 - 46 = -42. Its full length of 84 ends at 42, so 4
  // stay free at both ends of the track, which is 92 wide.
  const bar = node('bar', { x: 4 - 46, anchor: [0, 0.5], size: [0, 14] }, [sliced('ui/bar_fill')]);
  const levelProgress = make(Bar, { bar, totalLength: 84 });
  const button = entry(make(PassportBtn, { curLevel: level, levelProgress }), 'passport', 'hud/pass', level);
  // This has to follow entry, which gives the button its node.
  button.node.add(node('progress', { y: -32, size: [92, 22] }, [levelProgress, sliced('ui/bar_back'), bar]));
  return button;
}
export function jigsaw() {
  const time = label('', caption);
  return entry(make(JigsawBtn, { cd: time }), 'jigsaw', 'hud/jigsaw', time);
}
export function wishingBottle() {
  const iconSp = make(Skeleton, { data: bottleIcon });
  const button = entry(make(WishingBottleBtn, { iconSp }), 'wishing_bottle', 'hud/wish');
  // The skeleton goes on the button's own node, because its animations look for the child
  // 'sp_icon' that icon has made there. Renaming that child would leave them with nothing to move.
  button.node.attach(iconSp);
  return button;
}
/**
 * No parts are listed, as the animations move a picture that exists already. The constant may
 * stand below its use because wishingBottle reads it only when called.
 */
const bottleIcon: SkeletonData = {
  animations: { idle: endless(on('sp_icon', sway(3, 4))), jump: endless(on('sp_icon', jump(0.9, 16))) },
};

/** The way to an activity's board, with the time that is left. */
export function activityEntrance(type: ComponentClass<ActivityEntrance>, name: string, frame: FrameName): Node {
  const time = label('', caption);
  // The entrance cannot be among the parts given to icon, since it needs the button and the dot
  // that icon returns, and the label's node, which exists once the label is in the tree. It is
  // attached afterwards.
  const { node: made, button, dot } = icon(name, frame, [], time);
  made.attach(make(type, { btnGo: button, boxRemainTime: time.node, lbRemainTime: time, boxRedDot: dot }));
  return made;
}

/** The same to the makeup board, with the picture of its look and a box for what waits after its end. */
export function makeupEntrance(): Node {
  const made = activityEntrance(ActBoardMakeupEntrance, 'makeup', 'hud/makeup');
  // This cannot be null: activityEntrance has just attached the component.
  const entrance = made.getComponent(ActBoardMakeupEntrance)!;
  const rewardBox = node('reward_box', { x: 30, y: -10, size: [56, 56], active: false }, [picture('icon/gift')]);
  made.add(rewardBox);
  // The frames stand in the order of THEMES, so a position in this list is the position of the
  // theme there. The icon is the sprite of the entry's picture, and the reward box stays hidden
  // until something activates it.
  Object.assign(entrance, {
    rewardBox,
    icon: made.find('sp_icon')!.getComponent(Sprite)!,
    iconThemeSpriteFrames: THEMES.map((theme) => themes[theme]!.icon),
  });
  return made;
}
