/*
 * Builds the popup that asks for the player's name and picture: a portrait in a ring, the
 * explanation, and a green button. The button's node goes into the panel while the button itself
 * goes to AuthRequestPop, which measures that node to lay the runtime's button over it. Moving or
 * resizing it here therefore moves the real touch area too.
 */
import '../../engine/frames/social.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { bodyLook, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { AuthRequestPop } from './AuthRequestPop.ts';

const size = [640, 600] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  // Lines wrap at 520, inside the content node's width of 530, and a text too long for its height
  // of 150 is shrunk.
  const content = text(i18nKeys.AUTH_REQUEST_INFOS_TIP, { ...bodyLook, fontSize: 32, wrap: 520, overflow: 'shrink' });
  const caption = text(i18nKeys.AUTH_REQUEST_GET_PERSON_INFO, captionLook('green', 42));
  const authButton = button('auth', { color: 'green', size: buttonSize.large, y: -196 }, caption);
  return node('auth_request', { size }, [
    make(AuthRequestPop, { closeBtn, contentTxt: content, authButton }),
    panel({ size, title: text(i18nKeys.AUTH_REQUEST_POP_TITLE, titleLook), closeBtn }, [
      node('picture', { y: 122, size: [144, 144] }, [picture('avatar/head')]),
      node('ring', { y: 122, size: [200, 200] }, [picture('prop_icon/prop_5_3_1')]),
      node('content', { y: -48, size: [530, 150] }, content),
      authButton.node,
    ]),
  ]);
});
