import { AudioName } from '../../../core/audio/AudioName.ts';
import { playSound } from '../../../core/audio/playSound.ts';
import { services } from '../../../core/services.ts';
import { AnnounceBase } from '../../../ui/notices/AnnounceBase.ts';

/** Announces the treasure hunt and leads to the climb. */
export class ActTreasureAnnouncePop extends AnnounceBase {
  static override readonly type = 'pop.ActTreasureAnnouncePop';

  private get module() {
    return services.moduleManager.actTreasureModule;
  }
  override onBeforeOpen(): void {
    this.cd?.set(this.module.leftSec);
  }
  protected override _onGotoClick(): void {
    playSound(AudioName.BUTTON_CLICK);
    this.close({ intercept: true });
    this.module.enterActTreasureView();
  }
}
