import { services } from '../../core/services.ts';
import type { RewardedVideo } from '../../engine/MiniGameHost.ts';

/** The video of the Android build, which loads by itself and reports by native events. */
export class TCTopOnAD implements RewardedVideo {
  show(): void {
    services.nativeBridge.asyncRequest('TCTopOnPlugin', { method: 'tcSDKShowAD' }, 0);
  }
  load(): void {}
  destroy(): void {}
  onLoad(): void {}
  onError(): void {}
  onClose(): void {}
}
