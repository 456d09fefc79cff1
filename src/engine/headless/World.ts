import type { HttpReply, HttpRequest, Line, Socket } from '../../net/schema/transport.ts';
import { frame } from '../frame.ts';
import type { FrameName } from '../frames.gen.ts';
import { Loop } from '../Loop.ts';
import type { MiniGameHost } from '../MiniGameHost.ts';
import type { Point } from '../math.ts';
import {
  type NativeChannel,
  type Platform,
  platform,
  type TextInput,
  type TextStyle,
  type Timer,
  type Voice,
} from '../platform.ts';
import { screen } from '../screen.ts';
import { Touch } from '../Touch.ts';
import { layoutText } from '../textLayout.ts';
import { TimerList } from './TimerList.ts';

/** all that is ready to go on by itself, promises and the other ends of in-memory sockets, has gone on */
const settled = () => new Promise<void>((resolve) => setImmediate(resolve));

class Strings {
  readonly entries = new Map<string, string>();
  get = (key: string) => this.entries.get(key) ?? null;
  set = (key: string, value: string) => void this.entries.set(key, value);
  remove = (key: string) => void this.entries.delete(key);
}

/** A line to nowhere. */
const noLine: Line = {
  http: async () => ({ status: 0, bytes: new Uint8Array() }),
  openSocket: () => {
    throw new Error('this test has no server');
  },
};

interface Options {
  line?: Line;
  /** the device clock at the start, in milliseconds */
  now?: number;
  native?: NativeChannel;
  host?: MiniGameHost;
}

/** A device without a screen, whose clock and frames a test moves by hand. It is the platform from then on. */
export class World implements Platform {
  readonly timers: TimerList;
  readonly storage = new Strings();
  readonly kept = new Strings();
  readonly secrets = {
    get: async (key: string) => this.kept.get(key),
    set: async (key: string, value: string) => this.kept.set(key, value),
    remove: async (key: string) => this.kept.remove(key),
  };
  readonly loop: Loop;
  readonly touch: Touch;
  /** all that was printed; a test that expects errors empties it */
  readonly printed: { level: string; values: unknown[] }[] = [];
  language = 'zh-CN';
  reloads = 0;
  /** files of the program that are under way */
  private readonly loads = new Set<Promise<unknown>>();
  /** a file is missing because there is a newer release */
  replace = () => {};
  private whenAnswered = () => {};
  line: Line;
  native: NativeChannel | null;
  host: MiniGameHost | null;
  /** the text input that is open */
  input: TextInput | null = null;
  private readonly watchers = new Set<(visible: boolean) => void>();
  private visible = true;

  constructor({ line = noLine, now = Date.UTC(2026, 0, 5, 4), native, host }: Options = {}) {
    this.timers = new TimerList(now);
    this.line = line;
    this.native = native ?? null;
    this.host = host ?? null;
    Object.setPrototypeOf(platform, this);
    for (const key of Object.keys(platform)) delete (platform as unknown as Record<string, unknown>)[key];
    screen.fit(810, 1440);
    frame.rate = 40; // a test before may have slowed it
    this.loop = new Loop();
    this.touch = new Touch(this.loop.scene);
  }

  // ---- time

  now = () => Math.floor(this.timers.now); // as on a device
  uptime = () => this.timers.uptime;
  after = (milliseconds: number, run: () => void): Timer => this.timers.add(milliseconds, run, false);
  every = (milliseconds: number, run: () => void): Timer => this.timers.add(milliseconds, run, true);

  /** Lets time pass, with frames while the game is visible and with timers in any case. */
  async pass(seconds: number): Promise<void> {
    const end = this.timers.uptime + seconds * 1000;
    const length = 1000 / frame.rate;
    while (this.timers.uptime < end - 0.001) {
      const slice = Math.min(length, end - this.timers.uptime);
      const until = this.timers.uptime + slice;
      for (let isDue = true; isDue; ) {
        isDue = this.timers.passNext(until);
        await this.settled(); // as on a device, where what a timer sets going goes on before the next one runs
      }
      if (!this.visible) continue;
      this.loop.step(slice / 1000);
      await this.settled();
    }
  }
  /** Files of the program come in real time, in which a busy machine would let the game run on. */
  private async settled(): Promise<void> {
    await settled();
    while (this.loads.size) {
      await Promise.allSettled(this.loads);
      await settled();
    }
  }
  async frames(count: number): Promise<void> {
    await this.pass(count / frame.rate);
  }
  /** Lets time pass until something is so; fails after some seconds. */
  async until(test: () => unknown, seconds = 30, what = test.toString()): Promise<void> {
    for (let left = seconds * frame.rate; !test(); left--) {
      if (left <= 0) throw new Error(`it didn't come within ${seconds} s: ${what}`);
      await this.frames(1);
    }
  }
  /** Lets time pass until some work is done. */
  async finish<T>(work: Promise<T>, seconds?: number): Promise<T> {
    let isDone = false;
    work.finally(() => {
      isDone = true;
    });
    await this.until(() => isDone, seconds);
    return work;
  }

  // ---- the player

  /** Puts the device to sleep: only its clock goes on. */
  sleep(seconds: number): void {
    this.show(false);
    this.timers.now += seconds * 1000;
    this.show(true);
  }
  /** Hides the game or shows it again. */
  show(visible: boolean): void {
    if (visible === this.visible) return;
    this.visible = visible;
    for (const watcher of [...this.watchers]) watcher(visible);
  }
  /** A touch from one point of the screen to another, in steps of one frame. */
  async drag(from: Point, to: Point, steps = 4): Promise<void> {
    this.touch.take('start', from);
    for (let i = 1; i <= steps; i++) {
      await this.frames(1);
      this.touch.take('move', { x: from.x + ((to.x - from.x) * i) / steps, y: from.y + ((to.y - from.y) * i) / steps });
    }
    this.touch.take('end', to);
    await this.frames(1);
  }
  async tap(at: Point): Promise<void> {
    this.touch.take('start', at);
    await this.frames(1);
    this.touch.take('end', at);
    await this.frames(1);
  }

  // ---- the rest of the platform

  http = async (request: HttpRequest): Promise<HttpReply> => {
    const reply = await this.line.http(request);
    if (reply.status) this.whenAnswered();
    return reply;
  };
  openSocket = (url: string): Socket => this.line.openSocket(url);
  hasLine = async () => (await this.http({ method: 'GET', url: 'http://page' })).status > 0;
  reload = async () => this.reloads++ >= 0;
  onAnswer = (listener: () => void) => {
    this.whenAnswered = listener;
  };
  onReplaced = (listener: () => void) => {
    this.replace = listener;
  };
  print = (level: string, ...values: unknown[]) => void this.printed.push({ level, values });
  /** what was printed as an error, for a test to expect none */
  get errors(): unknown[][] {
    return this.printed.filter(({ level }) => level === 'error').map(({ values }) => values);
  }
  onVisible = (watcher: (visible: boolean) => void) => {
    this.watchers.add(watcher);
    return () => void this.watchers.delete(watcher);
  };
  /** a Chinese character is as wide as it is high, others about half */
  measureText = (text: string, style: TextStyle) => {
    const wide = (part: string) => {
      let width = 0;
      for (const char of part) width += style.fontSize * (char > '\u2e80' ? 1 : 0.55);
      return width;
    };
    return layoutText([{ text, color: null, outline: null }], style, wide);
  };
  loadProgram = async <Module>(load: () => Promise<Module>) => {
    const work = load();
    this.loads.add(work);
    return work.finally(() => this.loads.delete(work));
  };
  loadPicture = async (_frame: FrameName) => {};
  readPicture = async (bytes: Uint8Array) => {
    if (bytes.length === 0) throw new Error('no picture');
    return { width: 128, height: 128 };
  };
  freePicture = () => {};
  editText = (input: TextInput) => {
    this.input = input;
    return () => {
      this.input = null;
    };
  };
  loadSound = async (_clip: string) => {};
  /** every clip lasts a second */
  playSound = (_clip: string, { loop }: { volume: number; loop: boolean }): Voice => {
    let stop!: () => void;
    const ended = new Promise<void>((resolve) => {
      stop = resolve;
    });
    if (!loop) this.after(1000, stop);
    return { ended, stop };
  };
}
