import bingoEntrance from '../../activities/bingo/bingo_entrance.prefab.ts';
import { PassportOrderContent } from '../../activities/passport/PassportOrderContent.ts';
import passTray from '../../activities/passport/pass_tray.prefab.ts';
import treasureTray from '../../activities/treasure/treasure_tray.prefab.ts';
import { Gift } from '../../board/gifts/Gift.ts';
import giftQueue from '../../board/gifts/gift_queue.prefab.ts';
import { bagFigure, IDLE } from '../../board/screen/bagFigure.ts';
import { boardSize, boardView, CELL, lastCell } from '../../board/screen/board.ts';
import { boardSwitch, bottomBar } from '../../board/screen/bottomBar.ts';
import circle from '../../board/screen/circle.prefab.ts';
import { Hover } from '../../board/screen/Hover.ts';
import { MergeLayer } from '../../board/screen/MergeLayer.ts';
import { MergeView } from '../../board/screen/MergeView.ts';
import { TallScreen } from '../../board/screen/TallScreen.ts';
import { ThingPool } from '../../board/things/ThingPool.ts';
import thing from '../../board/things/thing_ui.prefab.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Button } from '../../engine/ui/Button.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import taskInOrder from '../../estate/shortcut/task_in_order.prefab.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import dog from '../../orders/dog.prefab.ts';
import { orderBar } from '../../orders/order_bar.prefab.ts';
import orderElement from '../../orders/order_element.prefab.ts';
import { ShopBtn } from '../../store/shelves/deals/ShopBtn.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { layer } from '../../ui/widgets/layer.ts';
import { bush, butterfly, clouds } from '../../ui/widgets/outdoors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { orderNeighbours } from '../features.ts';

/** The garden behind the fence, and its mirror images at both sides for wide screens. */
function garden() {
  const [width, height] = [1250, 2250];
  const part = (name: string, x: number, scaleX: number) =>
    Object.assign(
      node(name, { x, y: 125, size: [width, height] }, [
        picture('scene/board'),
        bush('scene/bush_green', -525, 392, 1.65),
        bush('scene/bush_green', -212, 392, 1.2),
        bush('scene/bush_pink', -362, 380, 1),
        bush('scene/bush_green', 250, 392, 1.35),
        bush('scene/bush_green', 537, 392, 1.75),
        bush('scene/bush_pink', 394, 380, 1),
        node('fence', { y: 397, size: [width, 176] }, [picture('scene/fence')]),
      ]),
      { scaleX },
    );
  // pale with distance
  const house = node('house', { x: 78, y: 722, size: [190, 217], anchor: [0.5, 0], opacity: 205 }, [
    picture('scene/house'),
  ]);
  return node('background', {}, [
    part('left', -width, -1),
    part('middle', 0, 1),
    part('right', width, -1),
    clouds(740),
    house,
    butterfly(560),
  ]);
}

/**
 * Along the fence: the mascot, the gift queue as wide as there are gifts, the orders, a task of the treasure hunt, and the
 * way to the bingo. The cards pass behind the first two.
 */
function head() {
  const { orderNode, orderMask } = orderBar(
    taskInOrder,
    make(PassportOrderContent, { pfTray: passTray, pfElem: orderElement }),
  );
  const giftNode = giftQueue.build();
  const row = make(Layout, { kind: 'row' });
  const orderFront = node('front', { size: [0, 200], anchor: [0, 0.5] }, [
    make(Layout, { kind: 'row', grows: true }),
    dog.build(),
    giftNode,
  ]);
  const parts = [row, orderNode.node, treasureTray.build(), bingoEntrance.build()];
  node('head', { y: 532 }, [node('lower', { size: [790, 200] }, parts), orderFront]);
  return { orderNode, orderMask, orderFront, giftNode, gift: giftNode.findComponent(Gift)! };
}

function mergeLayer() {
  const board = boardView();
  const bagSpine = make(Skeleton, { data: bagFigure, animation: IDLE });
  const bagBtn = make(Button);
  node('bag', { size: [CELL, CELL] }, [
    bagBtn,
    node('nook', {}, [picture('ui/nook')]),
    node('figure', { y: 3, scale: 0.9 }, [bagSpine]),
  ]);
  const infoBtn = make(Button, { pressedScale: 1 });
  node('info', { x: -boardSize[0] / 2 + 30, y: boardSize[1] / 2 - 10, size: [60, 20] }, [infoBtn]);

  const bgNode = garden();
  const orders = head();
  const dot = redDot({ x: 38, y: 38 });
  const description = bottomBar([make(ShopBtn, { dot }), dot]);
  const row = orders.orderNode.node.parent!;
  const grounded = [
    bgNode,
    node('game_node', { y: -65 }, [board.node, node('bag_node', lastCell, [bagBtn.node]), infoBtn.node]),
    row.parent!,
    description.node.parent!,
    // where the order bar leaves a place
    node('boards', { x: 342, y: 532, size: [0, 0], scale: 0.86 }, [
      make(Layout, { grows: true }),
      boardSwitch('to_makeup', BOARD_ID.MAKEUP, 'icon/makeup', {}),
      boardSwitch('to_memorial', BOARD_ID.MEMORIAL, 'icon/memorial', {}),
    ]),
  ];
  const tallScreen = make(TallScreen, { grounded, head: row.parent!, row });
  const bottom = { bagBtn, infoBtn, bagSpine, description };
  return layer('merge_layer', [
    make(MergeLayer, { bgNode, boardView: board, orderNeighbours, tallScreen, ...orders, ...bottom }),
    tallScreen,
    ...grounded,
  ]);
}

/** The main view with the boards. */
export default prefab(() => {
  const mergeNode = mergeLayer();
  const actBoardNode = layer('act_board');
  const HoverNode = node('hover_layer', {});
  return layer('merge_view', [
    make(MergeView, { HoverNode, mergeNode, actBoardNode }),
    make(ThingPool, { thing, hover: HoverNode }),
    mergeNode,
    actBoardNode,
    node('circle_layer', {}, [make(Hover, { fx_circle_prefab: circle })]),
    HoverNode,
  ]);
});
