/*
 * Turns the values of a call into one line and hands it to every output. The methods named after
 * levels all go through write, which drops the call or builds head and text once for all outputs.
 * Level, outputs and frame count are static and shared by all loggers, while tags and the enabled
 * switch belong to each one.
 */
import { platform } from '../engine/platform.ts';
import { formatDate } from './time/dates.ts';

/**
 * The order matters, since write compares the numbers: with WARN as the global level, DEBUG and
 * INFO are dropped. NONE lies above every level that a method here writes with.
 */
export enum LOG_LEVEL {
  DEBUG = 1,
  INFO,
  WARN,
  ERROR,
  /** misspelt, and kept since its users know it so */
  FETAL,
  /** as the global level: silence */
  NONE,
}

type Output = (level: LOG_LEVEL, line: string) => void;

/**
 * Debug lines go out as info, so only the level within the line tells the two apart.
 */
const CHANNEL = { 1: 'info', 2: 'info', 3: 'warn', 4: 'error', 5: 'error', 6: 'error' } as const;
const toConsole: Output = (level, line) => platform.print(CHANNEL[level], line);

/** Writes lines with the time, the frame and the tags of a class. */
export class Logger {
  static readonly LOG_LEVEL = LOG_LEVEL;
  /** shown in every line; the frame context counts it */
  static frameCount = 0;
  private static level = LOG_LEVEL.DEBUG;
  private static readonly outputs: Output[] = [toConsole];
  private _tag = '';
  extraTag = '';

  constructor(
    tag = '',
    public enabled = true,
  ) {
    this._tag = tag;
  }

  get tag(): string {
    return this._tag;
  }
  /**
   * An empty tag leaves the old one in place; extraTag, a plain field, can be emptied.
   */
  set tag(tag: string) {
    if (tag) this._tag = tag;
  }

  static setLevel(level: LOG_LEVEL): void {
    Logger.level = level;
  }
  /**
   * Adding the same function twice has no effect, but two equal closures count as two outputs.
   */
  static addOutputFunc(output: Output): void {
    if (typeof output === 'function' && !Logger.outputs.includes(output)) Logger.outputs.push(output);
  }

  debug(...values: unknown[]): void {
    this.write(LOG_LEVEL.DEBUG, values);
  }
  info(...values: unknown[]): void {
    this.write(LOG_LEVEL.INFO, values);
  }
  warn(...values: unknown[]): void {
    this.write(LOG_LEVEL.WARN, values);
  }
  error(...values: unknown[]): void {
    this.write(LOG_LEVEL.ERROR, values);
  }
  fetal(...values: unknown[]): void {
    this.write(LOG_LEVEL.FETAL, values);
  }

  private write(level: LOG_LEVEL, values: unknown[]): void {
    if (!this.enabled || level < Logger.level || !values.length) return;
    const time = formatDate(new Date(platform.now()), 'hh:mm:ss S ');
    const tags = [this.tag, this.extraTag].filter(Boolean).map((tag) => `[${tag}]`);
    // The level is padded to five characters so that the columns line up, as in [WARN ] beside
    // [DEBUG].
    const head = `${time}[${Logger.frameCount}][${LOG_LEVEL[level].padEnd(5)}]${tags.join('')}`;
    const line = `${head} ${values.map(written).join(' ')}`;
    for (const output of Logger.outputs)
      try {
        output(level, line);
      } catch (error) {
        // Goes straight to the platform: through a logger, the report would reach the failing
        // output again and could repeat without end.
        platform.print('error', written(error));
      }
  }
}

const UNWRITABLE = '[Object: stringify failed]';

function written(value: unknown): string {
  if (value === undefined || value === null) return 'null';
  // An Error needs its own branch, as JSON.stringify would usually give {} for it. Empty parts are
  // left out.
  if (value instanceof Error) {
    const { name, message, stack } = value;
    return `Error => ${name && `name:${name} `}${message && `msg:${message} `}${stack ? `stack:\n${stack}` : ''}`;
  }
  if (typeof value !== 'object' && typeof value !== 'function') return String(value);
  try {
    // JSON.stringify returns undefined for a function, which would otherwise end up in the line as
    // that word.
    return JSON.stringify(value) ?? UNWRITABLE;
  } catch {
    return UNWRITABLE; // it refers to itself
  }
}

/** for modules without a logger of their own */
export const logger = new Logger();
