import { services } from '../core/services.ts';
import { Component } from '../engine/Component.ts';

/** Hears of the moments in the crystal's clips at which its dot may change. */
export class PropertyCrystalAnim extends Component {
  /** not a slip: it is registered under this name, not its own */
  static override readonly type = 'merge.OrderElement';

  tishi(): void {
    services.propertyUI?.playDotAnim();
  }
  guangquan(): void {
    services.propertyUI?.playDotAnim();
  }
}
