import '../../engine/frames/social.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { redDot } from '../../ui/widgets/cell.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { MailPop } from './MailPop.ts';
import item from './mail_element.prefab.ts';

const size = [760, 1130] as const;
const TAB = [330, 92] as const;
const VIEW = [692, 868] as const;

function tab(name: string, x: number, key: TextKey) {
  const face = (name: string, isOn: boolean) =>
    node(name, { size: TAB }, [
      sliced(isOn ? 'ui/tab_on' : 'ui/tab_off'),
      node('name', { y: -2, size: [TAB[0] - 90, TAB[1] - 28] }, [
        text(key, { fontSize: 34, color: isOn ? colors.brown : colors.white, overflow: 'shrink' }),
      ]),
    ]);
  const [button, on, off] = [make(ButtonFixed, { pressedScale: 0.97 }), face('on', true), face('off', false)];
  const dot = redDot({ x: TAB[0] / 2 - 24, y: 28 });
  node(name, { x, size: TAB }, [button, off, on, dot]);
  return { button, on, off, dot };
}

function page(name: string) {
  const rows = node('rows', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 12, grows: true, padding: { left: 0, right: 0, top: 16, bottom: 20 } }),
  ]);
  const dog = node('empty', { y: 30 }, [
    node('picture', { y: 50, size: [300, 260] }, [picture('mail/empty')]),
    node('text', { y: -130 }, text(i18nKeys.MAIL_NO_MAIL, { fontSize: 34, color: colors.soft })),
  ]);
  const made = node(name, { size: VIEW }, [
    make(ScrollView, { content: rows }),
    node('view', { size: VIEW }, [make(Mask), rows]),
    dog,
  ]);
  return { made, rows, dog };
}

export default prefab(() => {
  const closeBtn = closeButton();
  const [sys, ind] = [page('system'), page('personal')];
  const sysTab = tab('tab_system', -TAB[0] / 2 - 4, i18nKeys.MAIL_TAB_SYSTEM);
  const indTab = tab('tab_personal', TAB[0] / 2 + 4, i18nKeys.MAIL_TAB_INDIVIDUAL);
  return node('mail', { size }, [
    make(MailPop, {
      closeBtn,
      item,
      sysNode: sys.made,
      sysCont: sys.rows,
      sysDog: sys.dog,
      sysBtn: sysTab.button,
      sysOn: sysTab.on,
      sysOff: sysTab.off,
      sysDot: sysTab.dot,
      indNode: ind.made,
      indCont: ind.rows,
      indDog: ind.dog,
      indBtn: indTab.button,
      indOn: indTab.on,
      indOff: indTab.off,
      indDot: indTab.dot,
    }),
    panel({ size, title: text(i18nKeys.MAIL_TITLE, titleLook), closeBtn }, [
      node('tabs', { y: 446 }, [sysTab.button.node, indTab.button.node]),
      inset('mails', { y: -36, size: [VIEW[0] + 16, VIEW[1] + 8] }, [sys.made, ind.made]),
      node('tips', { y: -512, size: [640, 40] }, [
        text(i18nKeys.MAIL_PANEL_TIPS, { fontSize: 26, color: colors.soft, overflow: 'shrink' }),
      ]),
    ]),
  ]);
});
