import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Component } from '../Component.ts';
import { World } from '../headless/World.ts';
import type { Node } from '../Node.ts';
import { make, node } from '../prefab.ts';
import { Sprite } from '../Sprite.ts';
import { Animation, type ClipEnd } from './Animation.ts';
import {
  breathe,
  clip,
  curtainOut,
  fadeOut,
  on,
  pop,
  rise,
  shake,
  slideIn,
  tint,
  together,
  withEvent,
} from './clips.ts';

const way = clip('way', 1, {
  x: [
    [0, 0],
    [1, 100, 'linear'],
  ],
});

let world: World;
let animation: Animation;
let root: Node;
let events: string[];
beforeEach(() => {
  world = new World();
  root = node('root', { x: 10, scale: 2 }, [
    make(Animation, { clips: { way, pop: pop(0.2), out: fadeOut(0.2), breathe: breathe(2), shake: shake(0.2) } }),
    node('part', {}, [make(Sprite)]),
  ]);
  animation = root.getComponent(Animation)!;
  world.loop.scene.add(root);
  events = [];
  for (const type of ['clip-finished', 'clip-stopped'])
    root.on(type, ({ detail }) => events.push(`${(detail as ClipEnd).name} ${type.slice(5)}`));
});

describe('pose', () => {
  test('adds to where the node rests, whoever moves it meanwhile', async () => {
    animation.play(); // the first clip
    await world.pass(0.5);
    expect(root.x).toBeCloseTo(60);
    root.x = 300;
    await world.pass(0.25);
    expect(root.x).toBeCloseTo(375);
  });
  test('is there from the start, before any frame is drawn', () => {
    animation.play('pop');
    expect([root.opacity, root.scaleX]).toEqual([0, 0.6]);
  });
  test('of an endless clip costs nothing while hidden, and is right from the moment it is seen again', async () => {
    animation.getState('way')!.repeatCount = Number.POSITIVE_INFINITY;
    animation.play('way');
    root.hide();
    const places = vi.spyOn(root, 'x', 'set');
    await world.pass(2.5);
    expect(places).not.toHaveBeenCalled();
    root.show();
    expect(root.x).toBeCloseTo(60);
    root.hide();
    await world.pass(0.25);
    animation.stop();
    expect(root.x).toBeCloseTo(85);
  });
  test('of an ended clip stays until the next begins, which sees the node as it rests', async () => {
    animation.play('out');
    await world.pass(1);
    expect(root.opacity).toBe(0);
    animation.play('shake');
    await world.pass(1);
    expect([root.opacity, root.angle, root.x]).toEqual([255, 0, 10]);
    animation.play('pop');
    await world.pass(1);
    expect([root.opacity, root.scale]).toEqual([255, 2]);
  });
  test('brings in a node that was hidden ahead', async () => {
    root.opacity = 0;
    animation.play('pop');
    await world.pass(1);
    expect(root.opacity).toBe(255);
  });
  test('leaves what it does not move to the clips of others', async () => {
    animation.play('way');
    await world.pass(1);
    const other = root.addComponent(Animation, { clips: { way } });
    other.play();
    animation.play('breathe'); // brings x back, once
    await world.pass(0.5);
    expect(root.x).toBeCloseTo(60);
  });
  test('reaches parts and fields of components', async () => {
    const black = together(on('part', tint(0xffffff, 0x000000, 0.4)), on('part', rise(0.4)), on('missing', pop()));
    animation.playAsync(black);
    await world.pass(0.2);
    const part = root.find('part')!;
    expect(part.getComponent(Sprite)!.color).toBe(0x808080);
    expect([part.y > 0, root.y]).toEqual([true, 0]);
  });
  test('can be set to the end at once', async () => {
    const state = animation.getState('out')!;
    state.play();
    state.time = state.duration;
    state.pause();
    expect(root.opacity).toBe(0);
    await world.pass(1);
    expect(events).toEqual([]);
    state.resume();
    await world.frames(1);
    expect(events).toEqual(['out finished', 'out stopped']);
  });
  test('a copy plays by itself', async () => {
    const copy = world.loop.scene.add(root.clone());
    copy.getComponent(Animation)!.play('way');
    await world.pass(0.5);
    expect([root.x, Math.round(copy.x)]).toEqual([10, 60]);
    expect(animation.isPlaying).toBe(false);
  });
});

describe('time', () => {
  test('passes while hidden, and with the speed and rounds of the state', async () => {
    root.active = false;
    const state = animation.getState('way')!;
    state.speed = 2;
    state.repeatCount = 3;
    state.play();
    await world.pass(1.4);
    expect([events, Math.round(root.x)]).toEqual([[], 90]);
    await world.pass(0.1);
    expect(events).toEqual(['way finished', 'way stopped']);
    expect(root.x).toBe(110);
  });
  test('one frame may cover many rounds', () => {
    const heard: unknown[] = [];
    root.on('tick', ({ detail }) => heard.push(detail));
    const ticking = withEvent(way, { at: 0.5, emit: 'tick', detail: 'half' });
    const state = animation.createState(ticking, 'ticking');
    state.repeatCount = 4;
    state.play();
    world.timers.pass(60_000);
    world.loop.step(60);
    expect(heard).toEqual(['half', 'half', 'half', 'half']);
    expect(events).toEqual(['ticking finished', 'ticking stopped']);
  });
});

describe('every wait ends, never inside the call that began it', () => {
  const ends: [string, () => void, string[]][] = [
    ['run out', () => {}, ['way finished', 'way stopped']],
    ['stopped', () => animation.stop(), ['way stopped']],
    ['replaced by another', () => animation.play('breathe'), ['way stopped']],
    ['replaced by its namesake', () => animation.createState(pop(), 'way'), ['way stopped']],
    ['destroyed', () => root.destroy(), ['way stopped']],
    ['destroyed while paused', () => [animation.pause(), root.destroy()], ['way stopped']],
    ['hidden', () => Object.assign(root, { active: false }), ['way finished', 'way stopped']],
  ];
  test.each(ends)('%s', async (_, end, heard) => {
    let settled = false;
    animation.playAsync('way').then(() => {
      settled = true;
    });
    await world.frames(2);
    expect(settled).toBe(false);
    end();
    await world.pass(1.1);
    expect(settled).toBe(true);
    expect(events).toEqual(heard);
  });
  test('a clip that does not exist', async () => {
    animation.play('nothing');
    expect(events).toEqual([]);
    await world.frames(1);
    expect(events).toEqual(['nothing finished', 'nothing stopped']);
    await animation.playAsync('nothing');
    await animation.playAsync('constructor');
    expect(world.printed.at(-2)!.values).toEqual(['AnimationClip or AnimationState named nothing not found']);
  });
  test('a clip without length, played without end', async () => {
    const state = animation.createState({ ...way, length: 0, times: Number.POSITIVE_INFINITY });
    state.play();
    await world.frames(1);
    expect(events).toEqual(['way finished', 'way stopped']);
  });
});

describe('events on the timeline', () => {
  class Curtain extends Component {
    calls: string[] = [];
    outEnd() {
      this.calls.push(`out ${root.y}`);
    }
  }
  test('call methods and bubble up from the node', async () => {
    const curtain = root.addComponent(Curtain);
    const heard: string[] = [];
    world.loop.scene.on('appear_scale_complete', () => heard.push('complete'));
    await Promise.all([animation.playAsync(curtainOut(0.3)), world.pass(0.4)]);
    expect(curtain.calls).toEqual(['out 0']);
    await Promise.all([animation.playAsync(slideIn('left')), world.pass(0.4)]);
    expect(heard).toEqual(['complete', 'complete']);
  });
  test('may start the same clip again', async () => {
    let rounds = 0;
    root.on('again', () => ++rounds < 3 && animation.play('looping'));
    animation.clips = { looping: withEvent(pop(0.1), { at: 1, emit: 'again' }) };
    animation.play('looping');
    await world.pass(1);
    expect([rounds, animation.isPlaying]).toEqual([3, false]);
    expect(events.filter((e) => e.endsWith('finished'))).toHaveLength(1);
  });
});
