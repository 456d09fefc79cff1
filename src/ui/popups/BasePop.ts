import { BaseComponent } from '../../core/BaseComponent.ts';
import type { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { DialogType, SCENARIO } from '../../net/schema/configEnums.ts';
import type { PopupOpenData } from './PopupOpenOptions.ts';

/** The root component of every popup. The hooks stand in the order in which PopupManager calls them. */
export abstract class BasePop extends BaseComponent {
  closeBtn: Button | null = null;
  /** what the opener's onResult gets */
  resultData: unknown = null;
  popid!: PopupId;
  /** whether the broker opened it, which then hears of its closing */
  _passive = false;
  /** set by each popup that the broker can open */
  _dType = DialogType.DG_Undefined;
  _senario = SCENARIO.INVALID;

  afterLoaded(): void {}
  onBeforeOpen(): void {}
  /** An override calls this one, or the broker never goes on after the popup. */
  onInit(data?: PopupOpenData | null): void {
    // also without data: the popup may have served the broker before
    this._passive = data?.passive ?? false;
    this._senario = data?.snr ?? SCENARIO.INVALID;
  }
  onPlayInAnimation?(): Promise<unknown>;
  onOpened(): void {}
  onBeforeClose(): void {}
  onPlayOutAnimation?(): Promise<unknown>;
  onClosed(): void {}

  protected onLoad(): void {
    this.closeBtn?.node.on('click', this.dismiss, this);
  }
  /** The player leaves it. While it comes in his tap was meant for what lay there before. */
  dismiss(): void {
    if (!services.popupManager!.isOpen(this)) return;
    this.invokeNext();
    this.close();
  }

  /** Lets the broker open its next popup. */
  invokeNext(): void {
    if (!this._passive) return;
    services.popupManager!.broker.goOn(this._dType, false);
    this._passive = false;
  }
  close(arg?: unknown): Promise<void> {
    return services.popupManager!.close(this, arg);
  }
}
