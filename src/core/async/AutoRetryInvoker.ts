import { Logger } from '../Logger.ts';
import { Feature } from './Feature.ts';

/** Runs an action when it is first asked for, keeps its value, and after a failure runs it anew when asked again. */
export class AutoRetryInvoker<T> {
  private gate = new Feature<T>();
  private running = false;
  private readonly logger = new Logger('AutoRetryInvoker');

  constructor(private readonly executor: () => Promise<T>) {}

  get isDone(): boolean {
    return this.gate.isSuccess;
  }
  get isSucceed(): boolean {
    return this.gate.isSuccess;
  }

  result(): Promise<T> {
    const { gate } = this; // a run that fails at once leaves a new one
    if (!this.running && !this.isDone) this.run();
    return gate.get();
  }
  /** Starts it without waiting. */
  invoke(): void {
    this.result().catch(() => {}); // run() has logged it
  }

  private async run(): Promise<void> {
    this.running = true;
    const { gate } = this;
    try {
      gate.resolve(await this.executor());
      await gate.waitDone();
    } catch (error) {
      this.logger.error(error);
      this.gate = new Feature();
      gate.reject(error);
    }
    this.running = false;
  }
}
