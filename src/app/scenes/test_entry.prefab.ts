import { SrvChoose } from '../../devtools/login/SrvChoose.ts';
import srvItem from '../../devtools/login/srv_item.prefab.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Button } from '../../engine/ui/Button.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ToggleGroup } from '../../engine/ui/Toggle.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, buttonSize, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { panel, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { textField } from '../../ui/widgets/textField.ts';
import { toggle } from '../../ui/widgets/toggle.ts';
import { TestEntry } from '../entry/TestEntry.ts';
import { entryParts, entryScene } from './entry.ts';

const brown = { fontSize: 28, color: colors.brown };

/** The list of server environments drops out of the name of the chosen one. */
function serverChooser() {
  const svrName = label('', brown);
  const content = node('content', { size: [400, 0], anchor: [0.5, 1] }, [make(Layout, { gap: 6, grows: true })]);
  const drop = node('drop', { y: -36, size: [430, 400], anchor: [0.5, 1] }, [sliced('ui/panel_inner'), content]);
  content.y = -14;
  const servers = make(SrvChoose, { srvItem, drop, content, svrName });
  node('server', { y: 196, size: [430, 60] }, [
    servers,
    make(Button, { pressedScale: 1 }),
    sliced('ui/cell'),
    node('name', {}, svrName),
    node('arrow', { x: 185, angle: 90, scale: 0.45 }, [make(Sprite, { frame: 'ui/arrow', color: colors.brown })]),
    drop,
  ]);
  return servers;
}

export default prefab(() => {
  const { boxBg, pbProgress, lbMsg, message, progress, title } = entryParts();
  const boxMsg = node('box_message', {}, [message]);

  const hint = text(i18nKeys.LOGIN_ANY_NAME_HINT, { fontSize: 36, color: colors.soft, overflow: 'shrink' });
  const inputTxt = textField('input', { y: 100, size: [430, 84], fontSize: 36 }, hint);

  const [zh, en, auditModeToggle] = [toggle('zh'), toggle('en'), toggle('audit')];
  const langToggleGroup = make(ToggleGroup);
  const languages = node('languages', { y: 12 }, [
    langToggleGroup,
    Object.assign(zh.node, { x: -95, scale: 0.7 }),
    Object.assign(en.node, { x: 172, scale: 0.7 }),
    node('zh_name', { x: -180 }, label('中文', brown)),
    node('en_name', { x: 66 }, label('English', brown)),
  ]);
  const audit = node('review', { y: -60 }, [
    Object.assign(auditModeToggle.node, { x: 172, scale: 0.7 }),
    node('name', { x: 66 }, text(i18nKeys.LOGIN_REVIEW, brown)),
  ]);
  const look = captionLook('green');
  const login = text(i18nKeys.LOGIN_LOGIN_BTN_LABEL, look);
  const loginBtn = button('login', { y: -172, color: 'green', size: buttonSize.large }, login);
  const servers = serverChooser();

  const body = panel({ size: [560, 560] }, [inputTxt.node, languages, audit, loginBtn.node, servers.node]);
  const form = node('form', { y: -175 }, [body]);

  return entryScene('TestEntry', [
    boxBg,
    title,
    form,
    boxMsg,
    progress,
    make(TestEntry, {
      inputTxt,
      loginBtn,
      lbMsg,
      pbProgress,
      boxBg,
      boxMsg,
      form,
      langToggleGroup,
      auditModeToggle,
      servers,
    }),
  ]);
});
