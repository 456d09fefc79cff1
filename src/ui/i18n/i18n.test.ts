import { beforeEach, describe, expect, test } from 'vitest';
import { World } from '../../engine/headless/World.ts';
import { en } from './en.ts';
import { I18n, tc_settings } from './i18n.ts';
import { i18nKeys } from './i18nKeys.ts';
import { type Key, languages } from './languages.ts';
import { zh } from './zh.ts';

const flat = (table: typeof zh | typeof en) =>
  Object.entries(table).flatMap(([group, members]) =>
    Object.entries(members).map(([member, value]) => ({ key: `${group}.${member}`, lines: [value as string].flat() })),
  );
const marks = (line: string) => ({
  placeholders: [...new Set(line.match(/\{\d\}/g))].sort(),
  spans: line.match(/<\/?\w+/g)?.sort() ?? [],
});

describe('the tables', () => {
  test('have the same keys in the order of the constants, and lines, placeholders and marks in the same places', () => {
    const [chinese, english] = [flat(zh), flat(en)];
    const shape = ({ key, lines }: (typeof chinese)[0]) => ({ key, lines: lines.map(marks) });
    expect(english.map(shape)).toEqual(chinese.map(shape));
    expect(Object.values(i18nKeys)).toEqual(chinese.map(({ key }) => key));
    expect(Object.keys(i18nKeys).length).toBeGreaterThanOrEqual(384);
    expect(i18nKeys.MERGE_NOT_ENOUGH_PLACE_MSG).toBe('merge.not_enough_place_msg');
  });
  test('hold no empty text, and English no Chinese one', () => {
    const all = [...flat(zh), ...flat(en)].flatMap(({ lines }) => lines);
    expect(all.filter((line) => !line.trim())).toEqual([]);
    expect(flat(en).filter(({ lines }) => /[\u4e00-\u9fff]/.test(lines.join()))).toEqual([]);
  });
});

describe('i18n', () => {
  let world: World;
  let i18n: I18n;
  beforeEach(() => {
    world = new World();
    i18n = new I18n();
  });

  test.each<[string, (string | number | undefined)[], unknown]>([
    ['merge.desc_thing_title_with_level_msg', ['Cake', 3], 'Cake Lv3'],
    ['store.lack_and_goto_store_msg', [5], 'You need 5 more {1}. Go to the Store to buy now!'],
    ['ad.remain_times', [2.5, 'more', 'and more'], 'Remaining: 2.5'],
    ['ad.remain_times', [undefined], 'Remaining: '],
    ['blind_box.opened_times', ['{1}', '$&'], 'Opened: $&/$&'],
    ['act_treasure.guide_content', [], en.act_treasure.guide_content],
    ['act_treasure.guide_content[1]', [], en.act_treasure.guide_content[1]],
    ['act_treasure.guide_content[2]', [], ''],
    ['act_treasure.guide_content[x]', [], ''],
    ['common.claim[1]', [], 'Claim'],
    ['common.no_such_member', [], ''],
    ['no_such_group.member', [], ''],
    ['common.claim.more', [], ''],
    ['common.constructor', [], ''],
    ['', [], ''],
  ])('%s with %j', (key, args, expected) => {
    i18n.init('en');
    expect(i18n.t(key as Key, ...args)).toEqual(expected);
  });

  test('puts the same arguments into the Chinese text before any language is set', () => {
    expect(i18n.ready).toBe(false);
    expect(i18n.t('merge.desc_thing_title_with_level_msg', '蛋糕', 3)).toBe('蛋糕 3级');
  });

  test('gives the key back while there are no tables', () => {
    const { zh, en } = languages;
    delete languages.zh;
    delete languages.en;
    expect(i18n.t('act_treasure.guide_content[1]')).toBe('act_treasure.guide_content[1]');
    Object.assign(languages, { zh, en });
  });

  test.each([
    ['zh', null, ['zh', 'en'], 'zh'],
    ['en-US', 'zh', ['zh', 'en'], 'zh'],
    ['zh-CN', 'en', ['zh', 'en'], 'en'],
    ['zh-CN', null, ['zh', 'en'], 'zh'],
    ['fr', null, ['zh', 'en'], 'en'],
    ['fr', 'de', [], 'de'],
    ['fr', null, [], 'zh'],
  ])('starts on a device in %s that last showed %s with %j supported in %s', (device, stored, supported, choice) => {
    const shipped = tc_settings.supported_languages;
    tc_settings.supported_languages = supported;
    world.language = device;
    if (stored) world.storage.set('i18n-last-language', stored);
    i18n.init('xx'); // stores another language, which the choice must not see
    i18n.initDefault();
    expect(i18n.language).toBe(choice);
    expect(world.storage.get('i18n-last-language')).toBe(choice);
    tc_settings.supported_languages = shipped;
  });
});
