import { AudioName } from '../../core/AudioName.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, buttonSize, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { whole } from '../../ui/widgets/layer.ts';
import { sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { scenery } from './scenery.ts';

/** Leads back to the board. */
class WayBack extends BaseComponent {
  button!: Button;

  protected onLoad(): void {
    this.button.node.on('click', () => {
      services.eventMgr.emit(EVT.AUDIO_PLAY, AudioName.BUTTON_CLICK);
      services.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Merge);
    });
  }
}

/** A main view that has only its name and a way back so far. */
export const room = (name: string, title: { zh: string; en: string }, background: FrameName) =>
  prefab(() => {
    const look = captionLook('green');
    const back = button(
      'back',
      { color: 'green', size: buttonSize.large },
      text(i18nKeys.ACT_TREASURE_GOTO_MERGE, look),
    );
    back.node.y = -520;
    return node(name, { size: [810, 1440] }, [
      whole(),
      make(WayBack, { button: back }),
      scenery(background),
      node('title_back', { y: 470, size: [460, 112] }, [sliced('ui/title')]),
      node('title', { y: 476, size: [390, 62] }, label(i18n.language === 'zh' ? title.zh : title.en, titleLook)),
      node('soon', { y: 380 }, text(i18nKeys.COMMON_NOT_AVAILABLE_MSG, { fontSize: 34, outline: colors.brown })),
      back.node,
    ]);
  });
