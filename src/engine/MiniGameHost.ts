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
  onNetworkStatusChange?(listener: (isConnected: boolean) => void): void;
}
