import { platform } from '../engine/platform.ts';
import { Formatter } from './Formatter.ts';

export enum LOG_LEVEL {
  DEBUG = 1,
  INFO,
  WARN,
  ERROR,
  FETAL,
  NONE,
}

type Output = (level: LOG_LEVEL, line: string) => void;

const channels = { 1: 'info', 2: 'info', 3: 'warn', 4: 'error', 5: 'error', 6: 'error' } as const;
const toConsole: Output = (level, line) => platform.print(channels[level], line);

function written(value: unknown): string {
  if (value === undefined || value === null) return 'null';
  if (value instanceof Error) {
    const { name, message, stack } = value;
    return `Error => ${name && `name:${name} `}${message && `msg:${message} `}${stack ? `stack:\n${stack}` : ''}`;
  }
  if (typeof value !== 'object' && typeof value !== 'function') return String(value);
  try {
    return JSON.stringify(value) ?? '[Object: stringify failed]';
  } catch {
    return '[Object: stringify failed]'; // it refers to itself
  }
}

/** Writes lines that carry the time, the frame and the name of the class they come from. */
export class Logger {
  static readonly LOG_LEVEL = LOG_LEVEL;
  /** the frame number that lines show; the frame context counts it */
  static frameCount = 0;
  private static level = LOG_LEVEL.DEBUG;
  private static readonly outputs: Output[] = [toConsole];

  extraTag = '';
  private _tag = '';

  constructor(
    tag = '',
    private _enabled = true,
  ) {
    this.tag = tag;
  }

  static setLevel(level: LOG_LEVEL): void {
    Logger.level = level;
  }
  static addOutputFunc(output: Output): void {
    if (typeof output === 'function' && !Logger.outputs.includes(output)) Logger.outputs.push(output);
  }

  get tag(): string {
    return this._tag;
  }
  /** an empty one leaves the old */
  set tag(tag: string) {
    if (tag) this._tag = tag;
  }
  set enabled(enabled: boolean) {
    this._enabled = enabled;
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
    if (!this._enabled || level < Logger.level || values.length === 0) return;
    const time = Formatter.formatDate(new Date(platform.now()), 'hh:mm:ss S ');
    const tags = [Logger.frameCount, LOG_LEVEL[level].padEnd(5), this.tag, this.extraTag].filter((tag) => tag !== '');
    const line = `${time}${tags.map((tag) => `[${tag}]`).join('')} ${values.map(written).join(' ')}`;
    for (const output of Logger.outputs)
      try {
        output(level, line);
      } catch (error) {
        const { name, message, stack } = error as Error;
        platform.print('error', name, message, stack);
      }
  }
}

/** for modules without a logger of their own */
export const logger = new Logger();
