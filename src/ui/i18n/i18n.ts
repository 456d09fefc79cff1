import { assets } from '../../engine/assets/assets.ts';
import { Loop } from '../../engine/Loop.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import type { LocalizedLabel } from '../LocalizedLabel.ts';
import type { LocalizedSprite } from '../LocalizedSprite.ts';
import { type Key, type ListKey, languages, type TextKey, type TextNode } from './languages.ts';

const STORED = 'i18n-last-language';

interface LanguageSettings {
  default_language?: string;
  supported_languages?: readonly string[];
}
export const tc_settings: LanguageSettings = { default_language: 'en', supported_languages: ['zh', 'en'] };

/** Puts the values in place of {0}, {1} and so on. */
export function fillIn(template: string, values: readonly unknown[]): string {
  return values.reduce<string>((text, value, i) => text.replaceAll(`{${i}}`, () => `${value ?? ''}`), template);
}

type Argument = string | number | null | undefined;

/** Finds the texts of the current language. */
export class I18n {
  ready = false;
  language = 'zh';
  private startChoice: string | null = null;

  /** Changes the language; what is on screen follows with updateSceneRenderers(). */
  init(language: string): void {
    this.startChoice ??= this.choose();
    platform.print('info', `[i18n] init with language ${language}`);
    this.ready = true;
    this.language = language;
    platform.speaks?.(language);
    platform.storage.set(STORED, language);
  }
  initDefault(): void {
    platform.print('info', '[i18n] init with default');
    this.startChoice ??= this.choose();
    this.init(this.startChoice);
  }
  /** what the device, the last run and the settings ask for, as it was before this run stored anything */
  private choose(): string {
    const stored = platform.storage.get(STORED);
    const { default_language, supported_languages } = tc_settings;
    const device = platform.language;
    const [spoken] = device.split('-'); // of "zh-TW", which isn't supported as such
    const choice = supported_languages?.length
      ? [device, stored, spoken, default_language].find((code) => code && supported_languages.includes(code))
      : stored;
    return choice || 'zh';
  }

  /** The text of a key with the arguments in place of {0}, {1} and so on; "" for a key that leads nowhere. */
  t(key: TextKey, ...args: Argument[]): string;
  t(key: ListKey): readonly string[];
  t(key: Key, ...args: Argument[]): string | readonly string[];
  t(key: Key, ...args: Argument[]): string | readonly string[] {
    if (!Object.keys(languages).length) return key;
    const [, path, index] = /^([^[]*)(?:\[([^\]]*))?/.exec(key)!;
    let found: TextNode | undefined = languages[this.language];
    let pending = '';
    for (const part of path!.split('.')) {
      pending = pending ? `${pending}.${part}` : part;
      const next: TextNode | undefined = entry(found, pending);
      if (!next) continue; // a name may hold dots itself
      found = next;
      pending = '';
    }
    if (pending || !found || !path) return '';
    if (Array.isArray(found)) {
      if (index === undefined) return found;
      found = found[/^\d+$/.test(index) ? Number(index) : -1] ?? '';
    }
    if (typeof found !== 'string') return '';
    return fillIn(found, args);
  }

  /** Shows the current language on all labels and pictures that follow it and aren't hidden themselves. */
  updateSceneRenderers(): void {
    const { scene } = Loop.current;
    const labels = scene.findComponents<LocalizedLabel>('LocalizedLabel');
    for (const label of labels) if (label.node.active) label.updateLabel();
    const sprites = scene.findComponents<LocalizedSprite>('LocalizedSprite');
    for (const sprite of sprites) if (sprite.node.active) sprite.updateRender();
  }

  /** Loads the current language's pictures below a node; tells whether all came, and nothing when none was missing. */
  async preloadLanguageResources(node: Node): Promise<boolean | undefined> {
    const ids = node
      .findComponents<LocalizedSprite>('LocalizedSprite')
      .map((sprite) => sprite.getCurSpriteItem()?.spriteFrameUUID)
      .filter((id): id is string => !!id && !assets.loadedAt(id));
    if (ids.length) return (await assets.loadAll([...new Set(ids)])).every(Boolean);
  }
}

function entry(node: TextNode | undefined, name: string): TextNode | undefined {
  return typeof node === 'object' && !Array.isArray(node) && Object.hasOwn(node, name)
    ? (node as { [name: string]: TextNode })[name]
    : undefined;
}

export const i18n = new I18n();
