import type { Component } from '../../engine/Component.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { node } from '../../engine/prefab.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { SwitcherHost } from '../../ui/buttons/SwitcherHost.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { twoLooks } from './twoLooks.ts';

export const ROW = [700, 152] as const;

interface Common {
  ticketCount: Label;
  title: Label;
  get: ButtonFixed;
  goto: ButtonFixed;
  got: Node;
  host: SwitcherHost;
}

/** What the rows of both kinds of missions share: the title, the tickets, and the buttons below them. */
export function missionRow(make: (common: Common) => Component, parts: readonly Node[]): Node {
  const { either, host } = twoLooks();
  const title = label('', { fontSize: 32, color: colors.brown, align: 'left', overflow: 'shrink' });
  const ticketCount = label('', { fontSize: 36, outline: colors.brown, align: 'left' });
  const place = { x: 252, y: -32, size: [172, 86] } as const;
  const get = button('get', { ...place, color: 'green' }, text(i18nKeys.COMMON_CLAIM, captionLook('green', 32)));
  const goto = button('goto', { ...place, color: 'blue' }, text(i18nKeys.COMMON_GOTO, captionLook('blue', 32)));
  const got = node('got', { ...place, size: [80, 68] }, [picture('ui/check')]);
  return node('mission', { size: ROW }, [
    make({ ticketCount, title, get, goto, got, host }),
    host,
    node('body', { size: ROW }, [
      node('back', { size: ROW }, [sliced('ui/cell')]),
      node('ground', { x: -282, size: [124, 124] }, either(['bingo/face_1', 'bingo/face_2'])),
      node('title', { x: -208, y: 36, size: [372, 46], anchor: [0, 0.5] }, title),
      node('ticket', { x: 226, y: 40, size: [68, 68] }, [picture('prop_icon/prop_4_6_1')]),
      node('count', { x: 264, y: 36, anchor: [0, 0.5] }, ticketCount),
      ...parts,
      get.node,
      goto.node,
      got,
    ]),
  ]);
}
