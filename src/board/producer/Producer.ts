import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import type { ProduceThing } from '../../net/schema/gen/gamesrv.ts';
import { fetchProducts } from '../actions/sequences.ts';
import { ProducerAttr, type ProducerDetail } from '../kinds/ProducerAttr.ts';
import { findProducerAttr } from '../questions/kinds.ts';
import { findEmptyGridEx } from '../questions/search.ts';
import { recordStatus } from '../steps.ts';
import type { Thing } from '../Thing.ts';
import { PROD_TYPE, PROD_TYPES, type ProdType } from './PROD_TYPE.ts';
import { ProducerState } from './ProducerState.ts';

export enum RESTORE_TYPE {
  /** one refill */
  ONCE,
  FULL,
}

/** Some old starts are in milliseconds. */
export const toSeconds = (start: number): number => (start > 1e12 ? Math.floor(start / 1000) : start);

const NOTHING: ProduceThing = { ThingID: 0, Status: 0 };

/** What a producer holds, how it fills up again, and what comes out next. */
export class Producer {
  readonly state = [new ProducerState(), new ProducerState()] as const;
  readonly attr: ProducerAttr;
  private readonly logger = new Logger('Producer');

  constructor(
    private readonly thing: Thing,
    kindId: number,
  ) {
    const attr = findProducerAttr(kindId);
    if (!attr) this.logger.error('no prod attr, id:', kindId);
    this.attr = attr ?? new ProducerAttr(kindId);
    this.resume();
  }

  /** Lets every configured type count down. */
  resume(): void {
    for (const type of PROD_TYPES) this.state[type].valid = this.attr.detail[type].valid;
  }
  end(): void {
    for (const state of this.state) state.valid = false;
  }

  get isEmpty(): boolean {
    return this.state.every(({ content }) => content === 0);
  }
  get turnTo(): number {
    return this.attr.turn_to;
  }
  isValid(type: ProdType): boolean {
    return this.attr.detail[type].valid;
  }
  /** The types that are configured and in use, each with its state. */
  get inUse(): { type: ProdType; state: ProducerState; detail: ProducerDetail }[] {
    return PROD_TYPES.map((type) => ({ type, state: this.state[type], detail: this.attr.detail[type] })).filter(
      ({ state, detail }) => state.valid && detail.valid,
    );
  }

  /** Takes one type over from the server, or after a change. Tells whether it is different now. */
  load(type: ProdType, content: number, cdStart: number): boolean {
    const state = this.state[type];
    const detail = this.attr.detail[type];
    const now = services.timeHolder.getTimeSec();
    const start = toSeconds(cdStart);
    state.content = content;
    state.cd_start = Math.min(start, now);
    if (!this.thing.isOnBoard) return start > now;
    if (state.cd_start) state.catchUp(now - state.cd_start, detail);
    else if (content === 0) state.content = detail.full;
    else return false;
    return true;
  }

  // Time

  /** Lets time pass, of which the clock knows all but the seconds that count double for what is sped up. */
  tick(accelerated: number): void {
    for (const { state } of this.inUse) if (state.isAreaSpeed && state.cd_start) state.cd_start -= accelerated;
    this.updateCD();
  }
  /** Brings what is left of the cool-downs in line with the clock. */
  updateCD(): void {
    const now = services.timeHolder.getTimeSec();
    for (const { type, state, detail } of this.inUse) {
      if (!state.cd_start) continue;
      state.cd = detail.cd - (now - state.cd_start);
      if (state.cd <= 0) this.endCoolDown(type, state, detail);
    }
  }
  /** A long time away can be worth many cool-downs. */
  private endCoolDown(type: ProdType, state: ProducerState, detail: ProducerDetail): void {
    const wasEmpty = this.isEmpty;
    state.catchUp(detail.cd - state.cd, detail);
    this.whenRestored(type);
    if (wasEmpty) this.thing.endCD();
  }

  /** @param since the second at which the next cool-down begins, if there is one */
  restore(type: ProdType, kind: RESTORE_TYPE, knownToServer = false, since = services.timeHolder.getTimeSec()): void {
    const state = this.state[type];
    const detail = this.attr.detail[type];
    if (!state.valid || !detail.valid) return;
    if (kind === RESTORE_TYPE.ONCE) state.refill(since, detail);
    else {
      state.content = detail.full;
      state.stop();
    }
    this.whenRestored(type, knownToServer);
  }
  restoreAll(): void {
    for (const type of PROD_TYPES) this.restore(type, RESTORE_TYPE.FULL);
  }
  private whenRestored(type: ProdType, knownToServer = false): void {
    const { thing } = this;
    thing.ctrl?.thingUIActive();
    if (thing.isOnBoard && thing.selected)
      services.eventMgr.emit(EVT.ITEM_DESCRIPTION_REFRESH, [thing.boardID, thing.gridIndex]);
    if (thing.isOnBoard && !knownToServer) recordStatus(thing);
    else this.logger.warn('restored without a step. id:', thing.id, 'type:', PROD_TYPE[type]);
  }

  // Content

  /** One thing less. */
  reduceContent(type: ProdType): void {
    const state = this.state[type];
    const detail = this.attr.detail[type];
    state.content--;
    if (state.content < detail.full && !state.cd_start) state.begin(services.timeHolder.getTimeSec(), detail);
  }
  /** What comes out next. */
  getProduct(type: ProdType): ProduceThing {
    const { content, curProduceThings } = this.state[type];
    return (content > 0 && curProduceThings[0]) || NOTHING;
  }
  consumeProduceID(type: ProdType): void {
    const state = this.state[type];
    if (!state.curProduceThings.shift()) this.logger.warn('curProduceIDs is empty.');
    if (!state.curProduceThings.length && state.nextProduceThings.length) {
      state.curProduceThings = state.nextProduceThings;
      state.nextProduceThings = [];
    }
    if (!state.nextProduceThings.length) fetchProducts(this.thing, type);
  }
  /** Whether there is room for one more thing and power for a tap. */
  canProduce(type: ProdType, cell: number): boolean {
    const { boardID } = this.thing;
    if (type === PROD_TYPE.ACTIVE) return findEmptyGridEx(boardID, cell, true) !== -1;
    return findEmptyGridEx(boardID, cell) !== -1 && !this.lacksPower;
  }
  get lacksPower(): boolean {
    return this.attr.power && !this.thing.board?.isInfinitePower && services.dataManager.property.power < 1;
  }

  // Cool-downs as they are shown and sold

  get isShowCD(): boolean {
    return this.inUse.some(({ state }) => state.content === 0);
  }
  /** The first empty type, passive before active. */
  get empty(): ProdType | undefined {
    return PROD_TYPES.find((type) => this.isValid(type) && this.state[type].content === 0);
  }
  getTotalCD(): number {
    return this.empty === undefined ? 0 : this.attr.detail[this.empty].cd;
  }
  getCurCD(): number {
    const type = this.emptyAndCooling();
    return type === undefined ? 0 : this.state[type].cd;
  }
  getPriorType(): ProdType | undefined {
    return PROD_TYPES.find((type) => this.isValid(type) && this.state[type].cd > 0);
  }
  /** The diamonds that the rest of a cool-down costs, and its type. */
  getCDCost(): [diamonds: number, type: PROD_TYPE] {
    const type = this.emptyAndCooling();
    if (type === undefined) return [0, PROD_TYPE.MAX];
    return [Math.ceil(this.state[type].cd / this.attr.detail[type].recoverRate), type];
  }
  private emptyAndCooling(): ProdType | undefined {
    this.updateCD();
    return PROD_TYPES.find((type) => this.isValid(type) && this.state[type].cd > 0 && this.state[type].content === 0);
  }

  /** Doubles the speed of every type in use, or ends that. */
  setProdState(isAreaSpeed: boolean): void {
    for (const { state } of this.inUse) state.isAreaSpeed = isAreaSpeed;
  }
}
