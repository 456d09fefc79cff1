import { expect, test } from 'vitest';
import { openPopup } from '../../app/testing/openPopup.ts';
import { openScene } from '../../app/testing/openScene.ts';
import { PopupId } from '../../core/PopupId.ts';
import { Camera } from '../../engine/Camera.ts';
import { World } from '../../engine/headless/World.ts';
import { Label } from '../../engine/Label.ts';
import { shake } from '../../engine/motion/clips.ts';
import { make, node } from '../../engine/prefab.ts';
import type { SettingPop } from '../../social/settings/SettingPop.ts';
import { i18n } from '../i18n/i18n.ts';
import type { CommonNoticePop } from './CommonNoticePop.ts';
import { CommonSpineShowPop } from './CommonSpineShowPop.ts';
import { helpShow } from './helpShow.ts';

const { COMMON_NOTICE, SETTINGS } = PopupId;
const linesOf = (pop: CommonNoticePop) =>
  pop.scroll.content.children.filter(({ active }) => active).map((box) => box.findComponent(Label)!.plainText);

test.each(['zh', 'en'])('the settings show what the player agrees to, to its end (%s)', async (language) => {
  const { game, world, tap } = await openScene(SETTINGS, COMMON_NOTICE);
  i18n.init(language);
  const { popupManager } = game;
  await world.finish(popupManager!.open(SETTINGS));
  const settings = popupManager!.getExistsPopup(SETTINGS)!.popup as SettingPop;
  const titles: string[] = [];
  for (const button of [settings.btnTerm, settings.btnPolicy]) {
    await tap(button.node);
    await world.pass(1);
    const pop = popupManager!.getExistsPopup(COMMON_NOTICE)!.popup as CommonNoticePop;
    titles.push(pop.title.text);
    expect([linesOf(pop).length, pop.node.height]).toEqual([10, 1020]);
    expect(pop.scroll.offset.y).toBeCloseTo(0);
    const middle = Camera.all[0]!.toScreen(pop.scroll.node.worldPosition);
    await world.drag(middle, { x: middle.x, y: middle.y + 300 });
    await world.pass(1);
    expect(pop.scroll.offset.y).toBeCloseTo(pop.scroll.range.y);
    await tap(pop.closeBtn!.node);
    await world.pass(1);
  }
  expect(titles).toEqual(language === 'zh' ? ['用户协议', '隐私政策'] : ['User Agreement', 'Privacy Policy']);
});

test('a long notice comes over several frames, and a shorter one after it leaves nothing of it', async () => {
  const { world, popup } = await openPopup<CommonNoticePop>(COMMON_NOTICE);
  const text = (name: string, count: number) => Array.from({ length: count }, (_, i) => `${name}${i}`);
  popup.onInit({ param: { content: text('old', 25).join('\n') } });
  const counts = [linesOf(popup).length];
  for (let i = 0; i < 4; i++) {
    await world.frames(1);
    counts.push(linesOf(popup).length);
  }
  expect(counts).toEqual([10, 10, 20, 25, 25]);
  popup.onInit({ param: { content: text('old', 25).join('\n') } });
  popup.onInit({ param: { content: text('new', 3).join('\n') } });
  await world.frames(8);
  expect([linesOf(popup), popup.node.height]).toEqual([text('new', 3), 720]);
});

test('a help animation plays once; an unknown one leaves the popup empty', async () => {
  const world = new World();
  const root = helpShow({ jigsaw_readme: { animations: { animation: shake(1) } } });
  world.loop.scene.add(node('canvas', {}, [make(Camera)])).add(root);
  const pop = root.getComponent(CommonSpineShowPop)!;
  const [{ spine }] = pop.spineConfigs as [(typeof pop.spineConfigs)[0]];
  pop.onInit({ param: { spineName: 'jigsaw_readme' } });
  let ended = 0;
  spine.completeListener = () => ended++;
  await world.pass(3);
  expect([spine.node.active, ended]).toEqual([true, 1]);
  pop.onInit({ param: { spineName: 'other' } });
  expect(spine.node.active).toBe(false);
});
