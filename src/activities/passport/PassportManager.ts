import { EVT } from '../../core/EVT.ts';
import type { Payload } from '../../core/events/Payloads.ts';
import { Logger } from '../../core/Logger.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID, UserGuidesType } from '../../net/schema/enums.ts';
import type {
  ClaimPassRewardReq,
  ClaimPassRewardRsp,
  CompletePassOrderRsp,
  GetPassInfoRsp,
} from '../../net/schema/gen/gamesrv.ts';
import { handIn } from '../../orders/handIn.ts';
import type { OrderData } from '../../orders/OrderData.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import type { PassportOrderChainAttr } from './PassportOrderChainAttr.ts';
import { PassportOrderData } from './PassportOrderData.ts';

enum PASSPORT_STATUS {
  UNAVAILABLE = 0,
  ONGOING = 1,
  TOGO = 2,
}
const { UNAVAILABLE, ONGOING, TOGO } = PASSPORT_STATUS;

const DAY = 86_400;
/** how often the popup was opened */
const OPENED = 'passport_open';
/** seconds for which a card stays after its order was taken, and after which the server knows of the season's end as well */
const TAKES = 0.5;
const SETTLED = 1;

/** The season pass: points raise its level, and each level brings a free reward and some that were paid for. */
export class PassportManager extends Singleton<PassportManager>() {
  private readonly logger = new Logger('PassportManager');
  readonly PASSPORT_PACK_ID = 5001;
  status = UNAVAILABLE;
  /** the paid rewards are open */
  paid = false;
  /** rows with a lower number are reached */
  curLevel = -1;
  curScore = 0;
  maxScore = 0;
  /** points that common orders brought today, and how many they can bring in a day */
  normalOrderScore = 0;
  dailyScore = 0;
  unlockStar = 999;
  /** seconds of the server's clock */
  beginTime = 0;
  endTime = 0;
  /** seconds until the end, which run on the last day */
  endCount = 0;
  lastDay = false;
  /** diamonds that a level costs */
  lvlupCost = 0;
  freeTmp: readonly boolean[] = [];
  paidTmp: readonly boolean[] = [];
  /** claims without an answer yet; what the server tells until then of what was claimed is older than they are */
  private claims = 0;
  /** the rows whose rewards can be claimed */
  freeToClaim: readonly number[] = [];
  paidToClaim: readonly number[] = [];
  /** how many rows there are, -1 before the tables are in */
  maxLevel = -1;
  /** the rows with a great prize */
  huges: readonly number[] = [];
  price = 0;
  label = '';
  /** where the player stands in the orders of each day, and the last day whose orders there are */
  day = 0;
  maxDay = 0;
  index = 0;
  readonly chainTable: PassportOrderChainAttr[] = [];
  order: PassportOrderData | null = null;
  private isEnding = false;

  override _init(): void {
    const { eventMgr, storeManager, timeManager } = services;
    timeManager.register(this, TIME_TYPE.SECOND);
    eventMgr.on(EVT.PASSPORT_ORDER_COMMIT, this.whenOrderCommitted, this);
    eventMgr.on(EVT.ESTATE_STAR_GROW_COMPLETE, this.whenStarsGrow, this);
    eventMgr.on(EVT.PAY_SUCCESS, this.ask, this); // the store may deliver the pass later
    storeManager.setItem(OPENED, 1);
  }

  private ask(): void {
    services.networkManager.send(CMD.CMD_GET_PASS_INFO_REQ, {});
  }

  // ---- what others want to know

  get available(): boolean {
    return PlatformConfig.PASSPORT && this.status === ONGOING;
  }
  /** Whether its popup may open by itself, which it does once in a run. */
  isAvailable(): boolean {
    return this.available && this.openTimes < 2;
  }
  get openTimes(): number {
    return services.storeManager.getItem<number>(OPENED) ?? 0;
  }
  get hadOpen(): boolean {
    return this.openTimes !== 0;
  }
  increaseOpenTimes(): void {
    services.storeManager.setItem(OPENED, this.openTimes + 1);
  }
  get hasReward(): boolean {
    return this.freeToClaim.length > 0 || (this.paid && this.paidToClaim.length > 0);
  }
  get isMaxLevel(): boolean {
    return this.curLevel === this.maxLevel;
  }
  /** whether common orders still bring it points today */
  get takesOrderPoints(): boolean {
    return this.available && !this.isMaxLevel && this.normalOrderScore < this.dailyScore;
  }

  // ---- its state

  async updateData(info: GetPassInfoRsp): Promise<void> {
    this.curLevel = info.Level;
    this.curScore = info.Score;
    this.maxScore = info.MaxScore;
    this.paid = info.IsPaid;
    this.normalOrderScore = info.NormalOrderScore;
    if (info.CurrConfig) {
      const { UnlockStar, StartTS, EndTS, TurboDiamonds, DailyScore } = info.CurrConfig;
      if (this.endTime && StartTS >= this.endTime) this.close(); // the next season has begun already
      this.unlockStar = UnlockStar;
      this.beginTime = StartTS;
      this.endTime = EndTS;
      this.endCount = Math.floor(EndTS - services.timeHolder.getTime() / 1000);
      this.lastDay = Math.floor(this.endCount / DAY) <= 0;
      this.lvlupCost = TurboDiamonds;
      this.dailyScore = DailyScore;
    }
    if (!this.claims) {
      this.freeTmp = info.FreeClaimed;
      this.paidTmp = info.PaidClaimed;
    }
    this.findClaimable();
    this.day = info.OrderDay;
    this.maxDay = info.Day;
    this.index = info.OrderIndex;
    if (!this.chainTable.length) await services.tableManager.AfterTableReadFeature.waitDone();
    this.readTables();
    this.order ??= this.nextOrder();
    this.refreshStatus();
    this.tell();
  }
  private tell(): void {
    const { eventMgr, moduleManager } = services;
    eventMgr.emit(EVT.PASSPORT_DATA_UPDATED);
    if (this.normalOrderScore >= this.dailyScore) eventMgr.emit(EVT.PASSPORT_COMPLETE_DAY_SCORE);
    if (this.maxLevel > 0 && this.isMaxLevel) eventMgr.emit(EVT.PASSPORT_MAX_SCORE);
    if (this.available) moduleManager.funUnlockModule?.doUnlockCheck(UserGuidesType.PassportUnlock);
  }

  private readTables(): void {
    const pack = services.giftPackManager.get(this.PASSPORT_PACK_ID)?.attr;
    if (pack) {
      this.price = pack.price;
      this.label = pack.label || '10';
    }
    const levels = services.dataManager.tables.get('PassLevel');
    if (!levels) return;
    this.huges = levels.filter(({ IsBigPrize }) => IsBigPrize).map(({ Level }) => Level);
    this.maxLevel = levels.length;
    this.findClaimable();
  }
  private findClaimable(): void {
    const reached = Array.from({ length: Math.max(0, Math.min(this.curLevel, this.maxLevel)) }, (_, row) => row);
    this.freeToClaim = reached.filter((row) => !this.freeTmp[row]);
    this.paidToClaim = this.paid ? reached.filter((row) => !this.paidTmp[row]) : [];
  }
  /** What is asked for counts as claimed at once, or a slow line would offer it again. */
  async sendClaim(request: ClaimPassRewardReq): Promise<ClaimPassRewardRsp | null> {
    const { IsClaimAll, IsPaidReward, Level } = request;
    const [free, paid] = IsClaimAll
      ? [this.freeToClaim, this.paidToClaim]
      : [IsPaidReward ? [] : [Level], IsPaidReward ? [Level] : []];
    this.freeTmp = this.freeTmp.map((claimed, row) => claimed || free.includes(row));
    this.paidTmp = this.paidTmp.map((claimed, row) => claimed || paid.includes(row));
    this.findClaimable();
    services.eventMgr.emit(EVT.PASSPORT_DATA_UPDATED);
    this.claims++;
    const reply = await sendForTap(CMD.CMD_CLAIM_PASS_REWARD_REQ, request);
    this.claims--;
    return reply;
  }

  refreshStatus(): void {
    const { available: was, beginTime, endTime, unlockStar } = this;
    const now = services.timeHolder.getTimeSec();
    if (services.dataManager.property.star < unlockStar || beginTime <= 0 || endTime <= 0) return;
    if (now < beginTime) this.status = TOGO;
    else if (now < endTime) this.status = ONGOING;
    else {
      this.status = UNAVAILABLE;
      this.logger.warn(`time invalid: now=${now}, begin=${beginTime}, end=${endTime}`);
    }
    services.eventMgr.emit(EVT.PASSPORT_COMPLETE_DAY_SCORE);
    if (!was && this.available) services.eventMgr.emit(EVT.PASSPORT_BUTTON_SHOW, true);
  }
  private whenStarsGrow(): void {
    const was = this.available;
    this.refreshStatus();
    if (!was && this.available) services.moduleManager.funUnlockModule?.doUnlockCheck(UserGuidesType.PassportUnlock);
  }

  // ---- its end

  /** Once a second, or with all that passed while the game was hidden. */
  uniUpdate(seconds: number): void {
    if (this.lastDay) this.endCount = Math.max(0, this.endCount - seconds);
    // the count doesn't run when the pass was last heard of more than a day before its end
    const isOver = (this.lastDay && !this.endCount) || services.timeHolder.getTimeSec() >= this.endTime;
    if (this.available && isOver) this.end();
  }
  private async end(): Promise<void> {
    if (this.isEnding) return;
    this.isEnding = true;
    await TCContext.waitSeconds(SETTLED);
    this.isEnding = false;
    this.refreshStatus();
    if (this.available) return; // the new day has brought the next season
    this.close();
    this.ask(); // it may have begun at another hour, and what wasn't claimed comes by mail
  }
  private close(): void {
    this.status = UNAVAILABLE;
    services.eventMgr.emit(EVT.PASSPORT_OVER);
    this.order = null;
  }

  // ---- its orders

  private nextOrder(): PassportOrderData | null {
    if (this.isMaxLevel || this.day > this.maxDay) return null;
    const id = this.chainTable.find(({ day }) => day === this.day)?.orders[this.index];
    const attr = services.dataManager.orderTable.find((known) => known.id === id);
    if (!attr) return null;
    const order = new PassportOrderData();
    order.init(attr, 0);
    return order;
  }

  private async whenOrderCommitted([order]: Payload<EVT.PASSPORT_ORDER_COMMIT>): Promise<void> {
    const { eventMgr, moduleManager, networkManager } = services;
    const GridIDs = moduleManager.orderModule.getOrderLinkedIndexes(order);
    let reply: CompletePassOrderRsp | null = null;
    const taken = await handIn(BOARD_ID.MAIN, GridIDs, async () => {
      reply = await sendForTap(CMD.CMD_COMPLETE_PASS_ORDER_REQ, { GridIDs });
      return reply && !isRefused(reply) ? reply : null;
    });
    if (taken) {
      order.linkNode?.thank(GridIDs);
      await TCContext.waitSeconds(TAKES);
      await this.replaceOrder(order);
    } else if (reply) order.linkNode?.giveBack();
    else {
      // the server may have taken it: its board and the order that it names now tell
      eventMgr.emit(EVT.RELOAD_USER_BOARD_DATA);
      await networkManager.sendAsync(CMD.CMD_GET_PASS_INFO_REQ, {});
      await this.replaceOrder(order);
    }
  }
  /** Takes an order's card off the bar and hangs up the next one. */
  private async replaceOrder(order: OrderData): Promise<void> {
    const { orderModule } = services.moduleManager;
    // at the last level the card has gone by itself
    if (order.linkNode?.isValid) await orderModule.ctrl?.removeOrder(order.linkNode.node);
    this.order = this.status === ONGOING ? this.nextOrder() : null;
    if (this.order) orderModule.ctrl?.addOrderEx(this.order);
    orderModule.ctrl?.refreshOrderUnlockTips();
  }
}
