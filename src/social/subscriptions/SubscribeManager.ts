import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import type { Payload } from '../../core/events/Payloads.ts';
import { Formatter } from '../../core/Formatter.ts';
import { Logger } from '../../core/Logger.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { platform } from '../../engine/platform.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { WXSubscribeType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, SCENE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { hasSystemMessages, type SubscribeTemplate, templates } from './templates.ts';

const FROM_MESSAGE = 1014;
/** below these a player isn't asked about new versions */
const GROWN_STARS = 10;

const resultKey = ({ name }: SubscribeTemplate) => `last-subscribe-result-${name}`;
const rejectKey = ({ name }: SubscribeTemplate) => `last-subscribe-reject-date-${name}`;
const VERSION_KEY = 'last-subscribe-app-update';

const today = () => Formatter.formatDate(new Date(services.timeHolder.getTime()), 'yyyyMMdd');

function report(action: number, scene_id: number): void {
  AutoGenReportManger.genUserTrackReportVariable({
    page_id: PAGE_TYPE.PAGE_TYPE_124,
    user_info_type: action,
    scene_id,
  });
}

/** Asks players at fitting moments to subscribe to the mini-game's messages, and tells the server to which they have. */
export class SubscribeManager {
  private readonly logger = new Logger('SubscribeManager');
  private readonly isSystem = hasSystemMessages(platform.host?.system.sdkVersion ?? '0.0.0');
  private readonly templates = templates(this.isSystem);
  /** by message: accept, reject, ban, or unknown */
  private readonly states = new Map<string, string>();
  private isInitialized = false;

  static get instance(): SubscribeManager {
    return TCContext.singletonPlainClass(SubscribeManager);
  }

  /** Whether the game was opened from such a message. Outside the mini-game the answer is always yes. */
  get isEnterFromMsg(): boolean {
    return !platform.host || platform.host.launchOptions?.scene === FROM_MESSAGE;
  }

  /** With the player's record; only the first time counts. */
  initialize(): void {
    if (this.isInitialized) return;
    this.isInitialized = true;
    const { eventMgr } = services;
    eventMgr.on(EVT.FIRST_ENTER_GAME, this.onEnterGame, this);
    eventMgr.on(EVT.GAME_BACK_TO_FOREGROUND, this._getSubscribeState, this);
    eventMgr.on(EVT.ON_WILL_OPEN_POPUP, this._onWillOpenPopup, this);
    eventMgr.on(EVT.TRANSITION_OUT_AND_IN, this._onTransitionOutAndIn, this);
    this._getSubscribeState();
  }

  private async _getSubscribeState(): Promise<void> {
    if (!platform.host?.getSubscriptions) return;
    try {
      const { mainSwitch, itemSettings } = await platform.host.getSubscriptions();
      for (const template of this.templates) {
        const state = (mainSwitch && itemSettings[template.id]) || 'unknown';
        this.states.set(template.id, state);
        this.logger.info(`subscribe state for ${template.name}: ${state}`);
        if (state === 'accept' && template.isEnabled) this._reportWxSubscribed(template.kind);
      }
    } catch (error) {
      this.logger.warn('get subscribe state fail', error);
    }
  }

  // ---- moments

  /** Once for each version: whether the player wants to hear of new ones. */
  async onEnterGame(): Promise<void> {
    const template = this.templateOf(WXSubscribeType.WXSubscribeTypeVerUpdate);
    const { version3 } = services.wxConfig;
    const isDue = template.isEnabled && platform.storage.get(VERSION_KEY) !== version3;
    if (!isDue || services.dataManager.property.star < GROWN_STARS) return;
    platform.storage.set(VERSION_KEY, version3);
    if (this.isSettled(template) || !platform.host) return;
    const content = '是否订阅游戏更新提醒？您将在游戏新版本发布时收到提醒';
    await this.prompt(template, SCENE_TYPE.SCENE_TYPE_0, content);
  }
  private _onWillOpenPopup(popup: string): void {
    const { WXSubscribeTypeMail, WXSubscribeTypeAct, WXSubscribeTypePowerRecovery } = WXSubscribeType;
    if (popup === PopupId.MAIL) this.offer(WXSubscribeTypeMail, SCENE_TYPE.SCENE_TYPE_5);
    if (popup === PopupId.JIGSAW) this.offer(WXSubscribeTypeAct, SCENE_TYPE.SCENE_TYPE_2004);
    const content = '是否订阅能量回满提醒？您将在能量回满时收到提醒';
    if (popup === PopupId.ENERGY_2) this.offer(WXSubscribeTypePowerRecovery, SCENE_TYPE.SCENE_TYPE_1003, content);
  }
  private _onTransitionOutAndIn(to: Payload<EVT.TRANSITION_OUT_AND_IN>): void {
    const [view, board] = Array.isArray(to) ? to : [to];
    if (view === E_curView.Merge && board) this.offer(WXSubscribeType.WXSubscribeTypeAct, SCENE_TYPE.SCENE_TYPE_8);
  }

  // ---- asking

  private templateOf = (kind: WXSubscribeType) => this.templates.find((template) => template.kind === kind)!;
  private isSettled = ({ id }: SubscribeTemplate) => ['accept', 'ban'].includes(this.states.get(id) ?? '');

  /** Asks unless the player has decided, or has said no today. */
  private offer(kind: WXSubscribeType, scene: number, question?: string): void {
    const template = this.templateOf(kind);
    const isRejectedToday = platform.storage.get(rejectKey(template)) === today();
    if (template.isEnabled && !this.isSettled(template) && !isRejectedToday) this.prompt(template, scene, question);
  }
  /** @param question asked by a dialog before the runtime's own */
  private async prompt(template: SubscribeTemplate, scene: number, question?: string): Promise<void> {
    const { host } = platform;
    if (host) report(USER_ACTION_TYPE.USER_ACTION_TYPE_4, scene);
    const dialog = { title: '消息订阅', content: question ?? '', cancelText: '否', confirmText: '是' };
    if (question && !(await host?.showModal?.(dialog))) return;
    await this.request(template, scene);
  }
  private async request(template: SubscribeTemplate, scene: number): Promise<void> {
    const { kind, name, id } = template;
    platform.storage.remove(resultKey(template));
    this.logger.info('subscribe', name);
    const { host } = platform;
    const isSystem = this.isSystem && kind === WXSubscribeType.WXSubscribeTypeVerUpdate;
    try {
      const answers = await (isSystem
        ? host?.requestSubscribeSystemMessage?.([id])
        : host?.requestSubscribeMessage?.([id]));
      const answer = answers?.[id];
      if (!answer) return;
      this.logger.info('subscribe result', name, answer);
      platform.storage.set(resultKey(template), answer);
      this.states.set(id, answer);
      if (answer === 'reject') platform.storage.set(rejectKey(template), today());
      if (answer !== 'accept') return;
      report(USER_ACTION_TYPE.USER_ACTION_TYPE_11, scene);
      this._reportWxSubscribed(kind);
    } catch (error) {
      const { errCode, errMsg } = error as { errCode?: number; errMsg?: string };
      this.logger.warn('subscribe result fail, code:', errCode, ', msg:', errMsg);
    }
  }

  private async _reportWxSubscribed(kind: WXSubscribeType): Promise<void> {
    const [isSuccess] = await services.networkManager.sendReceive({
      requestCMD: CMD.CMD_REPORT_WECHAT_SUBSCRIBE_REQ,
      requestBody: { Type: kind },
      retryTimes: 3,
    });
    this.logger.info(`report subscribe accept for ${kind} ${isSuccess ? 'success' : 'fail'}`);
  }
}
