import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { make, node } from '../../engine/prefab.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, buttonSize, captionLook } from '../../ui/widgets/button.ts';
import { text } from '../../ui/widgets/text.ts';

class WayBack extends BaseComponent {
  button!: Button;

  protected onLoad(): void {
    this.button.node.on('click', () => {
      playSound(AudioName.BUTTON_CLICK);
      services.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Merge);
    });
  }
}

/** A button that leads back to the board. */
export function wayBack() {
  const look = captionLook('green');
  const back = button('back', { color: 'green', size: buttonSize.large }, text(i18nKeys.ACT_TREASURE_GOTO_MERGE, look));
  return node('way_back', { y: -520 }, [make(WayBack, { button: back }), back.node]);
}
