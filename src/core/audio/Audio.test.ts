import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { assets } from '../../engine/assets/assets.ts';
import { World } from '../../engine/headless/World.ts';
import { make, node } from '../../engine/prefab.ts';
import { EVT } from '../EVT.ts';
import { openServices, services } from '../services.ts';
import { AudioName, AudioType } from './AudioName.ts';
import { AudioConfig, AudioRes } from './AudioRes.ts';
import { audioConfigs, soundIds } from './audioConfigs.ts';

const { BGM, BG_MUSIC_DJ_DAY, BG_MUSIC_DJ_NIGHT, SELECT, TAKE_PHOTO, CG } = AudioName;
const SOUNDS = { bgm: '/bgm.wav', second: '/second.wav', day: '/day.wav', select: '/select.wav', cg: '/cg.wav' };
let world: World;
/** what plays, and what was stopped */
let heard: string[];

beforeEach(() => {
  world = new World();
  openServices(serviceList);
  assets.open({ sounds: SOUNDS });
  heard = [];
  const { playSound } = world;
  world.playSound = (clip, options) => {
    const name = clip.slice(1, -4);
    heard.push(`${name} ${options.volume}${options.loop ? ' loop' : ''}`);
    const voice = playSound(clip, options);
    const stop = () => {
      heard.push(`${name} stops`);
      voice.stop();
    };
    return { ...voice, stop };
  };
});
const since = () => heard.splice(0);

function openPlayer(): AudioRes {
  const config = (...given: ConstructorParameters<typeof AudioConfig>) => new AudioConfig(...given);
  const rows = [
    config(BGM, 'nothing', 1),
    config(BGM, 'bgm', 0.3),
    config(BG_MUSIC_DJ_DAY, 'day', 0.4),
    config(BG_MUSIC_DJ_NIGHT, 'second', 0.2, ['second', 'day']),
    config(SELECT, 'select', 0.5),
    config(CG, '', 1),
  ];
  const player = make(AudioRes, { audioConfigs: rows });
  world.loop.scene.add(node('sound', {}, [player]));
  return player;
}
const ask = async (sound: AudioName | [AudioName, AudioType]) => {
  services.eventMgr.emit(EVT.AUDIO_PLAY, sound);
  await world.frames(1);
};
const stored = () => JSON.parse(world.storage.get('123')!);

test('music starts when its clip is there, plays on when asked for again, and gives way to another', async () => {
  await ask([BGM, AudioType.MUSIC]); // nobody plays yet
  openPlayer();
  expect(stored()).toEqual({ music: 1, sound: 1 });
  await ask([BGM, AudioType.MUSIC]);
  expect(since()).toEqual(['bgm 0.3 loop']);
  await ask([BGM, AudioType.MUSIC]);
  expect(since()).toEqual([]);
  await ask([BG_MUSIC_DJ_DAY, AudioType.MUSIC]);
  expect(since()).toEqual(['bgm stops', 'day 0.4 loop']);
});

test('the pieces of a music follow one another', async () => {
  openPlayer();
  await ask([BG_MUSIC_DJ_NIGHT, AudioType.MUSIC]);
  for (let i = 0; i < 2; i++) await world.pass(3.1);
  expect(since()).toEqual(['second 0.2', 'day 0.2', 'second 0.2']);
});

test('a piece that the line does not bring is left out, and the music goes on', async () => {
  openPlayer();
  await ask([BG_MUSIC_DJ_NIGHT, AudioType.MUSIC]);
  world.loadSound = () => Promise.reject(new Error('no line'));
  await world.pass(6);
  expect(since()).toEqual(['second 0.2', 'second 0.2']);
});

test('music whose clips can no longer be played is tried again now and then, until it can', async () => {
  openPlayer();
  const { playSound } = world;
  world.playSound = (...how) => ({ ...playSound(...how), ended: Promise.resolve() });
  for (const music of [BG_MUSIC_DJ_NIGHT, BG_MUSIC_DJ_DAY]) {
    await ask([music, AudioType.MUSIC]);
    await world.pass(9);
    expect(since()).toHaveLength(5);
  }
  world.playSound = playSound;
  await world.pass(2);
  expect(since()).toEqual(['day 0.4 loop']);
});

test('the music switch silences and brings back the last music, and holds over a restart', async () => {
  openPlayer();
  const { audioMgr } = services;
  await ask([BGM, AudioType.MUSIC]);
  since();
  audioMgr.musicOn = false;
  await ask([BG_MUSIC_DJ_DAY, AudioType.MUSIC]); // dropped, not remembered
  expect(since()).toEqual(['bgm stops']);
  audioMgr.musicOn = true;
  expect(since()).toEqual(['bgm 0.3 loop']);
  audioMgr.musicOn = false;
  audioMgr.soundOn = false;
  since();

  openServices(serviceList);
  openPlayer();
  await ask([BGM, AudioType.MUSIC]);
  await ask(SELECT);
  expect(since()).toEqual([]);
  expect([services.audioMgr.musicOn, services.audioMgr.soundOn]).toEqual([false, false]);
});

test('music that is switched off while its clip loads stays silent until it is switched on', async () => {
  openPlayer();
  services.eventMgr.emit(EVT.AUDIO_PLAY, [BGM, AudioType.MUSIC]);
  services.audioMgr.musicOn = false;
  await world.frames(2);
  expect(since()).toEqual([]);
  services.audioMgr.musicOn = true;
  expect(since()).toEqual(['bgm 0.3 loop']);
});

test('effects overlap on channels, which are used again, the last freed first', async () => {
  const player = openPlayer();
  const channels = () =>
    player.node.children.map(({ name }) => name).filter((name) => name.startsWith('audio_channel_'));
  player.preload([SELECT]);
  await world.frames(1);
  for (let i = 0; i < 3; i++) await ask(SELECT);
  expect(since()).toEqual(['select 0.5', 'select 0.5', 'select 0.5']);
  expect(channels()).toHaveLength(3);
  await world.pass(1.1);
  await ask(SELECT);
  expect(channels()).toHaveLength(3);
  expect(player.node.children[0]!.name).toBe('music');
});

test('an effect that still loads is heard once; one without a row or a clip never', async () => {
  openPlayer();
  for (const sound of [SELECT, SELECT, TAKE_PHOTO, CG]) services.eventMgr.emit(EVT.AUDIO_PLAY, sound);
  await world.frames(2);
  expect(since()).toEqual(['select 0.5']);
});

test('all clips but music in pieces are fetched after the first entry, one a frame', async () => {
  const player = openPlayer();
  const loaded = () => Object.keys(SOUNDS).filter((id) => assets.loadedAt(id)).length;
  services.eventMgr.emit(EVT.FIRST_ENTER_GAME);
  const counts = [];
  for (let i = 0; i < 4; i++) {
    await world.frames(1);
    counts.push(loaded());
  }
  expect(counts).toEqual([1, 2, 3, 3]);
  player.node.destroy();
});

test('a clip that could not be fetched costs one sound; the next request tries again', async () => {
  openPlayer();
  const { loadSound } = world;
  world.loadSound = async () => {
    throw new Error('no line');
  };
  await ask(SELECT);
  expect(since()).toEqual([]);
  world.loadSound = loadSound;
  await ask(SELECT);
  expect(since()).toEqual(['select 0.5']);
});

test('each sound has a clip of its own', () => {
  const names = audioConfigs().map(({ audioName }) => AudioName[audioName]);
  expect(names).toEqual(Object.values(AudioName).filter((name) => typeof name === 'string' && name !== 'NONE'));
  expect(Object.keys(soundIds)).toHaveLength(48);
});
