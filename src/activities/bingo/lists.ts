import type { Component } from '../../engine/Component.ts';
import { Mask } from '../../engine/Mask.ts';
import { make, node } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { SCROLL_VIEW_HELPER_DIRECTION } from '../../ui/scroll/directions.ts';
import { ScrollViewExAutoHide } from '../../ui/scroll/ScrollViewExAutoHide.ts';
import { BingoGiftPackHandler } from './BingoGiftPackHandler.ts';
import { BingoMission } from './BingoMission.ts';
import element from './bingo_good.prefab.ts';
import otherPf from './bingo_mission_other.prefab.ts';
import thingPf from './bingo_mission_thing.prefab.ts';

const VIEW = [710, 772] as const;
const padding = { left: 0, right: 0, top: 10, bottom: 10 };
const column = () =>
  node('content', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 10, grows: true, padding }),
  ]);
/** A list as high as there is room, in which `scroll` moves what `view` shows. */
const list = (name: string, view: Component, scroll: ScrollView, mask = node('view', { size: VIEW })) => {
  mask.attach(make(Mask));
  mask.add(scroll.content);
  node(name, { size: VIEW }, [view, scroll, mask]);
};

export function missionsTab(): BingoMission {
  const container = column();
  const mask = node('view', { size: VIEW });
  const scroll = make(ScrollViewExAutoHide, { content: container, mask, dir: SCROLL_VIEW_HELPER_DIRECTION.VERTICAL });
  const made = make(BingoMission, { thingPf, otherPf, container, scroll });
  list('missions', made, scroll, mask);
  return made;
}
export function shopTab(): BingoGiftPackHandler {
  const scroll = make(ScrollView, { content: column() });
  const made = make(BingoGiftPackHandler, { scroll, element });
  list('shop', made, scroll);
  return made;
}
