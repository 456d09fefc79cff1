import { AudioName } from '../core/audio/AudioName.ts';
import { playSound } from '../core/audio/playSound.ts';
import { PopupId } from '../core/PopupId.ts';
import { services } from '../core/services.ts';
import { UserGuidesType } from '../net/schema/enums.ts';
import { SpineWrapper } from '../ui/animation/SpineWrapper.ts';
import type { Dog } from './Dog.ts';

/** what newcomers can win at their bingo */
const PARTY_SUIT = 11;

/** The mascot with a bingo card before him, who leads newcomers to their bingo. */
export class NewbieDisplay {
  private readonly figures: readonly SpineWrapper[];

  constructor(private readonly parts: Pick<Dog, 'newbieSp' | 'newbieSp1001' | 'newbieRed'>) {
    this.figures = [new SpineWrapper('newbie', parts.newbieSp), new SpineWrapper('newbie1001', parts.newbieSp1001)];
  }
  private get shown(): SpineWrapper {
    return this.figures.find(({ skeleton }) => skeleton.node.active)!;
  }

  idle(): void {
    this.shown.setAnimation(0, 'idle', true);
  }

  async _onNewbieBingoStatusChanged(): Promise<void> {
    const { isNewbie, isOnline, isReady } = services.moduleManager.bingoModule;
    const { newbieRed } = this.parts;
    if (!isOnline || !isNewbie || !newbieRed) return;
    const isNews = isReady && !newbieRed.active;
    newbieRed.active = isReady;
    if (!isNews) return;
    const figure = this.shown;
    await figure.setAnimationAsync(0, 'ke1');
    if (newbieRed.isValid) figure.setAnimation(0, 'idle', true);
  }
  async _onNewbieClick(): Promise<void> {
    const { guideManager, moduleManager, popupManager } = services;
    playSound(AudioName.BUTTON_CLICK);
    if ((await popupManager!.open(PopupId.BINGO)) === null) return; // he gave it up, over a slow line
    if (!guideManager?.isGuiding(UserGuidesType.NewbieBingoGuides))
      moduleManager.roleDressModule.tryOpenDressSuitPreview('newbie_bingo', 0, PARTY_SUIT);
  }
}
