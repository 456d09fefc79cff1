/*
 * Builds the popup with its two tabs, the two lists they stand for, and the tips for an empty
 * list. Both lists lie in one masked view port and share one scroll view. They start without rows:
 * the panel component receives the row prefabs along with the boxes. The empty tips lie outside
 * the scroll view, so they stay in place while a list moves.
 */
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { pop, press, shake } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { Toggle, ToggleGroup } from '../../engine/ui/Toggle.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { AssemblyPanel } from './AssemblyPanel.ts';
import chapterInfo from './assembly_estate_chapter_info.prefab.ts';
import estateItem from './assembly_estate_item.prefab.ts';
import groupItem from './assembly_suite_content_group_item.prefab.ts';
import groupLockItem from './assembly_suite_content_group_lock_item.prefab.ts';
import titleItem from './assembly_suite_title_item.prefab.ts';

const size = [772, 1220] as const;
const TAB = [340, 92] as const;
/**
 * Size of the scroll view and of its mask; rows of 680 leave 12 free at either side.
 */
const VIEW = [704, 972] as const;

function tab(name: string, x: number, key: TextKey) {
  const face = (name: string, isOn: boolean) => {
    const color = isOn ? colors.brown : colors.white;
    return node(name, { size: TAB }, [
      sliced(isOn ? 'ui/tab_on' : 'ui/tab_off'),
      node('name', { y: -2, size: [TAB[0] - 50, TAB[1] - 28] }, text(key, { fontSize: 32, color, overflow: 'shrink' })),
    ]);
  };
  // This face alone is handed to the toggle as its mark. It is placed after the off face and has
  // the same size, so it covers that one while it shows.
  const mark = face('on', true);
  const toggle = make(Toggle, { mark, pressedScale: 0.97 });
  const animation = make(Animation, {
    clips: { anim_anniu1_dianji1: press(0.3), anim_anniu1_shuidong1: shake(0.4, 2) },
  });
  const dot = picture('ui/dot');
  // The node is not kept here; the popup takes it from the toggle when it fills the tab row.
  node(name, { x, size: TAB }, [
    toggle,
    node('faces', { size: TAB }, [
      animation,
      face('off', false),
      mark,
      node('red_dot', { x: TAB[0] / 2 - 22, y: 30 }, [dot]),
    ]),
  ]);
  return { toggle, animation, dot };
}

/**
 * Hangs from the top edge of the view, at 486, and grows downwards from a height of 0. Rows counts
 * on this anchor: it compares the places of the wrappers, which run downwards from the top of the
 * box, with the scroll offset.
 */
const list = (name: string) =>
  node(name, { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 14, grows: true, padding: { left: 0, right: 0, top: 16, bottom: 24 } }),
  ]);

export default prefab(() => {
  const closeBtn = closeButton();
  const lbTitle = text(i18nKeys.ESTATE_ASSEMBLY_POP_TITLE, titleLook);
  // Half a tab and 4 more to the left puts the middle at -174; the other tab mirrors it, which
  // leaves a gap of 8.
  const estate = tab('tg_estate', -TAB[0] / 2 - 4, i18nKeys.ESTATE_ASSEMBLY_ESTATE_TASK);
  const suite = tab('tg_suite', TAB[0] / 2 + 4, i18nKeys.ESTATE_ASSEMBLY_SUIT_TASK);
  const [boxEstate, boxSuite] = [list('box_estate_content'), list('box_suite_content')];
  // Starts with the estate list as its content; for the skins to scroll, the content has to be
  // changed to their box.
  const svContent = make(ScrollView, { content: boxEstate });

  const lbEmptyTips = label('', { fontSize: 34, color: colors.brown, wrap: 520 });
  const btnGo = button(
    'btn_go',
    { color: 'green', y: -150, size: [300, 108] },
    text(i18nKeys.COMMON_GO_NOW, captionLook('green', 40)),
  );
  // Inactive from the start, so the tips do not show before the panel switches them on.
  const emptyTipsNode = node('empty', { active: false }, [
    node('estate', { y: 170, size: [210, 210] }, [picture('icon/estate')]),
    node('text', { y: 0 }, lbEmptyTips),
    btnGo.node,
  ]);
  const estateTipsLabel = label('', { fontSize: 26, color: colors.brown, overflow: 'shrink' });
  const estateTipsNode = node('tips', { y: -562, size: [660, 40] }, estateTipsLabel);

  const panelAni = make(Animation, { clips: { anim_assembly_panel_in: pop(0.32) } });
  const body = panel({ size, title: lbTitle, closeBtn }, [
    panelAni,
    node('tabs', { y: 494 }, [make(ToggleGroup), estate.toggle.node, suite.toggle.node]),
    inset('box_body', { y: -38, size: [VIEW[0] + 16, VIEW[1] + 8] }, [
      node('sv_content', { size: VIEW }, [
        svContent,
        node('view_port', { size: VIEW }, [make(Mask), boxEstate, boxSuite]),
      ]),
      emptyTipsNode,
    ]),
    estateTipsNode,
  ]);
  return node('assembly_panel', { size }, [
    make(AssemblyPanel, {
      closeBtn,
      lbTitle,
      svContent,
      emptyTipsNode,
      lbEmptyTips,
      btnGo,
      tgEstate: estate.toggle,
      tgEstateAni: estate.animation,
      spRedDotEstate: estate.dot,
      tgSuite: suite.toggle,
      tgSuiteAni: suite.animation,
      spRedDotSuite: suite.dot,
      boxEstate,
      boxSuite,
      estateTipsNode,
      estateTipsLabel,
      panelAni,
      assemblySuiteTitleItemPrefab: titleItem,
      assemblySuiteContentGroupItemPrefab: groupItem,
      assemblySuiteContentGroupLockItemPrefab: groupLockItem,
      assemblyEstateItemPrefab: estateItem,
      assemblyEstateChapterInfoPrefab: chapterInfo,
    }),
    body,
  ]);
});
