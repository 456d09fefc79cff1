import type { MiniGameHost } from '../../engine/MiniGameHost.ts';

/** A mini-game runtime for development and tests. @param askId asks who logs in; null refuses */
export function simulatedHost(askId: () => string | null): MiniGameHost {
  return {
    system: {
      platform: 'devtools',
      language: 'zh_CN',
      version: '8.0.0',
      model: 'Simulated',
      sdkVersion: '3.0.0',
      system: 'Simulated 1.0',
    },
    launchOptions: { scene: 1001, query: {} },
    debug: true,
    publisher: {
      async login() {
        const openid = askId();
        return openid ? { code: 0, msg: '', openid } : { code: 1, msg: 'cancelled' };
      },
      reportActivity() {},
    },
  };
}
