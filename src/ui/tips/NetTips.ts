import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import type { LazyLoadAsset } from '../../core/LazyLoadAsset.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { platform, type Timer } from '../../engine/platform.ts';
import { badNetwork } from '../../net/badNetwork.ts';
import { lowered } from '../widgets/lowered.ts';

/** above a toast, and above the buttons of orders, which it would cover for as long as the line is gone */
const PLACE = 604;
/** Once shown, the sync error can be read for as long as this. */
const SYNC_ERROR_TIME = 2000;

/** Shows that the line is down, or that the board is being fetched anew. */
export class NetTips extends BaseComponent {
  static readonly type = 'tips.NetTips';
  /** brings the two indicators, "weak_net" and "sync_error" */
  loader!: LazyLoadAsset;
  private _showSyncError = false;
  private _syncErrorShowTime = 0;
  private _showWeakNetTipsDealyID: Timer | null = null;
  private _syncErrorDelayID: Timer | null = null;

  protected onLoad(): void {
    this.onEvent(EVT.NETWORK_STATUS_CHANGED, this.whenStatusChanged);
    this.onEvent(EVT.SHOW_SYNC_ERROR_TIPS, this.showSyncError);
    this.onEvent(EVT.HIDE_SYNC_ERROR_TIPS, this.hideSyncError);
    this.loader.loadAsync();
  }
  override onDestroy(): void {
    super.onDestroy();
    this._showWeakNetTipsDealyID?.cancel();
    this._syncErrorDelayID?.cancel();
  }

  private whenStatusChanged(isOpen?: boolean): void {
    this._showWeakNetTipsDealyID?.cancel();
    if (isOpen) this.updateWeakNet();
    else this._showWeakNetTipsDealyID = platform.after(badNetwork.lost, () => this.updateWeakNet());
  }
  private async updateWeakNet(): Promise<void> {
    const indicator = await this.indicator('weak_net');
    if (indicator) indicator.active = !services.networkManager.isAnswering && !services.networkManager.kicked;
  }

  private showSyncError(): void {
    this._showSyncError = true;
    this._syncErrorShowTime = platform.uptime();
    this._syncErrorDelayID?.cancel();
    this.logger.info('show sync data tips.');
    this.updateSyncError();
  }
  private hideSyncError(): void {
    this._showSyncError = false;
    const rest = SYNC_ERROR_TIME - (platform.uptime() - this._syncErrorShowTime);
    this.logger.info(`hide sync data tips. t:${rest}`);
    this._syncErrorDelayID?.cancel();
    if (rest > 0) this._syncErrorDelayID = platform.after(rest, () => this.updateSyncError());
    else this.updateSyncError();
  }
  private async updateSyncError(): Promise<void> {
    const visible = this._showSyncError; // a later call may change it while the prefab loads
    const indicator = await this.indicator('sync_error');
    if (!indicator) return;
    indicator.active = visible;
    this.logger.info(`refresh sync data tips. visible:${visible}`);
  }

  private async indicator(name: 'weak_net' | 'sync_error'): Promise<Node | undefined> {
    this.node.y = PLACE - lowered();
    return (await this.loader.loadAsync())?.find(name) ?? undefined;
  }
}
