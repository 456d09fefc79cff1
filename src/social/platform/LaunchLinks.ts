/*
 * Turns the query of a friend's link into an action and runs it at the right moment. A query is
 * first compared with the last one, then its values are checked, and only a valid one yields an
 * action. An action from the launch waits for the promotions and runs ahead of the login's popups;
 * one from a later return runs at once. Whether the activity is open is checked when the action
 * runs, not when the link is read.
 */
import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import type { MiniGameHost } from '../../engine/MiniGameHost.ts';
import { platform } from '../../engine/platform.ts';
import { SCENARIO } from '../../net/schema/configEnums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { SCENE_TYPE, SHARE_STEP_TYPE } from '../../report/gen/codes.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { toast } from '../../ui/tips/toast.ts';

type Query = Readonly<Record<string, unknown>>;
type Action = () => Promise<void>;

/** seconds */
const LONGEST_WAIT = 120;
/**
 * Seconds for which tell holds back what follows, so that the toast can be read.
 */
const READING_TIME = 2;

/** Acts on the links of friends by which the player opens the game, or comes back to it. */
export class LaunchLinks {
  private readonly logger = new Logger('LaunchLinks');
  /** coming back to the game tells the same query again */
  private lastQuery: string | null = null;

  /**
   * The launch query goes first, so an onShow that repeats it finds it in lastQuery and does
   * nothing.
   */
  constructor(host: MiniGameHost) {
    this.follow(host.launchOptions?.query, beforeLoginPopups);
    host.onShow?.(({ query }) => this.follow(query, (action) => action()));
  }

  private follow(query: Query | undefined, run: (action: Action) => Promise<void>): void {
    // A return without an intent leaves lastQuery as it is, so the old link stays known.
    if (!query?.intent) return;
    const text = JSON.stringify(query);
    if (text === this.lastQuery) return;
    // Kept before the query is checked, so neither a bad link nor one whose action fails is tried
    // again. A link that differs in one value, such as _t, counts as new.
    this.lastQuery = text;
    const action = actionOf(query);
    if (action) run(action).catch((error) => this.logger.error('a link failed', error));
  }
}

/** Waits for the promotions, and acts before the login's own popups. */
async function beforeLoginPopups(action: Action): Promise<void> {
  // The wait starts before the popup manager exists, so an early event isn't missed. A timeout
  // becomes false instead of a rejection that nobody handles yet.
  const known = services.eventMgr.waitForEventAsync(EVT.PROMOTION_UPDATED, LONGEST_WAIT).then(
    () => true,
    () => false,
  );
  while (!services.popupManager) await TCContext.waitFrames(5);
  // The login's popups are held until this callback ends, at the latest when the wait runs out and
  // the action is dropped.
  services.popupManager.broker.interceptBefore(SCENARIO.LOGIN, async () => {
    if (await known) await action();
    return undefined;
  });
}

async function tell(key: TextKey): Promise<void> {
  toast(key);
  await TCContext.waitSeconds(READING_TIME);
}

// ---- what links may say: anybody can write one

const textOf = (value: unknown) => (typeof value === 'string' && /^[\w-]{1,64}$/.test(value) ? value : null);
/**
 * Digits alone pass, so '1e9' gives null. Fifteen of them stay below 2^53, where a number is still
 * exact.
 */
const numberOf = (value: unknown) => (typeof value === 'string' && /^\d{1,15}$/.test(value) ? Number(value) : null);
const isOwn = (openid: unknown) => openid === platform.storage.get('openid');

/**
 * Comparing with fixed words keeps an intent like 'constructor' from finding anything.
 */
function actionOf(query: Query): Action | null {
  if (query.intent === 'jigsaw') return jigsawHelp(query);
  if (query.intent === 'blind_box') return blindBox(query);
  return null;
}

/** A friend asks for a piece of the jigsaw. */
function jigsawHelp(query: Query): Action | null {
  const openId = textOf(query.request_from_openid);
  const requestId = textOf(query.request_id);
  const item = numberOf(query.request_item_id);
  // Zero fails along with null here, so pieces 1 to 10 remain.
  if (!openId || !requestId || !item || item > 10 || isOwn(openId)) return null;
  return async () => {
    const { gameManager, popupManager } = services;
    const jigsaw = gameManager?.jigsawModule;
    if (!jigsaw?.isOpen || jigsaw.actId !== query.act_id) return tell(i18nKeys.JIGSAW_HELP_EXPIRED_MSG);
    await popupManager!.openUntilClosed(PopupId.JIGSAW_HELP, { data: { openId, itemId: `${item}`, requestId } });
  };
}

/** A friend lets the player open one of his blind boxes. */
function blindBox(query: Query): Action | null {
  const uid = textOf(query.uid);
  const linkTime = numberOf(query.request_id);
  const inviter = textOf(query.inviter);
  // Unlike the piece number above, a link time of 0 is accepted; only null is turned away.
  if (!uid || linkTime === null || !inviter || isOwn(inviter)) return null;
  // Reported as soon as the link is read, even if the boxes then turn out not to be open to the
  // player.
  AutoGenReportManger.userShareActionReport(SHARE_STEP_TYPE.SHARE_STEP_TYPE_3, SCENE_TYPE.SCENE_TYPE_2006, inviter);
  return async () => {
    const { dataManager, moduleManager } = services;
    const { blindBoxModule } = moduleManager;
    if (blindBoxModule.openStar > dataManager.property.star) return tell(i18nKeys.BLIND_BOX_NOT_OPEN_MSG);
    // The callback becomes a promise, so at launch the login's popups wait until the box is done
    // with.
    await new Promise<void>((done) => blindBoxModule.onReceiveBlindBox(uid, linkTime, done));
  };
}
