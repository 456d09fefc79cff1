import { AudioName } from '../../core/AudioName.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { assets, type Progress } from '../../engine/assets/assets.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import type { ProgressBar } from '../../ui/progress/ProgressBar.ts';

/** the width that the background covers by itself */
const BACKGROUND_WIDTH = 815;
const AGAIN_SECONDS = 2;

/** How far one of the loads of the start has come. */
interface Slot {
  done: number;
  total: number;
}
/** the loads of the game scene, the film and the first stage, and one more */
export type Slots = [game: Slot, film: Slot, stage: Slot, more: Slot];
const isFull = ({ done, total }: Slot) => done === total;
const sum = (slots: readonly Slot[], part: keyof Slot) => slots.reduce((all, slot) => all + slot[part], 0);

/** What all first scenes share: they log in, load what the game needs, and open it. */
export abstract class EntryScene extends BaseComponent {
  loginBtn!: Button;
  lbMsg!: Label;
  pbProgress!: ProgressBar;
  boxBg!: Node;
  protected abstract readonly slots: Slots;
  private firstStage: Prefab | null = null;
  private opened = false;

  // ---- the first screen

  protected listen(): void {
    const { Env, loginModule } = services;
    AutoGenReportManger._addr = Env.REPORTURL;
    this.onEvent(EVT.CS_LOGIN_SUCCESS, this.whenConnected);
    this.loginBtn.node.on('click', () => {
      services.eventMgr.emit(EVT.AUDIO_PLAY, AudioName.BUTTON_CLICK);
      this.login();
    });
    loginModule.whenStuck = () => this.offerLogin();
    this.pbProgress.node.active = false;
  }
  protected override onDestroy(): void {
    super.onDestroy();
    services.loginModule.whenStuck = null;
  }
  override start(): void {
    this.boxBg.scale = Math.max(1, this.node.width / BACKGROUND_WIDTH);
  }

  protected abstract login(): void;
  /** Runs at every opening of the connection while this scene stands. */
  protected abstract whenConnected(): void;

  /** When only the player can go on. */
  protected offerLogin(): void {
    if (!this.isValid) return;
    this.loginBtn.node.active = true;
    this.loginBtn.interactable = true;
  }

  // ---- the player's data

  /** Asks for the player's record, and once more when it doesn't come. Then the player has to log in again. */
  protected async loadPlayer(seconds: number): Promise<boolean> {
    const { eventMgr, loginModule } = services;
    for (let attempt = 0; attempt < 2 && this.isValid; attempt++) {
      const record = eventMgr.waitForEventAsync(EVT.CS_USERINFO_UPDATED, seconds);
      loginModule.sendGetUserInfoReq();
      try {
        await record;
        return this.isValid;
      } catch (error) {
        this.logger.error(error);
      }
    }
    this.offerLogin();
    return false;
  }
  protected get isNewPlayer(): boolean {
    const { isGuide, guideStepCur } = services.dataManager;
    return isGuide && guideStepCur === 0;
  }

  // ---- loading

  protected complete(slot: Slot): void {
    slot.done = slot.total;
    this.showProgress();
    this.openWhenReady();
  }
  /** follows a load in one slot */
  protected follow(slot: Slot): Progress {
    return (finished, total) => {
      slot.done = finished;
      slot.total = total;
      this.showProgress();
    };
  }
  /** The bar never goes back. */
  protected showProgress(): void {
    const share = sum(this.slots, 'done') / sum(this.slots, 'total');
    if (share > this.pbProgress.progress) this.pbProgress.setProgress(share, true);
  }
  protected beginLoading(message: string): void {
    this.loginBtn.node.active = false;
    this.lbMsg.text = message;
    this.pbProgress.node.active = true;
    this.pbProgress.setProgress(0, false);
  }

  /** The opening film. The game starts without it when it can't be had; tells whether it's there. */
  protected async loadFilm(path: string): Promise<boolean> {
    services.cgCtrl.prefab = await this.loadResourceAsync<Prefab>(path);
    this.complete(this.slots[1]);
    return services.cgCtrl.prefab !== null;
  }
  protected async loadFirstStage(): Promise<boolean> {
    this.firstStage = await this.loadResourceAsync<Prefab>('estate/estate_view_01');
    this.complete(this.slots[2]);
    return this.firstStage !== null;
  }
  protected async loadGameScene(): Promise<void> {
    await this.insist(() => assets.preloadScene('Game', this.follow(this.slots[0])));
    if (this.isValid) this.complete(this.slots[0]);
  }
  /** Tries a load again and again while this scene stands: the game can't start without it. */
  protected async insist(load: () => Promise<unknown>): Promise<void> {
    while (this.isValid)
      try {
        await load();
        return;
      } catch (error) {
        this.logger.error(error);
        await this.waitSeconds(AGAIN_SECONDS);
      }
  }

  // ---- into the game

  /** the slots that must be full before the game opens */
  protected get needed(): readonly Slot[] {
    return this.slots;
  }
  protected openWhenReady(): void {
    if (this.opened || !this.isValid || !this.needed.every(isFull)) return;
    this.opened = true;
    if (this.isNewPlayer && services.dataManager.defaultEntryView === E_curView.Estate && this.firstStage)
      services.estateLoader.createdStageInstance = this.firstStage.build();
    this.beforeOpening();
    platform.after(0, () => this.open());
  }
  protected beforeOpening(): void {}
  protected abstract readonly openingMessage: string;

  private async open(): Promise<void> {
    this.pbProgress.setProgress(1, false);
    this.lbMsg.text = this.openingMessage;
    await this.insist(() => assets.openScene('Game'));
  }
}
