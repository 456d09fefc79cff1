import { Singleton } from '../core/Singleton.ts';
import { services } from '../core/services.ts';

/** Applies the currencies of the player's record, which the board asks for when it loads. */
export class Game extends Singleton<Game>() {
  init(): void {
    const { dataManager } = services;
    if (dataManager.userInfo) dataManager.changePropertyItem(dataManager.userInfo.PropertyItem);
  }
}
