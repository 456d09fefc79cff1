import { JigsawModule } from '../activities/jigsaw/JigsawModule.ts';
import { BaseComponent } from '../core/BaseComponent.ts';
import { EVT } from '../core/EVT.ts';
import type { Module } from '../core/Module.ts';
import { instances } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import type { Camera } from '../engine/Camera.ts';
import type { Node } from '../engine/Node.ts';
import type { EstateUICtrl } from '../estate/hud/EstateUICtrl.ts';
import { MailModule } from '../social/mail/MailModule.ts';
import { BonusModule } from '../store/offers/BonusModule.ts';
import { ShopModule } from '../store/shelves/ShopModule.ts';
import type { TachieCtrl } from '../story/tachie/TachieCtrl.ts';
import type { LightTips } from '../ui/tips/LightTips.ts';
import type { TransitionView } from '../ui/views/TransitionView.ts';

function started<M extends Module>(module: M): M {
  module.init();
  return module;
}

/** The root of the game scene: its fixed parts, and the modules that live as long as it does. */
export class GameManager extends BaseComponent {
  static override readonly type = 'game.GameManager';
  estateCanvas!: Node;
  backgroundCanvas!: Node;
  mergeCanvas!: Node;
  contentCanvas!: Node;
  mainUICanvas!: Node;
  uiCamera!: Camera;
  lightTips!: LightTips;
  transition!: TransitionView;
  estateUI!: EstateUICtrl;
  /** where the people of a talk stand */
  tachieUI!: TachieCtrl;
  /** while it is shown, no touch reaches what lies below it */
  blockInput!: Node;
  bonusModule!: BonusModule;
  mailModule!: MailModule;
  jigsawModule!: JigsawModule;
  shopModule!: ShopModule;

  /** none before the game scene has loaded */
  static get Instance(): GameManager | undefined {
    return instances.get(GameManager);
  }

  protected onLoad(): void {
    const { thingManager, remoteManager, eventMgr } = services;
    instances.set(GameManager, this);
    this.blockInput.active = false;
    thingManager.init();
    remoteManager.loadTable();
    this.bonusModule = started(new BonusModule());
    this.mailModule = started(new MailModule());
    this.jigsawModule = started(new JigsawModule());
    this.shopModule = started(new ShopModule());
    services.unitAwardModule.initialize();
    services.adActiveModule.initialize();
    services.gameHubModule.initialize();
    services.itemSupplyModule.initialize();
    eventMgr.emit(EVT.MODULES_LOADED);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    instances.delete(GameManager);
  }
}
