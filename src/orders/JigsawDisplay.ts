import { AudioName } from '../core/audio/AudioName.ts';
import { playSound } from '../core/audio/playSound.ts';
import { PopupId } from '../core/PopupId.ts';
import { services } from '../core/services.ts';
import { SpineWrapper } from '../ui/animation/SpineWrapper.ts';
import { drawFriends, postToFriends } from '../ui/friends/friendsView.ts';
import type { Dog } from './Dog.ts';

/** these have the runtime draw friends themselves */
const FRIENDS_POPUPS = [PopupId.JIGSAW_SUB_CONTEXT_POPUP, PopupId.JIGSAW_HELP, PopupId.RANK_POP];

/** The mascot with the jigsaw's picture before him, who leads there. */
export class JigsawDisplay {
  /** each with what it does all the time, and when a piece comes */
  private readonly figures: readonly (readonly [SpineWrapper, idle: string, glad: string])[];

  constructor(private readonly parts: Pick<Dog, 'jigsaw_sp' | 'jigsaw_sp2' | 'jigsaw1001' | 'jigsawBtn_redDot'>) {
    this.figures = [
      [new SpineWrapper('jigsaw', parts.jigsaw_sp), 'idle', 'shouka'],
      [new SpineWrapper('jigsaw2', parts.jigsaw_sp2), 'idle_pingtu', 'shouka_pingtu'],
      [new SpineWrapper('jigsaw1001', parts.jigsaw1001), 'idle_pingtu', 'shouka_pingtu'],
    ];
  }
  private get shown() {
    return this.figures.filter(([{ skeleton }]) => skeleton.node.active);
  }

  idle(): void {
    for (const [figure, idle] of this.shown) figure.setAnimation(0, idle, true);
  }
  _changeJigsawState(): void {
    for (const [figure, idle, glad] of this.shown) {
      figure.setAnimation(0, glad, false);
      figure.addAnimation(0, idle, true);
    }
  }

  _updateDot(): void {
    if (FRIENDS_POPUPS.some((id) => services.popupManager?.isPopupExists(id))) return;
    drawFriends(false, { module: 'jigsaw' }, { type: 'updateRedDot' });
  }
  _onJigsawClick(): void {
    const { parts } = this;
    playSound(AudioName.BUTTON_CLICK);
    if (parts.jigsawBtn_redDot) {
      parts.jigsawBtn_redDot.destroy();
      parts.jigsawBtn_redDot = null;
      postToFriends({ type: 'destroy' });
    }
    services.popupManager?.open(PopupId.JIGSAW);
  }
}
