import type { PROPERTY_LEVEL } from '../core/PROPERTY_LEVEL.ts';
import { services } from '../core/services.ts';
import { pictureAt } from '../engine/assets/pictures.ts';
import type { FrameName } from '../engine/frames.gen.ts';
import type { Sprite } from '../engine/Sprite.ts';
import type { PropertyType } from '../net/schema/enums.ts';

const FESTIVALS = 98;
const THING_FOLDERS = [
  'textures/thing/png',
  'textures/act_board_thing_2',
  ...Array.from({ length: FESTIVALS }, (_, i) => `textures/act_board/fest_thing_${i + 1}`),
];

/** The name of a kind's pictures, "category-level". */
export function getThingName(id: number): string {
  const { dataManager } = services;
  const [category, level] = dataManager.findThingCatNLevel(id);
  if (category && level) return `${category}-${level}`;
  dataManager.logger.warn(`invalid param: id=${id} category=${category} level=${level}`);
  return '';
}

/** The picture of a thing, given by its kind's id or by its name, and the path where it was found or last looked for. */
export function getThingInfo(thing: number | string): { info: FrameName | null; path: string } {
  const name = typeof thing === 'number' ? getThingName(thing) : thing;
  let path = '';
  for (const folder of THING_FOLDERS) {
    path = `${folder}/${name}/spriteFrame`;
    const info = pictureAt(path);
    if (info) return { info, path };
  }
  return { info: null, path };
}

/** Shows a thing, given by its kind's id, by its name, or by its category and level. */
export function changeThingIcon(sprite: Sprite | null | undefined, thing: number | string, level?: number): void {
  const { logger } = services.dataManager;
  if (!sprite) {
    logger.error('invalid sprite!', thing, level);
    return;
  }
  let name = String(thing);
  if (level !== undefined) name = `${thing}-${level}`;
  else if (typeof thing === 'number') {
    const [category, found] = services.dataManager.findThingCatNLevel(thing);
    if (!category || !found) {
      logger.error('invalid thing! id:', thing, category, found);
      return;
    }
    name = `${category}-${found}`;
  }
  sprite.frame = getThingInfo(name).info;
}

export async function changeThingIconAsync(sprite: Sprite, id: number): Promise<void> {
  const { logger, findThingCatNLevel } = services.dataManager;
  const [category, level] = findThingCatNLevel(id);
  if (!category || !level) {
    logger.error(`changeThingIconAsync error. thingID:${id}`);
    return;
  }
  const { info } = getThingInfo(`${category}-${level}`);
  if (info) sprite.frame = info;
  else logger.error(`changeThingIconAsync fail. asset not exist. thingID:${id}`);
}

export function changeProperty(
  sprite: Sprite | null | undefined,
  type: PropertyType,
  variant: PROPERTY_LEVEL | number,
): void {
  if (!sprite) {
    services.dataManager.logger.error('invalid sprite!');
    return;
  }
  const frame = pictureAt(`textures/property/png/${type}-${variant}/spriteFrame`);
  if (frame) sprite.frame = frame;
}
