import { make, node, type Prefab, prefab } from '../../../engine/prefab.ts';
import { Sprite } from '../../../engine/Sprite.ts';
import { Layout } from '../../../engine/ui/Layout.ts';
import { ViewStack } from '../../../ui/views/ViewStack.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { sliced } from '../../../ui/widgets/panel.ts';
import { label } from '../../../ui/widgets/text.ts';
import { clock } from '../parts.ts';
import { ShopShelf } from './ShopShelf.ts';
import { ShopShelfTitle } from './ShopShelfTitle.ts';
import { ShopShelfVessel } from './ShopShelfVessel.ts';
import { shelfTitles } from './shelfTitles.ts';
import pack from './shop_pack.prefab.ts';
import stall from './shop_stall.prefab.ts';

const WIDTH = 720;

const vessel = (name: string, pfStall: Prefab, perRow: number, width: number, height: number) =>
  prefab(() =>
    node(name, { size: [WIDTH, 0], anchor: [0.5, 1] }, [
      make(ShopShelfVessel, { pfStall, perRow, place: { width, height } }),
    ]),
  );
const pfVessel = vessel('vessel', stall, 3, 238, 390);
const pfVesselEx = vessel('vessel_wide', pack, 1, WIDTH, 246);

/** A shelf of any shop, as long as its goods need. */
export default prefab(() => {
  const [spTitleCanRefresh, spTitleNoRefresh] = [make(Sprite), make(Sprite)];
  const lbName = label('', {
    fontSize: 34,
    color: colors.white,
    outline: colors.brown,
    align: 'left',
    overflow: 'shrink',
  });
  const time = clock('time', { x: 268, y: 8 }, { color: colors.white, outline: colors.brown });
  const icon = (name: string, sprite: Sprite) => node(name, { x: -310, y: 12, size: [68, 68] }, [sprite]);
  const can = icon('can_refresh', spTitleCanRefresh);
  const no = icon('no_refresh', spTitleNoRefresh);
  const vsIfRefresh = make(ViewStack, {
    viewStacks: [
      { name: 'can_refresh', nodes: [can, time.box] },
      { name: 'no_refresh', nodes: [no] },
    ],
  });
  const title = make(ShopShelfTitle, {
    vsIfRefresh,
    spTitleCanRefresh,
    spTitleNoRefresh,
    lbRefreshTime: time.time,
    lbName,
    titleSpriteFrameConfig: shelfTitles,
  });
  node('title', { size: [WIDTH, 84] }, [
    title,
    vsIfRefresh,
    node('visual', { size: [WIDTH, 76] }, [
      sliced('store/shelf'),
      can,
      no,
      node('name', { x: -262, y: 7, size: [400, 46], anchor: [0, 0.5] }, lbName),
      time.box,
    ]),
  ]);
  return node('shop_shelf', { size: [WIDTH, 0], anchor: [0.5, 1] }, [
    make(ShopShelf, { title, pfVessel, pfVesselEx }),
    make(Layout, { gap: 8, grows: true }),
    title.node,
  ]);
});
