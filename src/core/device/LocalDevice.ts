import { platform } from '../../engine/platform.ts';

export const LocalDevice = {
  /** whether the game runs in the mini-game runtime */
  isWx: (): boolean => platform.host !== null,
};
