import { Component, running } from '../Component.ts';
import { guarded } from '../guard.ts';
import { Node } from '../Node.ts';
import { platform } from '../platform.ts';
import { type Picture, Sprite } from '../Sprite.ts';
import type { Clip } from './Clip.ts';
import type { ClipRun } from './ClipRun.ts';
import { ClipStage } from './ClipStage.ts';
import { EPSILON, everyStep } from './everyStep.ts';

/** A figure that moves: animations by name, which act on the parts below its node. */
export interface SkeletonData {
  readonly animations: Readonly<Record<string, Clip>>;
  /** makes the parts; a node that has one of the same name keeps its own */
  readonly parts?: () => readonly Node[];
  /** of each skin, the pictures by path of the part */
  readonly skins?: Readonly<Record<string, Readonly<Record<string, Picture | null>>>>;
}

interface Entry {
  readonly name: string;
  readonly loop: boolean;
  /** seconds after the start of the one before it, 0 for its end */
  readonly delay: number;
}
interface Track {
  current: Entry | null;
  /** none for an animation that doesn't exist */
  run: ClipRun | null;
  /** whether the current one has ended; it stays in its last pose until another follows */
  isDone: boolean;
  /** seconds since the current one began */
  passed: number;
  queue: Entry[];
}

type Listener = ((name: string) => void) | null;

/** Plays animations on tracks, side by side, shown or hidden. */
export class Skeleton extends Component {
  static readonly type: string = 'Skeleton';
  data: SkeletonData | null = null;
  /** plays from the start */
  animation = '';
  loop = true;
  paused = false;
  startListener: Listener = null;
  /** hears of every round that an animation completes; a missing one completes in the next frame */
  completeListener: Listener = null;
  /** hears a name, a frame or more after it was cut short, once no track plays or queues it */
  endListener: Listener = null;
  // hard private, since a copied node must not share them
  readonly #tracks = new Map<number, Track>();
  readonly #mixes = new Map<string, number>();
  readonly #cut = new Set<string>();
  readonly #stage = new ClipStage();
  #dressed: SkeletonData | null = null;
  #halt: (() => void) | null = null;

  protected onLoad() {
    this.dress();
    if (this.animation && !this.#tracks.size) this.setAnimation(0, this.animation, this.loop);
  }

  protected onEnable() {
    this.#stage.catchUp();
  }

  findAnimation(name: string): Clip | null {
    const { animations = {} } = this.data ?? {};
    return Object.hasOwn(animations, name) ? animations[name]! : null;
  }
  /** the name of what plays on a track, or has ended there and stands in its last pose */
  getCurrent(track = 0): string | null {
    return this.#tracks.get(track)?.current?.name ?? null;
  }

  /** Plays an animation at once in place of all that its track plays and queues. */
  setAnimation(track: number, name: string, loop = false): void {
    const at = this.track(track);
    for (const { name } of at.queue.splice(0)) this.#cut.add(name);
    this.begin(at, { name, loop, delay: 0 });
  }
  /** Queues an animation; it follows the one before at its end, or with a delay so many seconds after that one's start. */
  addAnimation(track: number, name: string, loop = false, delay = 0): void {
    this.track(track).queue.push({ name, loop, delay });
  }
  /** Ends what all tracks play and queue and leaves the parts as they stand. */
  clearTracks(): void {
    for (const track of this.#tracks.values()) {
      this.drop(track);
      for (const { name } of track.queue) this.#cut.add(name);
    }
    this.#tracks.clear();
  }
  /** Puts all parts back where they rest. */
  setToSetupPose(): void {
    this.#stage.rest();
  }
  /** Sets within how many seconds one animation takes over from another. */
  setMix(from: string, to: string, seconds: number): void {
    this.#mixes.set(`${from}\n${to}`, seconds);
  }

  setSkin(name: string): void {
    this.dress();
    const { skins = {} } = this.data ?? {};
    if (!Object.hasOwn(skins, name)) {
      platform.print('warn', `skin ${name} not found on ${this.node.path}`);
      return;
    }
    for (const [path, picture] of Object.entries(skins[name]!)) {
      const sprite = this.node.find(path)?.getComponent(Sprite);
      if (sprite) sprite.frame = picture;
    }
  }
  /** The part at a path; one that the figure doesn't have is made. */
  bone(path: string): Node {
    this.dress();
    let at = this.node;
    for (const name of path.split('/')) at = at.find(name) ?? at.add(new Node(name, { layer: this.node.layer }));
    return at;
  }
  /** Hangs a node onto a part, which it follows from then on. */
  attach(path: string, node: Node): void {
    this.bone(path).add(node);
  }

  /** Lets time pass by hand, which a paused skeleton needs. */
  updateAnimation(seconds: number): void {
    for (const track of [...this.#tracks.values()]) this.pass(track, seconds);
  }

  private dress(): void {
    if (this.#dressed === this.data) return;
    this.#dressed = this.data;
    for (const part of this.data?.parts?.() ?? []) {
      if (this.node.find(part.name)) continue;
      part.setLayerRecursive(this.node.layer);
      this.node.add(part);
    }
  }

  /** A track that is about to play something, for which the frames must call. */
  private track(index: number): Track {
    let track = this.#tracks.get(index);
    if (!track) {
      track = { current: null, run: null, isDone: true, passed: 0, queue: [] };
      this.#tracks.set(index, track);
    }
    this.#halt ??= everyStep((dt) => this.step(dt));
    return track;
  }
  private step(dt: number): void {
    if (!this.isValid) this.clearTracks();
    if (!this.paused) this.updateAnimation(dt);
    this.tellCut();
    if (this.#cut.size || [...this.#tracks.values()].some((track) => !track.isDone || track.queue.length)) return;
    this.#halt?.();
    this.#halt = null;
  }

  private begin(track: Track, entry: Entry): void {
    this.dress();
    const before = track.current?.name;
    this.drop(track);
    track.current = entry;
    track.isDone = false;
    track.passed = 0;
    const clip = this.findAnimation(entry.name);
    if (clip) {
      const fade = this.#mixes.get(`${before}\n${entry.name}`);
      track.run = this.#stage.begin(this.node, clip, entry.loop ? Number.POSITIVE_INFINITY : 1, fade);
    } else platform.print('warn', `animation ${entry.name} not found on ${this.node.path}`);
    this.tell(this.startListener, entry.name);
  }
  private drop(track: Track): void {
    if (track.run) this.#stage.end(track.run);
    if (track.current && !track.isDone) this.#cut.add(track.current.name);
    track.run = null;
    track.current = null;
  }

  private pass(track: Track, dt: number): void {
    const { current, run } = track;
    track.passed += dt;
    let isRoundOver = track.isDone;
    if (current && !track.isDone) {
      const rounds = run?.rounds ?? 0;
      const isOver = run ? run.pass(dt, running.has(this)) : true;
      // an event of the animation may have set another one
      if (track.current !== current) return;
      track.isDone = isOver;
      isRoundOver = isOver || run!.rounds > rounds;
      if (isRoundOver) this.tell(this.completeListener, current.name);
      if (track.current !== current) return;
    }
    const [next] = track.queue;
    if (!next || (next.delay > 0 ? track.passed < next.delay - EPSILON : !isRoundOver)) return;
    track.queue.shift();
    this.begin(track, next);
  }

  private tellCut(): void {
    const names = [...this.#cut];
    this.#cut.clear();
    const tracks = [...this.#tracks.values()];
    for (const name of names)
      if (!tracks.some((t) => (!t.isDone && t.current?.name === name) || t.queue.some((entry) => entry.name === name)))
        this.tell(this.endListener, name);
  }
  private tell(listener: Listener, name: string): void {
    if (listener)
      guarded(
        () => listener(name),
        () => `listener of animation ${name} on ${this.node.path}`,
      );
  }
}
