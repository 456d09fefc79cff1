import { beforeEach, expect, test, vi } from 'vitest';
import { serviceList } from '../app/serviceList.ts';
import { Feature } from '../core/async/Feature.ts';
import { openServices } from '../core/services.ts';
import { assets, type PictureAsset } from '../engine/assets/assets.ts';
import type { FrameName } from '../engine/frames.gen.ts';
import { World } from '../engine/headless/World.ts';
import { Label, RichText } from '../engine/Label.ts';
import type { Node } from '../engine/Node.ts';
import { make, node } from '../engine/prefab.ts';
import { Sprite } from '../engine/Sprite.ts';
import { i18n } from './i18n/i18n.ts';
import { i18nKeys } from './i18n/i18nKeys.ts';
import { LocalizedLabel } from './LocalizedLabel.ts';
import { LocalizedSprite, LocalizedSpriteItem } from './LocalizedSprite.ts';
import { SizeLimitedScaler } from './SizeLimitedScaler.ts';

let world: World;
/** what the asset store was asked for and hasn't given yet */
let loads: Map<string, Feature<PictureAsset>>;
const show = (shown: Node) => world.loop.scene.add(shown);
const path = (name: string) => `textures/${name}/spriteFrame`;
async function give(frame: FrameName) {
  loads.get(path(frame))!.resolve({ frame, width: 40, height: 20 });
  await world.frames(1);
}

beforeEach(() => {
  world = new World();
  openServices(serviceList);
  assets.open({});
  loads = new Map();
  vi.spyOn(assets, 'load').mockImplementation((id) => {
    const load = new Feature<PictureAsset>();
    loads.set(id, load);
    return load.get() as never;
  });
  i18n.ready = false;
  i18n.language = 'zh';
});

test('labels keep their stored text until a language is set, then follow it', () => {
  const localize = (...labels: Label[]) => {
    const localized = make(LocalizedLabel, { key: i18nKeys.STORE_LACK_TITLE, parameters: ['A', 'B'] });
    show(node('text', {}, [...labels, localized]));
    return localized;
  };
  const [label, rich, both] = [0, 1, 2].map(() => make(Label, { text: 'stored' }));
  const richText = make(RichText, { text: 'stored' });
  const hidden = localize(label!);
  const texts = () => [label!, rich!, both!, richText].map(({ text }) => text);
  localize(rich!);
  expect(texts().slice(0, 2)).toEqual(['stored', 'stored']);
  i18n.init('en');
  localize(both!, richText);
  hidden.node.active = false;
  i18n.updateSceneRenderers();
  expect(texts()).toEqual(['stored', 'Insufficient A', 'stored', 'Insufficient A']);
  hidden.key = i18nKeys.COMMON_CLAIM;
  expect(label!.text).toBe('Claim');
  hidden.parameters = [];
  hidden.key = '';
  expect(label!.text).toBe('Claim');
});

const items = () => [
  new LocalizedSpriteItem({ spriteFrameUUID: path('ui/dot'), sizeMode: 'raw', size: { width: 9, height: 8 } }),
  new LocalizedSpriteItem({ spriteFrameUUID: path('ui/cell') }),
  new LocalizedSpriteItem({ language: 'en', spriteFrameUUID: path('ui/close'), scale: { x: 2, y: 3 } }),
];

test('a picture follows the language, and one that comes too late never shows', async () => {
  const sprite = make(Sprite, { frame: 'ui/white' });
  const localized = make(LocalizedSprite, { spriteList: items(), isCustomSprite: true, isCustomUITransform: true });
  show(node('title', {}, [sprite, localized]));
  expect([i18n.ready, i18n.language, sprite.enabled]).toEqual([true, 'zh', false]);
  localized.updateRender();
  expect([...loads.keys()]).toEqual([path('ui/dot')]);
  await give('ui/dot');
  expect(sprite).toMatchObject({ frame: 'ui/dot', enabled: true, node: { width: 9, height: 8 } });

  i18n.init('en');
  i18n.updateSceneRenderers();
  i18n.init('zh');
  i18n.updateSceneRenderers();
  await give('ui/close');
  expect(sprite).toMatchObject({ frame: 'ui/dot', enabled: true });

  i18n.init('fr');
  i18n.updateSceneRenderers();
  expect(sprite.frame).toBe('ui/dot');
});

test('a scaler fits the picture into its box, and a failed one leaves it empty', async () => {
  const scaler = make(SizeLimitedScaler);
  const spriteList = items();
  const at = show(node('title', {}, [make(Sprite), scaler, make(LocalizedSprite, { spriteList, isCustomNode: true })]));
  await give('ui/dot');
  expect(at).toMatchObject({ width: 100, height: 100, scaleY: 1 });
  i18n.init('en');
  i18n.updateSceneRenderers();
  loads.get(path('ui/close'))!.reject('gone');
  await world.frames(1);
  expect(scaler.spriteFrame).toBe(null);
  expect(at.getComponent(Sprite)!.enabled).toBe(true);
});

test('an item takes a picture with its id, and needs no load then', async () => {
  const item = items()[0]!;
  item.spriteFrame = { frame: 'ui/check', width: 1, height: 1 };
  const got: unknown[] = [];
  item.load((...answer) => got.push(answer));
  item.spriteFrame = null;
  item.load((...answer) => got.push(answer));
  expect(got).toEqual([
    [path('ui/check'), { frame: 'ui/check', width: 1, height: 1 }],
    ['', null],
  ]);
});

test("preloads the current language's pictures that are missing", async () => {
  vi.restoreAllMocks();
  i18n.init('en');
  const part = (spriteFrameUUID: string) => {
    const spriteList = [new LocalizedSpriteItem({ language: 'en', spriteFrameUUID }), ...items()];
    return node('part', {}, [make(LocalizedSprite, { spriteList })]);
  };
  const whole = node('whole', {}, [part(path('ui/dot')), part(path('ui/cell')), part(path('ui/dot'))]);
  expect(await i18n.preloadLanguageResources(whole)).toBe(true);
  expect(await i18n.preloadLanguageResources(whole)).toBe(undefined);
  expect(await i18n.preloadLanguageResources(part(path('ui/nothing')))).toBe(false);
});
