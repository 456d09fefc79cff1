import '../../engine/frames/activities.gen.ts';
import '../../engine/frames/social.gen.ts';
import { BlindBoxBtn } from '../../activities/blindbox/BlindBoxBtn.ts';
import { WishingBottleBtn } from '../../activities/bottle/WishingBottleBtn.ts';
import { GrowthFundEntrance } from '../../activities/fund/GrowthFundEntrance.ts';
import { JigsawBtn } from '../../activities/jigsaw/JigsawBtn.ts';
import { ActBoardMakeupEntrance } from '../../activities/makeup/ActBoardMakeupEntrance.ts';
import { THEMES, themes } from '../../activities/makeup/themes.ts';
import { ActBoardEntrance } from '../../activities/memorial/ActBoardEntrance.ts';
import { PassportBtn } from '../../activities/passport/PassportBtn.ts';
import type { ActivityEntrance } from '../../activities/shared/ActivityEntrance.ts';
import { SevenBtn } from '../../activities/signin/SevenBtn.ts';
import { WealCenterBtn } from '../../activities/welfare/WealCenterBtn.ts';
import { CardCollectionEntrance } from '../../collections/cards/CardCollectionEntrance.ts';
import { GalleryBtn } from '../../collections/gallery/GalleryBtn.ts';
import { DjBtn } from '../../collections/party/DjBtn.ts';
import { PetGiftPackBtn } from '../../collections/pets/PetGiftPackBtn.ts';
import { PopupId } from '../../core/PopupId.ts';
import type { Component, ComponentClass } from '../../engine/Component.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { clip, endless, jump, on, pulse, slideIn, slideOut, sway, together } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import type { Node, NodeProps } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ProgressBar } from '../../engine/ui/ProgressBar.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { BaseEstateBtnGroup } from '../../estate/hud/BaseEstateBtnGroup.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { ESTATE_UI_LAYOUT_POS } from '../../estate/hud/ESTATE_UI_LAYOUT_POS.ts';
import { EstateRightBtnGroup } from '../../estate/hud/EstateRightBtnGroup.ts';
import { EstateUICtrl } from '../../estate/hud/EstateUICtrl.ts';
import { FittedColumn } from '../../estate/hud/FittedColumn.ts';
import decorateSelectPanelPrefab from '../../estate/skins/decorate_select_panel.prefab.ts';
import { indicator } from '../../estate/stars/indicator.ts';
import { GameClubBtn } from '../../social/club/GameClubBtn.ts';
import { InviteBtn } from '../../social/invites/InviteBtn.ts';
import { MailBtn } from '../../social/mail/MailBtn.ts';
import { playerCard } from '../../social/profile/playerCard.ts';
import { RankBtn } from '../../social/ranks/RankBtn.ts';
import { ServiceBtn } from '../../social/settings/ServiceBtn.ts';
import { AdActiveBtn } from '../../store/adverts/AdActiveBtn.ts';
import { VIPBtn } from '../../store/cards/VIPBtn.ts';
import { BuyProdBtn } from '../../store/offers/BuyProdBtn.ts';
import { OnceBonusBtn } from '../../store/offers/OnceBonusBtn.ts';
import { UnitAwardBtn } from '../../store/offers/UnitAwardBtn.ts';
import type { Slot } from '../../store/offers/UnitAwardModule.ts';
import { AnimationHelperAsync } from '../../ui/animation/AnimationHelperAsync.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { CountDown } from '../../ui/progress/CountDown.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { whole } from '../../ui/widgets/layer.ts';
import { ownHead } from '../../ui/widgets/ownHead.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';

const SIDE = 104;
/** below the top bar */
const TOP = 122;
/** the height of the lower corners' buttons, with what hangs over them */
const CORNER = 204;
const caption = { fontSize: 26, color: colors.white, outline: colors.brown, overflow: 'shrink' } as const;

/** A picture that one taps, with its red dot and perhaps a name or a time below. */
function icon(
  name: string,
  frame: FrameName,
  parts: readonly Component[] = [],
  below?: TextKey | Component | readonly Component[],
) {
  const dot = node('red_dot', { x: 36, y: 36, active: false }, [
    picture('ui/dot'),
    make(Animation, { clips: { anim_dot_002_idle: pulse(1.4, 1.1) }, playOnLoad: true }),
  ]);
  const button = make(ButtonFixed);
  const words = typeof below === 'string' ? text(below, caption) : below;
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
function entry<B extends BaseEstateUIBtn>(
  button: B,
  name: string,
  frame: FrameName,
  below?: TextKey | Component | readonly Component[],
): B {
  button.dot = icon(name, frame, [button], below).dot;
  button.userAction = ACTIONS[name] ?? button.userAction;
  return button;
}
const plain = (popID: PopupId, changes: Partial<BaseEstateUIBtn> = {}) =>
  Object.assign(make(BaseEstateUIBtn), { popID, ...changes });

/** What runs for a time: the ice-break pack, and the packs of two chapters. */
function offers() {
  const time = label('', caption);
  const onceBonus = make(OnceBonusBtn, { lblOnceBonus: time });
  onceBonus.dotOnceBonus = icon('once_bonus', 'reward/starbox', [onceBonus], time).dot;
  const pack = (index: Slot) => {
    const left = label('', caption);
    const made = icon(`unit_award_${index}`, 'hud/packs', [make(UnitAwardBtn, { lblUnit: left, index })], left);
    made.dot.active = true;
    return made;
  };
  return { onceBonus, packs: [pack(1), pack(2)] as const };
}
function producers() {
  const time = label('', caption);
  const cd = make(CountDown, { lbl: time });
  const button = make(BuyProdBtn, { popID: PopupId.BUY_PROD, cd });
  return entry(button, 'buy_prod', 'hud/producers', [time, cd]);
}

function seasonPass() {
  const level = label('', caption);
  const bar = node('bar', { x: 4 - 46, anchor: [0, 0.5], size: [0, 14] }, [sliced('ui/bar_fill')]);
  const levelProgress = make(ProgressBar, { bar, totalLength: 84 });
  const button = entry(make(PassportBtn, { curLevel: level, levelProgress }), 'passport', 'hud/pass', level);
  button.node.add(node('progress', { y: -32, size: [92, 22] }, [levelProgress, sliced('ui/bar_back'), bar]));
  return button;
}
function jigsaw() {
  const time = label('', caption);
  return entry(make(JigsawBtn, { cd: time }), 'jigsaw', 'hud/jigsaw', time);
}
function wishingBottle() {
  const iconSp = make(Skeleton, { data: bottleIcon });
  const button = entry(make(WishingBottleBtn, { iconSp }), 'wishing_bottle', 'hud/wish');
  button.node.attach(iconSp);
  return button;
}
const bottleIcon: SkeletonData = {
  animations: { idle: endless(on('sp_icon', sway(3, 4))), jump: endless(on('sp_icon', jump(0.9, 16))) },
};

/** The way to an activity's board, with the time that is left. */
function activityEntrance(type: ComponentClass<ActivityEntrance>, name: string, frame: FrameName): Node {
  const time = label('', caption);
  const { node: made, button, dot } = icon(name, frame, [], time);
  made.attach(make(type, { btnGo: button, boxRemainTime: time.node, lbRemainTime: time, boxRedDot: dot }));
  return made;
}

/** The same to the makeup board, with the picture of its look and a box for what waits after its end. */
function makeupEntrance(): Node {
  const made = activityEntrance(ActBoardMakeupEntrance, 'makeup', 'hud/makeup');
  const entrance = made.getComponent(ActBoardMakeupEntrance)!;
  const rewardBox = node('reward_box', { x: 30, y: -10, size: [56, 56], active: false }, [picture('icon/gift')]);
  made.add(rewardBox);
  Object.assign(entrance, {
    rewardBox,
    icon: made.find('sp_icon')!.getComponent(Sprite)!,
    iconThemeSpriteFrames: THEMES.map((theme) => themes[theme]!.icon),
  });
  return made;
}

/** The column on the left: what is on offer. */
function left(controlled: readonly Node[]) {
  const params: BaseEstateUIBtn[] = [
    producers(),
    jigsaw(),
    entry(make(BlindBoxBtn), 'blind_box', 'hud/blindbox'),
    entry(make(AdActiveBtn), 'ad_active', 'hud/adverts'),
    entry(make(VIPBtn), 'vip_info', 'hud/vip'),
    entry(make(SevenBtn), 'seven_gift', 'hud/signin'),
    entry(make(GrowthFundEntrance), 'growth_fund_pop', 'hud/fund'),
    wishingBottle(),
    entry(make(WealCenterBtn), 'weal_center', 'hud/welfare'),
  ];
  const made = make(BaseEstateBtnGroup, { params });
  node('left_group', { size: [SIDE, 0], anchor: [0.5, 1] }, [
    made,
    make(Layout, { gap: 12, grows: true }),
    make(Widget, { left: 14, top: TOP, clear: true }),
    make(FittedColumn, { kept: TOP + CORNER }),
    make(Animation, { clips: { anim_ui_left_01_in: slideIn('left'), anim_ui_left_02_out: slideOut('left') } }),
    ...controlled,
    ...params.map((button) => button.node),
  ]);
  return made;
}

const PANEL = 564;
const hidden = PANEL + 40;
const moves = (name: string, from: number, to: number) =>
  clip(name, 0.3, {
    x: [
      [0, from],
      [1, to, to ? 'cubicIn' : 'backOut'],
    ],
  });

/** Who plays, and behind a tap on that what is rarely needed. */
function right() {
  const more = make(ButtonFixed);
  const moreRedDot = node('red_dot', { x: 38, y: 38, active: false }, [picture('ui/dot')]);
  const moreNode = node('more', { size: [SIDE, SIDE] }, [more, ownHead(SIDE + 8), moreRedDot]);

  const atRight = { layoutPos: ESTATE_UI_LAYOUT_POS.RIGHT_UP, defaultShow: true };
  const map = icon('map', 'hud/map', [], i18nKeys.ESTATE_UI_MAP);
  const mailBtn = Object.assign(make(MailBtn), { ...atRight, popID: PopupId.MAIL });
  const mail = entry(mailBtn, 'mail', 'hud/mail', i18nKeys.ESTATE_UI_MAIL);
  const settings = entry(plain(PopupId.SETTINGS, atRight), 'settings', 'hud/settings', i18nKeys.ESTATE_UI_SETTING);
  const service = entry(Object.assign(make(ServiceBtn), atRight), 'service', 'hud/service', i18nKeys.ESTATE_UI_SERVICE);

  const alwaysInSight = [
    entry(Object.assign(make(RankBtn), atRight), 'rank', 'hud/rank'),
    entry(Object.assign(make(InviteBtn), atRight), 'invite', 'hud/invite'),
    entry(make(CardCollectionEntrance), 'cards', 'hud/cards'),
    entry(make(GalleryBtn), 'gallery', 'hud/gallery'),
    entry(make(PetGiftPackBtn), 'pet_giftpack', 'hud/pet'),
  ];
  const club = entry(Object.assign(make(GameClubBtn), atRight), 'club', 'hud/club', i18nKeys.ESTATE_UI_CLUB);

  // outside of the panel, which a guide folds before it points here
  const party = entry(make(DjBtn), 'btn_dj', 'hud/party');
  party.node.x = -SIDE - 12;

  const card = playerCard(PANEL - 52);
  const frame = make(ButtonFixed, { pressedScale: 1 });
  const handle = make(ButtonFixed);
  const arrow = node('arrow', { y: 4, size: [24, 34] }, [picture('ui/arrow')]);
  arrow.scaleX = -1;
  card.node.add(
    node('handle', { x: -PANEL / 2 - 10, y: -70, size: [64, 84] }, [handle, sliced('ui/button_orange'), arrow]),
  );
  const panel = node('panel', { x: SIDE / 2 + 6, y: SIDE / 2 + 10, size: [PANEL, 0], anchor: [1, 1] }, [
    frame,
    sliced('ui/panel'),
    make(Layout, { gap: 14, padding: { left: 0, right: 0, top: 24, bottom: 34 }, grows: true }),
    Object.assign(card.node, { x: -PANEL / 2 }),
    node('buttons', { x: -PANEL / 2 }, [
      make(Layout, { kind: 'row', perRow: 4, gap: 26, grows: true }),
      map.node,
      mail.node,
      settings.node,
      service.node,
      club.node,
    ]),
  ]);

  const clips = {
    anim_ui_right_01_in: slideIn('right'),
    anim_ui_right_02_out: slideOut('right'),
    anim_ui_right_shou_01_in: on('panel', moves('unfold', hidden, 0)),
    anim_ui_right_shou_02_out: on('panel', moves('fold', 0, hidden)),
  };
  const anim = make(AnimationHelperAsync);
  return node('right_group', { size: [SIDE, SIDE], anchor: [0.5, 1] }, [
    make(Animation, { clips }),
    anim,
    make(Widget, { right: 14, top: TOP, clear: true }),
    make(EstateRightBtnGroup, {
      params: [...alwaysInSight, party, mail, settings, service, club],
      player: card.player,
      more,
      handle,
      map: map.button,
      moreRedDot,
      frame,
      anim,
    }),
    moreNode,
    party.node,
    node('column', { y: -SIDE / 2 - 14, size: [SIDE, 0], anchor: [0.5, 1] }, [
      make(Layout, { gap: 12 }),
      ...alwaysInSight.map((button) => button.node),
    ]),
    panel,
  ]);
}

const swap = (comes: string, goes: string) =>
  together(
    on(
      comes,
      clip('comes', 0.35, {
        scale: [
          [0, 0.5],
          [1, 1, 'backOut'],
        ],
        opacity: [
          [0, 0],
          [0.6, 1, 'linear'],
        ],
      }),
    ),
    on(
      goes,
      clip('goes', 0.35, {
        opacity: [
          [0, 1],
          [0.5, 0, 'linear'],
        ],
      }),
    ),
  );
/** what one is busy with */
const switchFigure: SkeletonData = {
  parts: () => [
    node('tasks', { size: [104, 104] }, [picture('hud/tasks')]),
    node('skins', { size: [104, 104] }, [picture('hud/decorate')]),
  ],
  animations: { '1zhuangban_2_1': swap('tasks', 'skins'), '1zhuangban_1_2': swap('skins', 'tasks') },
};

function leftDown() {
  const [btnSwitch, btnSwitchInfo] = [make(ButtonFixed), make(ButtonFixed)];
  const spSwitch = make(Skeleton, { data: switchFigure });
  const words = text(i18nKeys.ESTATE_UI_SWITCH_INFO, {
    fontSize: 28,
    color: colors.brown,
    overflow: 'shrink',
    wrap: 340,
  });
  const switchInfoNode = node('explanation', { x: 146, y: 128, size: [380, 110], active: false }, [
    sliced('ui/cell'),
    node('text', { size: [340, 84] }, words),
  ]);
  const group = node('left_down_group', { size: [130, 130], anchor: [0.5, 0] }, [
    make(Animation, { clips: { in: slideIn('bottom') } }),
    make(Widget, { left: 24, bottom: 30, clear: true }),
    node('switch', { y: 65 }, [
      node('btn_switch', { size: [130, 130] }, [
        btnSwitch,
        sliced('ui/button_purple'),
        node('figure', { y: 6 }, [spSwitch]),
      ]),
      node('btn_info', { x: 58, y: 58, size: [80, 80] }, [
        btnSwitchInfo,
        node('sign', { size: [48, 48] }, [picture('ui/info')]),
      ]),
      switchInfoNode,
    ]),
  ]);
  return { group, btnSwitch, btnSwitchInfo, spSwitch, switchInfoNode };
}

function rightDown() {
  const btnGotoMerge = make(ButtonFixed);
  const group = node('right_down_group', { size: [170, 170], anchor: [0.5, 0] }, [
    make(Animation, { clips: { in: slideIn('bottom') } }),
    make(Widget, { right: 24, bottom: 30, clear: true }),
    node('btn_goto_merge', { y: 85, size: [170, 170] }, [
      btnGotoMerge,
      make(Animation),
      sliced('ui/button_green'),
      node('icon', { y: 26, size: [106, 106] }, [picture('hud/producers')]),
      node('name', { y: -48, size: [150, 46] }, [
        text(i18nKeys.ACT_TREASURE_GOTO_MERGE, { ...caption, fontSize: 36, outline: 0x2c6d14 }),
      ]),
    ]),
  ]);
  return { group, btnGotoMerge };
}

/** A button that only comes while the camera is away from its home. */
function back() {
  const btnBack = make(ButtonFixed);
  const props: NodeProps = { size: [110, 110], active: false };
  const place = node('back', props, [
    make(Widget, { right: 54, bottom: 226, clear: true }),
    make(Animation, { clips: { anim_ui_right_01_in: slideIn('right'), anim_ui_right_02_out: slideOut('right') } }),
    node('btn_back', { size: [110, 110] }, [
      btnBack,
      picture('ui/knob'),
      node('icon', { y: 2, size: [72, 72] }, [picture('icon/estate')]),
    ]),
  ]);
  return { place, btnBack };
}

/** The buttons over the estate. */
export default prefab(() => {
  const passport = seasonPass();
  const { onceBonus, packs } = offers();
  const [unitBtn_oneDot, unitBtn_twoDot] = packs.map(({ dot }) => dot.getComponent(Animation)!);
  const memorial = activityEntrance(ActBoardEntrance, 'memorial', 'hud/memorial');
  const leftGroup = left([
    memorial,
    makeupEntrance(),
    passport.node,
    onceBonus.node,
    ...packs.map((pack) => pack.node),
  ]);
  const rightGroup = right();
  const { group: leftDownGroup, ...ofSwitch } = leftDown();
  const { group: rightDownGroup, btnGotoMerge } = rightDown();
  const { place, btnBack } = back();
  const starProgressIndicator = indicator();
  starProgressIndicator.node.active = false;
  return node('estate_ui_layer', {}, [
    whole(),
    make(EstateUICtrl, {
      leftGroup,
      leftDownGroup,
      rightGroup,
      rightDownGroup,
      btnGotoMerge,
      btnBack,
      ...ofSwitch,
      passportBtn: passport.node,
      onceBonus,
      starProgressIndicator,
      decorateSelectPanelPrefab,
      unitBtn_one: packs[0].button,
      unitBtn_oneDot: unitBtn_oneDot!,
      unitBtn_two: packs[1].button,
      unitBtn_twoDot: unitBtn_twoDot!,
    }),
    leftGroup.node,
    leftDownGroup,
    place,
    rightDownGroup,
    rightGroup,
    starProgressIndicator.node,
  ]);
});
