import type { Node } from '../../engine/Node.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { boardAnnounce } from '../memorial/boardAnnounce.ts';
import { themes } from './themes.ts';

export const makeupAnnounce = (theme: number): Node =>
  boardAnnounce(`act_makeup_board_announce_${theme}`, BOARD_ID.MAKEUP, themes[theme]!);
