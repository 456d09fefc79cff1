import { Feature } from './Feature.ts';
import { Logger } from './Logger.ts';

/** Runs an action at the first demand and keeps its value; after a failure the next demand runs it again. */
export class AutoRetryInvoker<T> {
  private readonly logger = new Logger('AutoRetryInvoker');
  private gate = new Feature<T>();
  private running = false;
  private succeeded = false;

  constructor(private readonly executor: () => Promise<T>) {}

  get isDone(): boolean {
    return this.succeeded;
  }
  get isSucceed(): boolean {
    return this.succeeded;
  }

  result(): Promise<T> {
    if (!this.succeeded && !this.running) this.run();
    return this.gate.get();
  }
  /** starts it without waiting for it */
  invoke(): void {
    this.result().catch(() => {}); // the run logs its failure itself
  }

  private async run(): Promise<void> {
    this.running = true;
    const gate = new Feature<T>();
    this.gate = gate;
    try {
      const value = await this.executor();
      this.succeeded = true;
      this.running = false;
      gate.resolve(value);
    } catch (error) {
      this.logger.error(error);
      this.running = false;
      this.gate = new Feature();
      gate.reject(error);
    }
  }
}
