import type { Node } from './Node.ts';

/** The mini-game runtime in which the game can run. Each feature adds what it needs of it. */
export interface MiniGameHost {
  /** system facts such as the screen's size, the platform and the language */
  readonly system: {
    platform: string;
    language: string;
    version: string;
    model: string;
    sdkVersion: string;
    /** the operating system with its version */
    system: string;
    /** the screen's size, in the runtime's own units */
    screenWidth?: number;
    screenHeight?: number;
  };
  /** which mini program this is; a released one has a version */
  readonly account?: { appid: string; version: string };
  /** how the player came here */
  readonly launchOptions?: { scene?: number; query?: Record<string, string> };
  /** whether the runtime is in its debug mode */
  readonly debug?: boolean;
  keepScreenOn?(): void;
  /** tells when the player comes back to the game, and by what */
  onShow?(listener: (how: { query?: Record<string, string> }) => void): void;
  /** lets the player send friends a message that opens the game with a query */
  shareAppMessage?(message: { title: string; sceneid: number; query: string }): void;
  /** what goes along with messages to a single friend */
  setMessageToFriendQuery?(query: { shareMessageToFriendScene: number }): void;
  /** what goes along when the player shares the game from the runtime's menu */
  onShareRequest?(answer: () => Record<string, unknown>): void;
  showShareMenu?(options: { withShareTicket: boolean; menus: readonly string[] }): void;
  /** asks the player; true for yes */
  showModal?(dialog: { title: string; content: string; cancelText?: string; confirmText?: string }): Promise<boolean>;
  /** to which messages the player has subscribed */
  getSubscriptions?(): Promise<Subscriptions>;
  /** asks him to subscribe to some, by the ids of their templates; tells what he answers to each */
  requestSubscribeMessage?(templates: readonly string[]): Promise<Answers>;
  /** the same for messages of the runtime's own */
  requestSubscribeSystemMessage?(types: readonly string[]): Promise<Answers>;
  /** new versions of the mini program */
  readonly updates?: {
    onChecked(listener: (found: boolean) => void): void;
    onReady(listener: () => void): void;
    /** restarts the game in its new version */
    apply(): void;
  };
  onNetworkStatusChange?(listener: (isConnected: boolean) => void): void;
  setDebug?(on: boolean): Promise<void>;
  /** opens another mini program over this one */
  openMiniProgram?(program: { appid: string; path: string; data: Record<string, unknown> }): Promise<void>;
  /** starts the mini program anew */
  restart?(): void;
  /** leaves it */
  exit?(): void;
  /** the player's own folder; a full one throws when written to */
  readonly files?: {
    exists(path: string): boolean;
    makeFolder(path: string): void;
    read(path: string): Uint8Array;
    write(path: string, bytes: Uint8Array): void;
  };
  /** what the player has allowed, by scope */
  getSetting?(): Promise<Granted>;
  /** asks the player to allow something; fails when he doesn't */
  authorize?(scope: string): Promise<void>;
  /** opens the page where the player changes what he allows; ends with what it then is */
  openSetting?(): Promise<Granted>;
  /** fails without "scope.userInfo" */
  getUserInfo?(options: UserInfoOptions): Promise<UserInfoResult>;
  /** lays a button over the game, whose tap allows the user's info */
  createUserInfoButton?(options: UserInfoOptions & LaidButtonLook): LaidButton<UserInfoResult>;
  /** what the player does in the game's club, signed and encrypted for the server; fails when it can't be had */
  getClubData?(dataTypes: readonly number[]): Promise<ClubData>;
  /** lays a button over the game, whose tap opens the club */
  createClubButton?(look: LaidButtonLook): LaidButton;
  /** writes what the player's friends may read of him */
  setUserCloudStorage?(entries: readonly { key: string; value: string }[]): Promise<void>;
  /** reads what friends gave the player, by the keys of his storage */
  getUserInteractiveStorage?(keys: readonly string[]): Promise<object>;
  /** tells which key of the player's storage a friend has changed */
  onInteractiveStorageModify?(listener: (key: string) => void): void;
  /** tells the part of the game that draws the player's friends, and runs apart from it */
  postToFriends?(message: { readonly type: string; readonly [field: string]: unknown }): void;
  /** shows in a node what that part draws; returns how to end it */
  showFriends?(into: Node): () => void;
  createRewardedVideoAd?(options: { adUnitId: string; multiton: boolean }): RewardedVideo;
  readonly publisher?: PublisherSDK;
}

/** A video that the player watches for a reward. */
export interface RewardedVideo {
  load(): void;
  show(): void;
  destroy(): void;
  onLoad(listener: () => void): void;
  onError(listener: (error?: { errCode: number; errMsg: string }) => void): void;
  onClose(listener: (end?: { isEnded: boolean }) => void): void;
}

/** by message */
type Answers = Readonly<Record<string, string>>;
interface Subscriptions {
  /** off when the player wants no messages at all */
  mainSwitch: boolean;
  itemSettings: Answers;
}

type Granted = Readonly<Record<string, boolean>>;

interface UserInfoOptions {
  withCredentials: boolean;
  lang: 'zh_CN';
}
/** Unseen, it covers a button of the game's own. */
interface LaidButtonLook {
  type: 'text';
  text: string;
  /** on the screen, in the runtime's units from its upper left corner */
  style: { left: number; top: number; width: number; height: number; backgroundColor: string };
}
export interface LaidButton<Result = void> {
  show(): void;
  hide(): void;
  onTap(listener: (result: Result) => void): void;
  destroy(): void;
}
export interface ClubData {
  signature: string;
  encryptedData: string;
  iv: string;
  cloudID: string;
}
export interface UserInfoResult {
  userInfo: {
    nickName: string;
    avatarUrl: string;
    gender: number;
    province: string;
    city: string;
    country: string;
  };
  rawData: string;
  signature: string;
  encryptedData: string;
  iv: string;
  cloudID: string;
}

/** What the game uses of the SDK of the mini-game's publisher. */
interface PublisherSDK {
  login(): Promise<PublisherLogin>;
  configure?(appid: string, version?: string): void;
  start?(appid: string, version: string): void;
  /** whether a player with so many stars may spend real money: 1 for yes */
  getPaySwitch?(stars: number): Promise<number>;
  /** a step of the start, by the numbers of WxConfig */
  reportStep?(appid: string, step: number): void;
  reportValue?(code: string, value: string): void;
  reportOpenId?(openid: string): void;
  reportActivity(activity: string, action: string): void;
}

export interface PublisherLogin {
  /** 0 for success */
  code: number;
  msg: string;
  openid?: string;
  /** the ads that led here, and their places */
  loginAds?: string;
  loginAdsPos?: string;
  attributionAds?: string;
  attributionAdsPos?: string;
}
