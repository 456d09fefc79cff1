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
  };
  /** which mini program this is; a released one has a version */
  readonly account?: { appid: string; version: string };
  /** how the player came here */
  readonly launchOptions?: { scene?: number; query?: Record<string, string> };
  onNetworkStatusChange?(listener: (isConnected: boolean) => void): void;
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
  readonly publisher?: PublisherSDK;
}

/** What the game uses of the SDK of the mini-game's publisher. */
export interface PublisherSDK {
  login(): Promise<{
    /** 0 for success */
    code: number;
    msg: string;
    openid?: string;
    loginAds?: string;
    loginAdsPos?: string;
    attributionAds?: string;
    attributionAdsPos?: string;
  }>;
  configure?(appid: string, version?: string): void;
  reportActivity(activity: string, action: string): void;
}
