/*
 * Holds what differs between the three themes of the makeup board: look, icon, texts and pictures,
 * keyed by theme number. Code that needs every theme walks THEMES and looks each number up in
 * themes.
 */
import type { FrameName } from '../../engine/frames.gen.ts';
import type { BoardLook } from '../shared/looks.ts';

/**
 * The order matters, as both entries are plain strings and the compiler can't tell them apart when
 * swapped.
 */
type Text = readonly [chinese: string, english: string];
interface Theme {
  look: BoardLook;
  icon: FrameName;
  title: Text;
  pass: Text;
  words: Text;
  /**
   * FrameName ties these to known frames, so a misspelt picture fails the type check.
   */
  things: readonly FrameName[];
}

/** What tells the board's three looks apart, by `MAKEUP_BOARD_THEME`. */
export const themes: { readonly [theme: number]: Theme } = {
  1: {
    look: 'makeup',
    icon: 'hud/makeup',
    title: ['最强化妆师', 'Best Makeup Artist'],
    pass: ['美妆通行证', 'Makeup Pass'],
    words: [
      '化妆大赛开始啦！\n在那里合成，不消耗体力。\n完成订单攒积分，把奖品都带回家！',
      'The makeup contest has begun! Merging there costs no energy.\nServe the guests and fill your pass with prizes!',
    ],
    things: ['thing/212-2', 'thing/212-5', 'thing/213-2', 'thing/213-7', 'thing/213-8'],
  },
  2: {
    look: 'tea',
    icon: 'hud/tea',
    title: ['午间茶话', 'Afternoon Tea'],
    pass: ['茶话通行证', 'Tea Pass'],
    words: [
      '从一棵茶树开始，\n泡一壶好茶，不消耗体力！\n招待客人攒积分，把奖品都带回家！',
      'It begins with a tree and ends in a perfect cup. It costs no energy!\nServe the guests and fill your pass with prizes!',
    ],
    things: ['thing/215-1', 'thing/215-5', 'thing/215-7', 'thing/216-4', 'thing/216-8'],
  },
  3: {
    look: 'toys',
    icon: 'hud/toys',
    title: ['童年秘密基地', 'The Secret Hideout'],
    pass: ['基地通行证', 'Hideout Pass'],
    words: [
      '小时候藏起来的玩具找到啦！\n在那里合成，不消耗体力。\n完成订单攒积分，把奖品都带回家！',
      'Your old toys have turned up! Merging there costs no energy.\nServe the guests and fill your pass with prizes!',
    ],
    things: ['thing/218-2', 'thing/218-5', 'thing/219-3', 'thing/219-4', 'thing/219-8'],
  },
};
/**
 * Kept by hand beside the table: a number added here needs an entry in themes, because the order
 * tray reads themes[theme] without checking for a missing one.
 */
export const THEMES = [1, 2, 3] as const;
