/*
 * Gives the shared shelves their pack prefab, pay scene and source of goods. load() only asks for
 * the goods; build() runs whenever the update event arrives.
 */
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { PayScene } from '../../net/schema/enums.ts';
import { ShelvesPop } from '../shared/ShelvesPop.ts';

/** The shop of an activity's board. */
export class ActBoardShopPop extends ShelvesPop {
  static override readonly type = 'game.ActBoardShopPop';
  actBoardGiftPackPrefab!: Prefab;
  protected readonly payScene = PayScene.PaySceneActBoard;

  protected get packPrefab(): Prefab {
    return this.actBoardGiftPackPrefab;
  }
  protected override onLoad(): void {
    super.onLoad();
    this.onEvent(EVT.ACT_BOARD_GOODS_DATA_UPDATED, this.build);
  }
  protected load(): void {
    // Switched on before the goods are asked for, so that it shows during the wait.
    this.boxJuhua.active = true;
    services.moduleManager.actBoardModule.loadGoodsInfo();
  }
}
