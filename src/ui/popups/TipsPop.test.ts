import { beforeEach, describe, expect, test } from 'vitest';
import { assetLists } from '../../app/assetLists.ts';
import { serviceList } from '../../app/serviceList.ts';
import { PopupId } from '../../core/PopupId.ts';
import { openServices, services } from '../../core/services.ts';
import { expectNoLeftovers } from '../../core/testing/leftovers.ts';
import { assets } from '../../engine/assets/assets.ts';
import { Camera } from '../../engine/Camera.ts';
import { World } from '../../engine/headless/World.ts';
import { Label } from '../../engine/Label.ts';
import { make, node } from '../../engine/prefab.ts';
import { Canvas } from '../../engine/ui/Widget.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { i18n } from '../i18n/i18n.ts';
import { LightTips } from '../tips/LightTips.ts';
import lightTips from '../tips/light_tips.prefab.ts';
import popups from './popups.prefab.ts';
import type { TipsParam } from './TipsParam.ts';
import type { TipsPop } from './TipsPop.ts';

let world: World;
let log: string[];
const act = (what: string) => () => void log.push(what);
const none = { active: false } as const;

const dialog = () => services.popupManager!.getExistsPopup(PopupId.REFRESH_CONFIRM)?.popup as TipsPop;
async function show(...param: [TipsParam[1], ...Partial<[TipsParam[2], TipsParam[3], TipsParam[4], TipsParam[5]]>]) {
  const [tip, one = none, two = none, close, tickets] = param;
  services.popupManager!.open(PopupId.REFRESH_CONFIRM, { data: { param: ['Title', tip, one, two, close, tickets] } });
  await world.pass(0.5);
  return dialog();
}
const tap = (at: { node: { worldPosition: { x: number; y: number } } }) => {
  const { x, y } = at.node.worldPosition;
  return world.tap({ x: x + 405, y: y + 720 });
};

beforeEach(async () => {
  world = new World();
  openServices(serviceList);
  assets.open(assetLists);
  await assets.load(PopupId.REFRESH_CONFIRM); // its chunk takes true time
  i18n.init('en');
  log = [];
  world.loop.scene.add(node('camera', {}, [make(Camera)]));
  world.loop.scene.add(node('canvas', {}, [make(Canvas), popups.build(), lightTips.build()]));
});

describe('the hint dialog', () => {
  test('shows each kind of tip, and nothing of the one before', async () => {
    const gold = await show({ type: 1, tip: 'one', iconType: PropertyType.Gold }, none, none, undefined, {
      active: true,
    });
    expect(gold).toMatchObject({ coinIcon: { active: true }, diamondIcon: { active: false } });
    expect(gold).toMatchObject({ oneTip: { active: true }, twoTip: { active: false }, property: { active: true } });
    await tap(gold.closeBtn!);
    await world.pass(0.5);
    const plain = await show({ type: 3, tip: 'three' });
    expect(plain).toBe(gold);
    expect(plain).toMatchObject({ oneTip: { active: false }, twoTip: { active: true }, property: { active: false } });
    expect(plain.oneBtnTip2.node.active).toBe(true);
    plain.onInit({ param: ['Title', { type: 2, tip: 'two' }, none, none] });
    expect(plain.oneBtnTip2.node.active).toBe(false);
  });

  test.each([
    ['5', 'property/5-1', 'property/5-1'],
    ['6', 'property/6-1', 'property/4-1'],
  ])('with the icon %s shows %s on button one and %s on button two', async (icon, one, two) => {
    const button = { active: true, icon, name: '×5', func: act('') } as const;
    const popup = await show({ type: 2, tip: '' }, button, button);
    expect([popup.oneBtnIcon.frame, popup.twoBtnIcon.frame]).toEqual([one, two]);
  });

  test.each([
    [3, 0xff4545],
    [4, 0xffffff],
  ])('counts %i advert tickets in the colour %i', async (count, color) => {
    services.dataManager.property.adTicket = count;
    const popup = await show({ type: 2, tip: '' }, none, none, undefined, { active: true });
    expect(popup.property_count).toMatchObject({ text: `${count}`, color });
  });

  test('runs an action once however often its button is tapped, then the close action', async () => {
    const pay = { active: true, name: 'Pay', func: act('pay') } as const;
    const popup = await show({ type: 2, tip: '' }, pay, none, { active: false, func: act('close') });
    expect(popup.closeBtn!.node.active).toBe(false);
    await tap(popup.oneBtn);
    await tap(popup.oneBtn);
    await world.pass(0.5);
    expect(log).toEqual(['pay', 'close']);
    expect(dialog()).toBeUndefined();
  });

  test('runs nothing before it is open, and stays open under a button without an action', async () => {
    const button = { active: true, name: 'Pay', func: act('pay') };
    services.popupManager!.open(PopupId.REFRESH_CONFIRM, {
      data: { param: ['Title', { type: 2, tip: '' }, button, { active: true, name: 'Hm' }] },
    });
    await world.until(() => dialog());
    await world.frames(6);
    await tap(dialog().oneBtn);
    await world.pass(0.5);
    await tap(dialog().twoBtn);
    await world.tap({ x: 5, y: 5 }); // beside it
    await world.pass(0.5);
    expect(log).toEqual([]);
    expect(dialog()).toBeDefined();
  });

  test('tells of a login elsewhere, once, also while it asks something else', async () => {
    await show({ type: 2, tip: 'Sell it?' }, { active: true, name: 'Yes', func: act('sell') });
    services.popupManager!.pause();
    const { agent } = services.networkManager;
    agent.reloginTip();
    agent.reconnectTip();
    await world.pass(0.5);
    expect(dialog().twoTip.find('tip')!.getComponent(Label)!.text).toContain('logged in elsewhere');
    await tap(dialog().oneBtn);
    await world.pass(0.5);
    expect([world.reloads, log]).toEqual([1, []]);
    expect(dialog().twoTip.find('tip')!.getComponent(Label)!.text).toBe('Sell it?');
  });

  test('leaves nothing behind', () =>
    expectNoLeftovers(world, async () => {
      const popup = await show({ type: 1, tip: 'tip' }, { active: true, icon: '5', name: 'Pay', func: act('') });
      await tap(popup.oneBtn);
      await world.pass(0.5);
    }));
});

describe('the toast', () => {
  test('shows the latest text alone, from the start, and fades', async () => {
    const toast = world.loop.scene.findComponent(LightTips)!;
    expect(toast.node.active).toBe(false);
    toast.show('first', 'more');
    await world.pass(1.5);
    toast.show('second');
    await world.pass(1.5);
    expect(toast).toMatchObject({ tipsContent: { text: 'second' }, tipsContent2: { text: '' } });
    expect(toast.node_ani.node.opacity).toBe(255);
    await world.pass(0.6);
    expect(toast.node_ani.node.opacity).toBe(0);
  });
});
