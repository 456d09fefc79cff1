import { AudioName } from './AudioName.ts';
import { AudioConfig } from './AudioRes.ts';

/** how loud the sounds are that differ from the rest */
const VOLUMES: { [Name in keyof typeof AudioName]?: number } = {
  BGM: 0.35,
  CG: 0.5,
  BG_MUSIC_DJ_DAY: 0.4,
  BG_MUSIC_DJ_NIGHT: 0.4,
  SELECT: 0.4,
  BUTTON_CLICK: 0.6,
  THING_END: 0.5,
  SCENE_CHANGE_IN: 0.6,
  SCENE_CHANGE_OUT: 0.6,
};

const NAMES = Object.keys(AudioName).filter((name): name is keyof typeof AudioName => Number.isNaN(Number(name)));
/** the sounds by the ids of their clips */
export const soundIds = Object.fromEntries(
  NAMES.filter((name) => name !== 'NONE').map((name) => [`sound/${name.toLowerCase()}`, name]),
);

export const audioConfigs = () =>
  Object.entries(soundIds).map(([id, name]) => new AudioConfig(AudioName[name], id, VOLUMES[name] ?? 0.8));
