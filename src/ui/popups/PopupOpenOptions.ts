import type { SCENARIO } from '../../net/schema/configEnums.ts';

/** red, green, blue and alpha, each 0 to 255 */
export type ModalColor = readonly [red: number, green: number, blue: number, alpha: number];

/** What a popup is opened with. The broker of automatic popups gives all three, a feature often `param` or its own. */
export interface PopupOpenData {
  /** whether the broker opened it */
  passive?: boolean;
  snr?: SCENARIO;
  /** its member `modalColor` tints the mask for this opening */
  param?: unknown;
  [own: string]: unknown;
}

export interface PopupOpenOptions {
  data?: PopupOpenData | null;
  /** opens also while new popups are held back, and above another one of its id */
  isUrgent?: boolean;
  /** nobody has tapped for it, so it waits for the end of a drag, and takes the place of nothing that was tapped for */
  comesByItself?: boolean;
  onBeforeOpen?(): void;
  /** played when the popup doesn't use the common clip */
  onPlayInAnimation?(): Promise<unknown>;
  onOpened?(): void;
  onBeforeClose?(): void;
  onPlayOutAnimation?(): Promise<unknown>;
  /** @param arg what close() was given */
  onClosed?(arg?: unknown): void;
  /** @param resultData what the popup left for its opener */
  onResult?(resultData: unknown): void;
}
