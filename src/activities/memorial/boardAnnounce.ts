import type { Node } from '../../engine/Node.ts';
import { make } from '../../engine/prefab.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';
import { type Announcement, announcement } from '../shared/announcement.ts';
import { ActBoardAnnouncePop } from './ActBoardAnnouncePop.ts';

/** Announces an activity's board. */
export const boardAnnounce = (name: string, boardID: BOARD_ID, look: Announcement): Node =>
  announcement(name, look, (parts) => make(ActBoardAnnouncePop, { ...parts, boardID }));
