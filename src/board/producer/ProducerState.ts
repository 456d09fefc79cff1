import type { ProduceThing } from '../../net/schema/gen/gamesrv.ts';
import type { ProducerDetail } from '../kinds/ProducerAttr.ts';

/** How one production type of a thing stands. */
export class ProducerState {
  /** in use: it counts down */
  valid = false;
  /** how many more things it can emit */
  content = 0;
  /** the server's second at which the running cool-down began, 0 for none */
  cd_start = 0;
  /** seconds left of it */
  cd = 0;
  curProduceThings: ProduceThing[] = [];
  nextProduceThings: ProduceThing[] = [];
  /** an area-speed item doubles the speed */
  isAreaSpeed = false;
  /** new products are on their way */
  fetching: Promise<void> | null = null;

  stop(): void {
    this.cd_start = 0;
    this.cd = 0;
  }
  begin(now: number, { cd }: ProducerDetail): void {
    if (cd <= 0) return;
    this.cd_start = now;
    this.cd = cd;
  }

  /** One refill; the next cool-down begins unless that was all. */
  refill(now: number, detail: ProducerDetail): void {
    this.content = Math.max(this.content, Math.min(this.content + detail.recover, detail.full));
    this.stop();
    if (this.content < detail.full) this.begin(now, detail);
  }

  /** All refills that are worth the seconds since the cool-down began; what is left counts for the next one. */
  catchUp(elapsed: number, { cd, recover, full }: ProducerDetail): void {
    const cycles = cd > 0 ? Math.floor(elapsed / cd) : 0;
    this.content = Math.max(this.content, Math.min(this.content + cycles * recover, full));
    if (this.content >= full || cd <= 0) {
      this.stop();
      return;
    }
    this.cd_start += cycles * cd;
    this.cd = cd - (elapsed - cycles * cd);
  }
}
