/*
 * Assembles the running game as a single tree and connects its parts before anything is shown. The
 * estate, its buttons, the story figures and the tips are built at once, while the other views are
 * empty nodes that hold a loader. Components are wired to each other first, then the nodes are
 * sorted into layers, and at last GameManager receives the references. TransitionView gets the
 * list of which nodes belong to which view, and a curtain of two hedges covers the change between
 * them.
 */
import { AudioRes } from '../../core/audio/AudioRes.ts';
import { audioConfigs } from '../../core/audio/audioConfigs.ts';
import { E_curView } from '../../core/E_curView.ts';
import { LazyLoadAsset } from '../../core/LazyLoadAsset.ts';
import developerConsole from '../../devtools/console/console.prefab.ts';
import { Camera } from '../../engine/Camera.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Clip } from '../../engine/motion/Clip.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { Layer } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { screen } from '../../engine/screen.ts';
import { BlockInput } from '../../engine/ui/BlockInput.ts';
import { Canvas } from '../../engine/ui/Widget.ts';
import { EstateCameraCtrl } from '../../estate/camera/EstateCameraCtrl.ts';
import { EstateUICtrl } from '../../estate/hud/EstateUICtrl.ts';
import { EstateViewCtrl } from '../../estate/view/EstateViewCtrl.ts';
import estateScene from '../../estate/view/estate_view.prefab.ts';
import { FloatGiftEntrance } from '../../store/floatGift/FloatGiftEntrance.ts';
import { GuideManager } from '../../story/guides/GuideManager.ts';
import hintLayer from '../../story/guides/hint_layer.prefab.ts';
import { TachieCtrl } from '../../story/tachie/TachieCtrl.ts';
import tachie from '../../story/tachie/tachie.prefab.ts';
import { addStories } from '../../story/theatre.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import popups from '../../ui/popups/popups.prefab.ts';
import { LightTips } from '../../ui/tips/LightTips.ts';
import lightTips from '../../ui/tips/light_tips.prefab.ts';
import netTips from '../../ui/tips/net_tips.prefab.ts';
import { TransitionAnim } from '../../ui/views/TransitionAnim.ts';
import { TransitionView } from '../../ui/views/TransitionView.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { layer, whole } from '../../ui/widgets/layer.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import effectLayer from '../../wallet/effect_layer.prefab.ts';
import topBar from '../../wallet/top_bar.prefab.ts';
import { firstSight, viewEntries } from '../features.ts';
import { GameManager } from '../GameManager.ts';
import estateUiPrefab from './estate_ui.prefab.ts';

/**
 * A stand for a view that is loaded later: the node is inactive and knows only the path of its
 * prefab. The other parts can refer to the node before its content exists.
 */
const lazy = (name: string, _assetUUID: string) =>
  node(name, { active: false }, [whole(), make(LazyLoadAsset, { _assetUUID })]);

/** Two hedges that meet in the middle of the screen. */
const HEDGE = 620;
/**
 * The length of one half of the change; closing and opening each take this long.
 */
const SPEED = 0.5;
/**
 * Makes one clip for both hedges, mirrored by the sign of side: from 720 to 0 the left one runs
 * from -720 and the right one from 720. The paths have to equal the names given to hedge. At the
 * end the clip calls a method by its name, so 'outEnd' and 'inEnd' must not be renamed on one side
 * only.
 */
const hedges = (name: string, from: number, to: number, call: string): Clip => ({
  name,
  length: SPEED,
  times: 1,
  tracks: [-1, 1].map((side) => ({
    path: side < 0 ? 'left' : 'right',
    property: 'x',
    keys: [
      [0, side * from],
      [1, side * to, to ? 'cubicIn' : 'cubicOut'],
    ],
  })),
  events: [{ at: 1, call }],
});
const hedge = (name: string, side: number) => {
  // larger than the screen needs: where frames are few, they may stop just before they meet while the next view is
  // built
  const scale = 1.06 * Math.max(1, screen.height / 1800);
  // At rest the centre is 310 - 72 = 238 from the middle, so each hedge reaches at least 72 across
  // it and the two overlap. A screen 2160 high gives a scale of 1.06 * 1.2 = 1.272; one of 1800 or
  // less keeps 1.06. The height is read once, when the hedge is made.
  const made = node(name, { x: side * (HEDGE / 2 - 72), size: [HEDGE, 1800], scale }, [picture('scene/curtain')]);
  made.scaleX *= -side; // they mirror each other
  return made;
};
const closing = hedges('anim_zc_001_out', HEDGE + 100, 0, 'outEnd');
const opening = hedges('anim_zc_002_in', 0, HEDGE + 100, 'inEnd');

export default prefab(() => {
  // Made first, because the estate's camera control needs it long before it gets its place in the
  // tree.
  const uiCamera = make(Camera, { priority: 10 });
  const estateView = estateScene.build();
  // Inactive like the lazy views, although it is built already.
  estateView.active = false;
  estateView.findComponent(EstateCameraCtrl)!.uiCamera = uiCamera;
  const mergeView = lazy('merge_view', 'app/scenes/merge_view');
  // The names are matched by position, so both lists have to keep the same order.
  const [map, treasure, dress, party] = [
    lazy('map_view', 'estate/map/estate_map'),
    lazy('act_treasure_view', 'app/scenes/treasure_room'),
    lazy('role_dress_view', 'app/scenes/dress_room'),
    lazy('dj_view', 'collections/party/dj_view'),
  ];
  // a box that was closed there comes back with the next visit
  party.getComponent(LazyLoadAsset)!.isDestroyLazyOnDeactive = true;
  const estateUi = estateUiPrefab.build();
  const estateUI = estateUi.getComponent(EstateUICtrl)!;
  const mapLoader = map.getComponent(LazyLoadAsset)!;
  // The map, too, is discarded when its node is deactivated and loaded anew for the next visit.
  mapLoader.isDestroyLazyOnDeactive = true;
  // The estate and its buttons are separate trees, so the view cannot find the controller among
  // its own children and is given it here, with the loader of the map.
  Object.assign(estateView.findComponent(EstateViewCtrl)!, { uiCtrl: estateUi.getComponent(EstateUICtrl), mapLoader });
  const storyCanvas = tachie.build();
  const tachieUI = storyCanvas.getComponent(TachieCtrl)!;
  // Needs both the estate and the story figures, so it has to come after both are built.
  addStories(estateView, tachieUI);
  // This one bar serves the merge board and the estate: it is listed under both views below, yet
  // has a single place in the tree.
  const property = topBar.build();
  property.name = 'property';
  const tips = lightTips.build();

  // The clips are stored under their own names, and TransitionView is given the same two names, so
  // that they cannot drift apart.
  const anim = make(Animation, { clips: { [closing.name]: closing, [opening.name]: opening } });
  const tip = text(i18nKeys.COMMON_TRANSITION_TIPS, { fontSize: 40, outline: colors.brown });
  // The animation sits on the parent of the two hedges, which it finds by name. BlockInput keeps
  // taps from reaching the views while the curtain is active.
  const curtain = layer('curtain', [
    anim,
    make(TransitionAnim),
    make(BlockInput),
    hedge('left', -1),
    hedge('right', 1),
    node('loading', {}, tip),
  ]);
  // An active curtain would cover the screen and take the taps, so it starts inactive.
  curtain.active = false;
  // A view may own several nodes, and a node may belong to several views, as property does. A new
  // view needs an entry here and a place in one of the layers below.
  const transition = make(TransitionView, {
    exitAnimationName: closing.name,
    enterAnimationName: opening.name,
    anim,
    lbLoading: tip,
    entries: viewEntries,
    firstSight,
    managedViews: [
      { viewId: E_curView.Merge, viewNodes: [mergeView, property] },
      { viewId: E_curView.Estate, viewNodes: [estateView, estateUi, property] },
      { viewId: E_curView.Map, viewNodes: [map] },
      { viewId: E_curView.ActTreasure, viewNodes: [treasure] },
      { viewId: E_curView.RoleDress, viewNodes: [dress] },
      { viewId: E_curView.DJ, viewNodes: [party] },
    ],
  });

  const backgroundCanvas = layer('background');
  const mergeCanvas = layer('merge', [mergeView]);
  const contentCanvas = layer('content', [map, treasure, dress, party]);
  // Separate from the curtain's blocker: GameManager gets this one to stop input by itself. It
  // starts inactive, or nothing could be tapped.
  const blockInput = layer('block_input', [make(BlockInput)]);
  blockInput.active = false;
  // The loader sits on a child of its own, while FloatGiftEntrance on the parent holds a reference
  // to it.
  const gift = make(LazyLoadAsset, { _assetUUID: 'store/floatGift/gift_balloon' });
  const floatGift = layer('float_gift', [
    node('entrance', {}, [make(FloatGiftEntrance, { loader: gift }), node('gift', {}, [gift])]),
  ]);
  // on a board its balloon rises behind the time for the next power
  const mainUICanvas = layer('main_ui', [estateUi, floatGift, property]);
  const hints = hintLayer.build();
  const popLayer = popups.build();
  popLayer.name = 'pop_layer';

  // The estate stands beside ui_canvas and not in it, whereas the other views are inside. Within
  // the canvas the order goes from the background to the views, the hints, the stories, the popups
  // and the top layer, which holds the transition and the tips. The console is built only in
  // development.
  return node('Game', {}, [
    make(GameManager, {
      estateCanvas: estateView,
      backgroundCanvas,
      mergeCanvas,
      contentCanvas,
      mainUICanvas,
      uiCamera,
      lightTips: tips.findComponent(LightTips)!,
      transition,
      estateUI,
      tachieUI,
      blockInput,
    }),
    make(GuideManager, { finger_sk: hints.findComponent(Skeleton)!, maskBtn: hints.find('mask_btn')! }),
    make(AudioRes, { audioConfigs: audioConfigs() }),
    node('ui_camera', {}, [uiCamera]),
    estateView,
    node('ui_canvas', { layer: Layer.Ui }, [
      make(Canvas),
      backgroundCanvas,
      mergeCanvas,
      contentCanvas,
      mainUICanvas,
      hints,
      storyCanvas,
      layer('pop', [popLayer]),
      layer('top', [
        effectLayer.build(),
        layer('transition', [transition, curtain]),
        tips,
        netTips.build(),
        blockInput,
      ]),
      ...(import.meta.env.DEV ? [developerConsole.build()] : []),
    ]),
  ]);
});
