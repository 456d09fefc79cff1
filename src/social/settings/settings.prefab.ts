import type { Node } from '../../engine/Node.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { SettingPop } from './SettingPop.ts';

const size = [640, 760] as const;

const knob = (x: number) => node('knob', { x, y: 2 }, [picture('ui/knob')]);
/** One of the two faces of a switch. */
function face(name: string, frame: 'ui/toggle_on' | 'ui/toggle_off', x: number) {
  const made = make(ButtonFixed);
  node(name, { x: 170, size: [124, 68] }, [made, picture(frame), knob(x)]);
  return made;
}

function volume(key: TextKey, y: number): { row: Node; on: ButtonFixed; off: ButtonFixed } {
  const [on, off] = [face('on', 'ui/toggle_on', 28), face('off', 'ui/toggle_off', -28)];
  const name = text(key, { fontSize: 38, color: colors.brown, align: 'left', overflow: 'shrink' });
  const row = inset(key, { y, size: [520, 104] }, [
    node('name', { x: -220, size: [270, 56], anchor: [0, 0.5] }, name),
    on.node,
    off.node,
  ]);
  return { row, on, off };
}

/** A text that one can tap. */
function link(key: TextKey, x: number) {
  const made = make(ButtonFixed);
  node(key, { x, y: -278, size: [240, 60] }, [
    made,
    node('text', {}, [
      text(key, { fontSize: 26, color: colors.soft }),
      node('line', { y: -18, size: [0, 3], opacity: 120 }, [
        make(Widget, { left: 0, right: 0 }),
        Object.assign(picture('ui/white'), { color: colors.soft }),
      ]),
    ]),
  ]);
  return made;
}

export default prefab(() => {
  const closeBtn = closeButton();
  const music = volume(i18nKeys.SETTING_MUSIC_VOLUME, 220);
  const sound = volume(i18nKeys.SETTING_EFFECT_VOLUME, 104);
  const btnRedeemCode = button(
    'redeem_code',
    { color: 'green', size: [520, 104], y: -24 },
    text(i18nKeys.REDEEM_CODE_TITLE, captionLook('green', 40)),
  );
  const half = { color: 'sand', size: [250, 96] } as const;
  const btnGroup = button(
    'group',
    { ...half, x: -135, y: -146 },
    text(i18nKeys.POP_TITLES_PLAYER_GROUP, captionLook('sand', 32)),
  );
  const btnReadme = button(
    'readme',
    { ...half, x: 135, y: -146 },
    text(i18nKeys.SETTING_HELP, captionLook('sand', 32)),
  );
  const [btnTerm, btnPolicy] = [
    link(i18nKeys.SETTING_USER_CONTRACT, -130),
    link(i18nKeys.SETTING_PRIVACY_CONTRACT, 130),
  ];
  return node('settings', { size }, [
    make(SettingPop, {
      closeBtn,
      btnMusicOn: music.on,
      btnMusicOff: music.off,
      btnSoundOn: sound.on,
      btnSoundOff: sound.off,
      btnGroup,
      btnReadme,
      btnRedeemCode,
      btnTerm,
      btnPolicy,
    }),
    panel({ size, title: text(i18nKeys.ESTATE_UI_SETTING, titleLook), closeBtn }, [
      music.row,
      sound.row,
      btnRedeemCode.node,
      btnGroup.node,
      btnReadme.node,
      btnTerm.node,
      btnPolicy.node,
    ]),
  ]);
});
