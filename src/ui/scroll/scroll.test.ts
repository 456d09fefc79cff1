/*
 * Checks the sizes, offsets and visibility that the scroll helpers work out, and also the picture
 * scaler and the batch that draws by index. The tests build a small list in a headless world, call
 * one helper and compare the result with numbers that can be worked out by hand. The helpers find
 * their scroll view or layout on the nodes, so the components are put together before they are
 * called.
 */
import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { openServices } from '../../core/services.ts';
import { World } from '../../engine/headless/World.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { CustomBatcherRenderIndex, CustomBatchRender } from '../pictures/CustomBatchRender.ts';
import { SizeLimitedScaler } from '../SizeLimitedScaler.ts';
import {
  SCROLL_VIEW_HELPER_DIRECTION as DIRECTION,
  SCROLL_VIEW_HELPER_ORDER as ORDER,
  SCROLL_VIEW_HELPER_FOLLOWER_STOP_TYPE as STOP,
} from './directions.ts';
import { ScrollViewExAutoHide } from './ScrollViewExAutoHide.ts';
import { ScrollViewHelperLocate } from './ScrollViewHelperLocate.ts';
import { ScrollViewHelperResize } from './ScrollViewHelperResize.ts';
import { ScrollViewHelperWithFollower } from './ScrollViewHelperWithFollower.ts';
import { SelfResizer } from './SelfResizer.ts';

let world: World;
const show = (shown: Node) => world.loop.scene.add(shown);
/**
 * The inner node is each item's first child, the one that auto-hiding switches.
 */
const items = (count: number, size: readonly [number, number]) =>
  Array.from({ length: count }, (_, i) => node(`${i}`, { size }, [node('shown', {})]));
/**
 * Top and bottom differ, so a follower's height tells which of them was counted.
 */
const padding = { left: 5, right: 5, top: 0, bottom: 20 };

beforeEach(() => {
  world = new World();
  openServices(serviceList);
});

test('items far outside the viewport are hidden', () => {
  const column = items(25, [100, 80]);
  // The first four items lie 100, 450, 930 and 1000 below the content's top; for the others the
  // sum is NaN, which becomes 0.
  for (const [i, item] of column.entries()) item.y = 1000 - [100, 450, 930, 1000][i]! || 0;
  const content = node('content', { size: [100, 2000] }, column);
  const mask = node('mask', { size: [100, 400] }, [content]);
  const scroll = make(ScrollViewExAutoHide, { content, mask, dir: DIRECTION.VERTICAL });
  show(node('list', {}, [scroll, mask]));
  scroll.scrollToOffset({ y: 500 });
  const shown = () => column.slice(0, 4).map((item) => item.children[0]!.active);
  // At an offset of 500 with a viewport of 400 and items of 80, distances from 500 - 80 = 420 to
  // 900 + 40 = 940 are shown.
  expect(shown()).toEqual([false, true, true, false]);
  scroll.autoHide = false;
  scroll.scrollToOffset({ y: 0 });
  // With auto-hiding off, scrolling back to the top leaves the items as they were.
  expect(shown()).toEqual([false, true, true, false]);
});

// The content is 600 longer than the viewport. Item 0 would give (1000 - 100) / 600 = 1.5, which
// is cut to 1; item 7 gives (1000 - 800) / 600 = 1 / 3.
test.each([
  [0, ORDER.BACKWARD, 1],
  [7, ORDER.BACKWARD, 1 / 3],
  [7, ORDER.FORWARD, 0],
])('item %i in order %i scrolls to the share %f', (index, order, share) => {
  const container = node('content', { size: [100, 1000] }, [make(Layout), ...items(10, [100, 100])]);
  const scroll = make(ScrollView, { content: container });
  const locate = make(ScrollViewHelperLocate, { scroll, container });
  show(node('list', { size: [100, 400] }, [scroll, locate, container]));
  locate.scrollToIndexVer(index, order, 0, false);
  // A share of 1 is the top of the list, where the offset is 0.
  expect(scroll.offset.y).toBeCloseTo(600 * (1 - share));
});

// The items need 10 + 3 * 100 + 2 * 10 = 330, and the inactive one adds nothing. A list of 400
// shrinks to that, one of 300 stays and scrolls. In the vertical direction nothing is changed, so
// the view keeps its width of 1.
test.each([
  [400, DIRECTION.HORIZONTAL, 330, false],
  [300, DIRECTION.HORIZONTAL, 300, true],
  [400, DIRECTION.VERTICAL, 1, true],
])('a strip of %i units in direction %i gets %i long', (width, dir, length, elastic) => {
  const layout = make(Layout, { kind: 'row', gap: 10, padding });
  const content = node('content', {}, [layout, ...items(3, [100, 80]), node('hidden', { active: false })]);
  const scroll = make(ScrollView, { content, horizontal: true });
  const view = node('view', { size: [1, 1] });
  const resize = make(ScrollViewHelperResize, { dir, nodeList: [view] });
  show(node('list', { size: [width, 80] }, [scroll, resize, content]));
  resize.autoResize();
  expect([view.width, scroll.elastic]).toEqual([length, elastic]);
});

// Two items with their gaps take 2 * 90 = 180. Stopping in the middle adds 40, stopping between
// adds 85, and the backward order adds the bottom padding of 20.
test.each([
  [STOP.MIDDLE, ORDER.BACKWARD, 240],
  [STOP.BETWEEN, ORDER.BACKWARD, 285],
  [STOP.MIDDLE, ORDER.FORWARD, 220],
])('a follower that stops at %i in order %i gets %i high', (stop, order, height) => {
  const container = node('content', {}, [make(Layout, { gap: 10, padding }), ...items(3, [100, 80])]);
  const follower = node('bar', {});
  const helper = make(ScrollViewHelperWithFollower, { container, follower });
  show(node('list', {}, [make(ScrollView, { content: container }), helper, container, follower]));
  helper.followTo(2, order, stop);
  expect(follower.height).toBe(height);
});

test('a node takes the height that others leave over', () => {
  const targets = [node('a', { size: [1, 100] }), node('b', { size: [1, 50], active: false })];
  const rest = make(SelfResizer, { targets });
  show(node('all', { size: [1, 400] }, [node('rest', {}, [rest]), ...targets]));
  rest.resizeHeight();
  // Only the active node's 100 is taken from the parent's 400; the inactive one's 50 is left in.
  expect(rest.node.height).toBe(300);
});

// The picture keeps its proportions and grows or shrinks until it meets the tighter limit: 200 by
// 50 is halved, 20 by 40 is enlarged 2.5 times. A limit of 0 does not count, and with both at 0
// the node keeps its own size of 7 by 7.
test.each([
  [
    [100, 100],
    [200, 50],
    [100, 25],
  ],
  [
    [100, 100],
    [20, 40],
    [50, 100],
  ],
  [
    [0, 80],
    [40, 20],
    [160, 80],
  ],
  [
    [0, 0],
    [40, 20],
    [7, 7],
  ],
])('a box of %j shows a picture of %j as large as %j', ([limitedWidth, limitedHeight], [width, height], size) => {
  const scaler = make(SizeLimitedScaler, { limitedWidth: limitedWidth!, limitedHeight: limitedHeight! });
  scaler.spriteFrame = 'ui/dot'; // there is no sprite yet
  const at = show(node('icon', { size: [7, 7] }, [make(Sprite), scaler]));
  scaler.spriteFrame = { width: width!, height: height! };
  expect([at.width, at.height]).toEqual(size);
});

test('a batch is drawn by index, and anew after a change', () => {
  const indexes = [2, 0, 1].map((index) => make(CustomBatcherRenderIndex, { index }));
  const parts = [...indexes.map((index, i) => node('ABC'[i]!, {}, [index])), node('D', {})];
  const batch = make(CustomBatchRender);
  show(node('batch', {}, [batch, ...parts]));
  const order = () => batch.sorted.map(({ name }) => name).join('');
  // D has no index and comes after B with 0 and before C with 1.
  expect(order()).toBe('BDCA');
  indexes[1]!.index = 3;
  expect(order()).toBe('DCAB');
  // A and B now share index 3, so their order among the siblings decides, and B was moved to the
  // front.
  parts[1]!.setSiblingIndexToFirst();
  indexes[0]!.index = 3;
  expect(order()).toBe('DCBA');
});
