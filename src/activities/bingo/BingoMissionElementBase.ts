import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { SwitcherHost } from '../../ui/buttons/SwitcherHost.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';
import type { BingoPop } from './BingoPop.ts';
import type { BingoMissionElementBaseData } from './missions.ts';
import { dress } from './twoLooks.ts';

/** A row with one mission, and a button that claims what it pays or leads to where it is done. */
export abstract class BingoMissionElementBase<
  Data extends BingoMissionElementBaseData = BingoMissionElementBaseData,
> extends BaseComponent {
  static override readonly type: string = 'ui.BingoMissionElementBase';
  /** what one completion pays */
  ticketCount!: Label;
  title!: Label;
  get!: ButtonFixed;
  goto!: ButtonFixed;
  /** in place of the buttons when all is taken */
  got!: Node;
  host!: SwitcherHost;
  pop: BingoPop | null = null;
  data!: Data;
  /** to another tab of the popup */
  switchTab: (tab: number) => void = () => {};

  protected abstract _refresh(data: Data): void;
  /** Gives null when nothing came. */
  protected abstract _claim(data: Data): Promise<unknown>;

  protected onLoad(): void {
    dress(this.host);
    const tap = (button: ButtonFixed, act: () => void) =>
      button.node.on('click', () => {
        playSound(AudioName.BUTTON_CLICK);
        act();
      });
    tap(this.get, () => tellWhenSlow(this._claim(this.data)));
    tap(this.goto, () => this._leave(this.data));
  }
  refresh(): void {
    this.ticketCount.text = `${this.data.ticket}`;
    this.title.text = this.data.stringify();
    this._refresh(this.data);
  }
  protected setState(state: 'get' | 'goto' | 'got'): void {
    for (const name of ['get', 'goto'] as const) this[name].node.active = name === state;
    this.got.active = state === 'got';
  }

  /** Shows what a claim brought, and then the missions as they are now. */
  protected async showRewards(reply: { RewardProps: UniProp[]; CurrProps: UniProp[] }): Promise<void> {
    const { effectLayer, moduleManager } = services;
    await effectLayer?.playCommonRewardCS(reply, this.pop!.ticketNum.node.worldPosition);
    this._shown();
    moduleManager.bingoModule.loadSummary();
  }
  protected _shown(): void {}

  /** Leads to the board, also out of the wardrobe, from where the popup may have been opened. */
  protected async _leave(_data: Data): Promise<void> {
    const { dataManager, eventMgr, popupManager } = services;
    await this.pop?.close();
    if (!popupManager?.isPopupExists(PopupId.ROLE_DRESS_VIEW)) return;
    if (dataManager.curView !== E_curView.Merge) {
      eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Merge);
      await this.waitSeconds(0.25);
    }
    popupManager.closeById(PopupId.ROLE_DRESS_VIEW);
  }
}
