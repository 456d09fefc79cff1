/*
 * Builds the buttons that lie over the estate: a column on the left, a group with a folding panel
 * on the right, the two lower corners and a button for the way back. Local functions each build
 * one group and return its node or component, together with the buttons that need a listener. The
 * prefab at the end calls them, passes what they return to EstateUICtrl and puts the same objects
 * into the tree. The two imports without names are there for what loading them does, and
 * animations find their targets by node name, so names are part of the wiring.
 */
import '../../engine/frames/activities.gen.ts';
import '../../engine/frames/social.gen.ts';
import { BlindBoxBtn } from '../../activities/blindbox/BlindBoxBtn.ts';
import { GrowthFundEntrance } from '../../activities/fund/GrowthFundEntrance.ts';
import { ActBoardEntrance } from '../../activities/memorial/ActBoardEntrance.ts';
import { SevenBtn } from '../../activities/signin/SevenBtn.ts';
import { WealCenterBtn } from '../../activities/welfare/WealCenterBtn.ts';
import { CardCollectionEntrance } from '../../collections/cards/CardCollectionEntrance.ts';
import { GalleryBtn } from '../../collections/gallery/GalleryBtn.ts';
import { DjBtn } from '../../collections/party/DjBtn.ts';
import { PetGiftPackBtn } from '../../collections/pets/PetGiftPackBtn.ts';
import { PopupId } from '../../core/PopupId.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { clip, fadeIn, fadeOut, on, slideIn, slideOut, together } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import type { Node, NodeProps } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { BaseEstateBtnGroup } from '../../estate/hud/BaseEstateBtnGroup.ts';
import type { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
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
import { AnimationHelperAsync } from '../../ui/animation/AnimationHelperAsync.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { whole } from '../../ui/widgets/layer.ts';
import { ownHead } from '../../ui/widgets/ownHead.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import {
  activityEntrance,
  caption,
  entry,
  icon,
  jigsaw,
  makeupEntrance,
  offers,
  plain,
  producers,
  SIDE,
  seasonPass,
  wishingBottle,
} from './estateEntries.ts';

/** below the top bar */
const TOP = 122;
/** the height of the lower corners' buttons, with what hangs over them */
const CORNER = 204;

/** The column on the left: what is on offer. */
function left(controlled: readonly Node[]) {
  // The order here is the order in the column. The same list goes to the group component and, as
  // nodes, into the tree, so a new offer needs to be added only once.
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
  // The column hangs from its upper edge and has no height of its own; its layout lets it grow
  // downwards with its children. FittedColumn is told to keep 122 + 204 = 326, the top bar and the
  // lower corner together. The controlled nodes come first and are not in params, so the group
  // component is not told of them.
  node('left_group', { size: [SIDE, 0], anchor: [0.5, 1] }, [
    made,
    make(Layout, { gap: 12, grows: true }),
    make(Widget, { left: 14, top: TOP, clear: true }),
    make(FittedColumn, { kept: TOP + CORNER }),
    make(Animation, { clips: { anim_ui_left_01_in: slideIn('left'), anim_ui_left_02_out: slideOut('left') } }),
    ...controlled,
    ...params.map((button) => button.node),
  ]);
  // The component is returned and not the node, because EstateUICtrl wants the component; the
  // caller reaches the column through its node.
  return made;
}

/**
 * The panel's width, from which the places of the card, the handle and the buttons are derived.
 */
const PANEL = 564;
/**
 * How far the panel moves aside when folded: 564 + 40 = 604, more than its own width.
 */
const hidden = PANEL + 40;
/**
 * The target picks the easing. Unfolding ends at 0 with backOut, which overshoots a little before
 * it settles; folding ends at 604 with cubicIn, which starts slowly and leaves fast.
 */
const moves = (name: string, from: number, to: number) =>
  clip(name, 0.3, {
    x: [
      [0, from],
      [1, to, to ? 'cubicIn' : 'backOut'],
    ],
  });

/** Who plays, and behind a tap on that what is rarely needed. */
function right() {
  // The player's head is the button that stands for the folded panel. Its dot is separate from
  // those of the buttons and goes to the group component as moreRedDot.
  const more = make(ButtonFixed);
  const moreRedDot = node('red_dot', { x: 38, y: 38, active: false }, [picture('ui/dot')]);
  const moreNode = node('more', { size: [SIDE, SIDE] }, [more, ownHead(SIDE + 8), moreRedDot]);

  // Assigned over what the button classes set themselves. Buttons made without it, such as the
  // cards or the gallery, keep the values of their class.
  const atRight = { layoutPos: ESTATE_UI_LAYOUT_POS.RIGHT_UP, defaultShow: true };
  // The map has no feature button behind it, only a plain one. It is therefore made with icon and
  // passed to the group on its own instead of in params.
  const map = icon('map', 'hud/map', [], i18nKeys.ESTATE_UI_MAP);
  const mailBtn = Object.assign(make(MailBtn), { ...atRight, popID: PopupId.MAIL });
  const mail = entry(mailBtn, 'mail', 'hud/mail', i18nKeys.ESTATE_UI_MAIL);
  const settings = entry(plain(PopupId.SETTINGS, atRight), 'settings', 'hud/settings', i18nKeys.ESTATE_UI_SETTING);
  const service = entry(Object.assign(make(ServiceBtn), atRight), 'service', 'hud/service', i18nKeys.ESTATE_UI_SERVICE);

  // These stand in a column below the head and stay outside the panel, so folding does not move
  // them. The list is used twice, for the group's params and for the column.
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
  // Both pictures are 104 wide, so -116 puts the party button to the left of the head with a gap
  // of 12.
  party.node.x = -SIDE - 12;

  // The card is given 564 - 52 = 512 and is centred in the panel, which leaves 26 on either side.
  const card = playerCard(PANEL - 52);
  // This button covers the whole panel. A pressed scale of 1 keeps the panel from shrinking under
  // a tap.
  const frame = make(ButtonFixed, { pressedScale: 1 });
  const handle = make(ButtonFixed);
  const arrow = node('arrow', { y: 4, size: [24, 34] }, [picture('ui/arrow')]);
  // Mirrored, so that the arrow points the other way than its picture does.
  arrow.scaleX = -1;
  // The handle hangs on the card and not on the panel, whose layout would otherwise stack it as
  // one more row. The card's centre is the panel's centre, so -282 - 10 puts the handle's centre
  // 10 beyond the panel's left edge.
  card.node.add(
    node('handle', { x: -PANEL / 2 - 10, y: -70, size: [64, 84] }, [handle, sliced('ui/button_orange'), arrow]),
  );
  // The anchor is the upper right corner. The panel thus grows downwards with its rows, and its
  // children need x = -282 to be centred, because their origin lies on the right edge.
  const panel = node('panel', { x: SIDE / 2 + 6, y: SIDE / 2 - 18, size: [PANEL, 0], anchor: [1, 1] }, [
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

  // The first two clips move the whole group and the other two only the panel and the head.
  // 'panel' and 'more' are the names of child nodes below and have to change together with them.
  const clips = {
    anim_ui_right_01_in: slideIn('right'),
    anim_ui_right_02_out: slideOut('right'),
    // the head would look out behind the panel, which leaves room for the time until the next energy
    anim_ui_right_shou_01_in: together(on('panel', moves('unfold', hidden, 0)), on('more', fadeOut())),
    anim_ui_right_shou_02_out: together(on('panel', moves('fold', 0, hidden)), on('more', fadeIn())),
  };
  const anim = make(AnimationHelperAsync);
  // params holds the feature buttons wherever they stand: in the column, beside the head or inside
  // the panel. The map, the head, the handle and the frame are passed separately, as they are
  // plain buttons. The buttons inside the panel enter the tree through it and must not be added
  // here again.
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

/**
 * Takes two node names and crosses them over. The old picture is gone halfway, at 0.175 of 0.35,
 * while the new one grows from half its size and is fully opaque at 0.6 of the time, at 0.21. Both
 * are thus partly visible for a moment.
 */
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
  // A function, so that every call makes fresh nodes. The two pictures share one place and the
  // animations choose between them: the one ending in 2_1 brings the tasks, the one ending in 1_2
  // the skins.
  parts: () => [
    node('tasks', { size: [104, 104] }, [picture('hud/tasks')]),
    node('skins', { size: [104, 104] }, [picture('hud/decorate')]),
  ],
  animations: { '1zhuangban_2_1': swap('tasks', 'skins'), '1zhuangban_1_2': swap('skins', 'tasks') },
};

function leftDown() {
  const [btnSwitch, btnSwitchInfo] = [make(ButtonFixed), make(ButtonFixed)];
  const spSwitch = make(Skeleton, { data: switchFigure });
  // The wrap width equals the width of the text's box below, 340, and has to follow it if that
  // changes.
  const words = text(i18nKeys.ESTATE_UI_SWITCH_INFO, {
    fontSize: 28,
    color: colors.brown,
    overflow: 'shrink',
    wrap: 340,
  });
  // Hidden at first. It is returned with the buttons, so that the controller can show it when
  // asked for an explanation.
  const switchInfoNode = node('explanation', { x: 146, y: 128, size: [380, 110], active: false }, [
    sliced('ui/cell'),
    node('text', { size: [340, 84] }, words),
  ]);
  // The origin is the middle of the lower edge, so the switch at y = 65 fills the box of 130
  // exactly.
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
  // Apart from the group, these names have to equal the fields of EstateUICtrl, because the prefab
  // spreads them into it unchanged.
  return { group, btnSwitch, btnSwitchInfo, spSwitch, switchInfoNode };
}

function rightDown() {
  const btnGotoMerge = make(ButtonFixed);
  // As in the other corner, the origin is on the lower edge and the button sits at half its
  // height, 85 of 170.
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
  // The place lies above the lower right corner: that group ends at 30 + 170 = 200, and this
  // begins at 226. Their centres are in line, as 54 + 55 and 24 + 85 both give 109 from the right
  // edge. The outer node takes the slide and the inner one the tap, so a press does not touch the
  // node that moves.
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
  // icon gives each dot an Animation, so the lookup finds one. Mapping the pair gives a plain
  // array, which is why the two values need an assertion again further down.
  const [unitBtn_oneDot, unitBtn_twoDot] = packs.map(({ dot }) => dot.getComponent(Animation)!);
  const memorial = activityEntrance(ActBoardEntrance, 'memorial', 'hud/memorial');
  // These nodes lead the column in this order. They are made out here because the controller also
  // needs several of their parts, such as the pass, the bonus and the packs' buttons.
  const leftGroup = left([
    memorial,
    makeupEntrance(),
    passport.node,
    onceBonus.node,
    ...packs.map((pack) => pack.node),
  ]);
  const rightGroup = right();
  // The rest pattern takes the group out and leaves just the fields that the controller receives
  // under the same names.
  const { group: leftDownGroup, ...ofSwitch } = leftDown();
  const { group: rightDownGroup, btnGotoMerge } = rightDown();
  const { place, btnBack } = back();
  const starProgressIndicator = indicator();
  // The indicator is in the tree from the start but stays hidden until it is activated.
  starProgressIndicator.node.active = false;
  // The controller gets references to objects that are also placed below it. An object passed here
  // but left out of the children would be driven without ever being seen.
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
