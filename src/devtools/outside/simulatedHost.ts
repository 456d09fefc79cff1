/*
 * Builds an object that answers the game's mini-game calls from the page and from
 * platform.storage. Permissions live in one set per host, which the questions, the settings and
 * the user info button change and getUserInfo checks. Subscriptions and the data for friends go to
 * storage, so SimulatedFriends can read there what the game has saved. Without a page the host
 * still works: questions count as refused, and buttons and friends do nothing.
 */
import type { MiniGameHost, UserInfoResult } from '../../engine/MiniGameHost.ts';
import { platform } from '../../engine/platform.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import { laidButton } from './laidButton.ts';
import { SimulatedClub } from './SimulatedClub.ts';
import { SimulatedFriends } from './SimulatedFriends.ts';
import type { Surroundings } from './Surroundings.ts';
import { type ShowVideo, SimulatedVideo } from './videos.ts';

const SUBSCRIPTIONS = 'simulated-subscriptions';
const ANSWERS: Readonly<Record<string, TextPair>> = {
  accept: ['好', 'Yes'],
  reject: ['不要', 'No'],
  ban: ['永远不要', 'Never'],
};
const SCOPES = ['scope.userInfo', 'scope.WxFriendInteraction'];

/**
 * A mini-game runtime for development and tests. The page's address steers it: what stands behind "#" is the query of
 * the link by which the player came, and a new one there is another link; "#changed=KEY" is a friend's change.
 * @param askId asks who logs in; null refuses
 * @param watch plays a video; without it none loads
 */
export function simulatedHost(
  askId: () => string | null,
  page?: Surroundings,
  watch: ShowVideo | null = null,
): MiniGameHost {
  // Starts as a copy of what the page reports; later grants stay in this set and aren't written
  // back to the page.
  const granted = new Set(page?.allowed);
  // Does nothing until onInteractiveStorageModify puts the game's listener here.
  let changed = (_key: string) => {};
  // The arrow looks up changed at each call. Passing changed itself would bind the empty function
  // for good, since the listener is set later.
  const friends = page && new SimulatedFriends(page, (key) => changed(key));
  const settings = () => Object.fromEntries(SCOPES.map((scope) => [scope, granted.has(scope)]));
  const club = new SimulatedClub(page);
  const subscriptions = (): Record<string, string> => JSON.parse(platform.storage.get(SUBSCRIPTIONS) ?? '{}');
  // Asks once for the whole list and gives the same answer to every message in it.
  async function subscribe(messages: readonly string[]) {
    const chosen = await page?.choose(
      [textOf(['订阅这类消息？', 'Subscribe to these messages?'])],
      Object.values(ANSWERS).map(textOf),
    );
    // The buttons were made from the values of ANSWERS in the same order as these keys, so the
    // place of the tapped one finds its key: 0 is accept, 2 is ban. Without a page it falls back
    // to 1, reject.
    const answer = Object.keys(ANSWERS)[chosen ?? 1]!;
    const answers = Object.fromEntries(messages.map((message) => [message, answer]));
    // The new answers are spread last, so they replace older ones for the same messages and leave
    // the others alone.
    platform.storage.set(SUBSCRIPTIONS, JSON.stringify({ ...subscriptions(), ...answers }));
    return answers;
  }
  return {
    system: {
      platform: 'devtools',
      language: 'zh_CN',
      version: '8.0.0',
      model: 'Simulated',
      sdkVersion: '3.0.0',
      system: 'Simulated 1.0',
      // A getter, so that each read gives the page's present size and not the one at start.
      get screenWidth() {
        return page?.size.width;
      },
      get screenHeight() {
        return page?.size.height;
      },
    },
    launchOptions: { scene: 1001, query: page?.link ?? {} },
    debug: true,

    onShow(listener) {
      // Reads the link when it tells, so a changed address brings its new query. Both a new link
      // and a return to the visible page lead here.
      const tell = () => listener({ query: page?.link ?? {} });
      page?.onLink(tell);
      platform.onVisible((visible) => visible && tell());
    },
    shareAppMessage: ({ title, query }) => page?.share(title, query),
    async getSetting() {
      return settings();
    },
    async authorize(scope) {
      // A missing page gives undefined, which counts as a refusal too.
      if (!page?.confirm(`Allow ${scope}?`)) throw new Error(`${scope} denied`);
      granted.add(scope);
    },
    async openSetting() {
      // Every scope is asked about anew, and a refusal takes back what was granted before.
      for (const scope of SCOPES)
        if (page?.confirm(`Settings: allow ${scope}?`)) granted.add(scope);
        else granted.delete(scope);
      return settings();
    },
    showModal: async ({ title, content }) => !!page?.confirm(`${title}\n\n${content}`),
    async getUserInfo() {
      if (!granted.has('scope.userInfo')) throw new Error('scope.userInfo denied');
      return somebody;
    },
    createUserInfoButton: ({ style }) =>
      laidButton(page, style, () => {
        // The tap itself is the consent: from here on getUserInfo succeeds as well.
        granted.add('scope.userInfo');
        return somebody;
      }),
    getClubData: () => club.data(),
    createClubButton: ({ style }) => laidButton(page, style, () => club.visit()),
    getSubscriptions: async () => ({ mainSwitch: true, itemSettings: subscriptions() }),
    requestSubscribeMessage: subscribe,
    requestSubscribeSystemMessage: subscribe,
    showFriends: (into) => friends?.show(into) ?? (() => {}),
    async setUserCloudStorage(entries) {
      // The prefix has to match SimulatedFriends, which reads the player's stars from
      // "friends:base_info".
      for (const { key, value } of entries) platform.storage.set(`friends:${key}`, value);
    },
    postToFriends: (message) => friends?.hear(message),
    getUserInteractiveStorage: async () => ({ errMsg: 'ok' }),
    onInteractiveStorageModify(listener) {
      // From now on a piece given away in SimulatedFriends reaches this listener, just as a key in
      // the link does.
      changed = listener;
      page?.onLink(() => {
        if (page.link.changed) listener(page.link.changed);
      });
    },

    createRewardedVideoAd: () => new SimulatedVideo(watch),

    publisher: {
      async login() {
        // An empty text counts as cancelled, like null.
        const openid = askId();
        return openid ? { code: 0, msg: '', openid } : { code: 1, msg: 'cancelled' };
      },
      getPaySwitch: async () => 1,
      reportActivity() {},
    },
  };
}

const somebody: UserInfoResult = {
  userInfo: { nickName: 'Simulated', avatarUrl: '', gender: 1, province: '', city: '', country: '' },
  rawData: '',
  signature: '',
  encryptedData: '',
  iv: '',
  cloudID: '',
};
