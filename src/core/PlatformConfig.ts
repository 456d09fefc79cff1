/**
 * This list gives both the keys of the type and the object's fields, which all start as true.
 */
const SWITCHES = [
  'RANKING',
  'JIGSAW',
  'GIFT_PACK',
  'ACT_TREASURE',
  'ACT_BOARD',
  'BLIND_BOX',
  'ROLE_DRESS',
  'MAKEUP',
  'PASSPORT',
  'FLOAT_GIFT',
  'INVITE',
  'GAME_HUB',
  'AVATAR_FRAME',
  'ADVERT',
  'TAG',
  'GALLERY',
] as const;

/** Which optional features are on. */
export const PlatformConfig = Object.fromEntries(SWITCHES.map((name) => [name, true])) as Record<
  (typeof SWITCHES)[number],
  boolean
>;

/**
 * Changes the shared object in place, so its holders see the new values.
 */
export function setAllSwitches(on: boolean): void {
  for (const name of SWITCHES) PlatformConfig[name] = on;
}
