import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { SwitcherHost } from '../../ui/buttons/SwitcherHost.ts';
import { AnnounceBase } from '../../ui/notices/AnnounceBase.ts';
import { dress } from './twoLooks.ts';

/** Announces the bingo and leads to it. */
export class AnnounceBingoPop extends AnnounceBase {
  static override readonly type = 'pop.AnnounceBingoPop';
  host!: SwitcherHost;

  protected override _whenLoad(): void {
    this.cd?.set(services.moduleManager.bingoModule.timeLeft);
    dress(this.host);
  }
  protected override _onGotoClick(): void {
    const { popupManager } = services;
    playSound(AudioName.BUTTON_CLICK);
    this.close({ intercept: true });
    popupManager?.open(PopupId.BINGO);
  }
}
