import type { E_curView } from '../../core/E_curView.ts';
import type { PopupId } from '../../core/PopupId.ts';

/** What a feature does when a main view is entered. The curtain is closed unless something else is said. */
export interface ViewEntry {
  view: E_curView;
  /** shows the view's content, and closes when another view comes */
  popup?: PopupId;
  /** what else it shows; it comes while the player can still stay where he is, as the popup does */
  files?(): readonly string[];
  /** before the view is shown */
  prepare?(): void;
  /** once its nodes are there */
  setUp?(): Promise<unknown>;
  /** what the curtain waits for at last, also when the game starts */
  ready?(): Promise<unknown>;
  /** when the curtain has opened, except in the tutorial */
  raisePopups?(): Promise<unknown>;
  /** when everybody has heard that the view is there */
  complete?(): void;
}

/** What runs when the game is first seen, each list in its order. */
export interface FirstSight {
  /** for a new player, before anything is shown */
  introductions: readonly (() => void)[];
  /** fetched once the first view is there, or while a new player sees the film */
  preloaded: readonly PopupId[];
  /** for everybody else, when the curtain has opened */
  greetings: readonly (() => void)[];
}
