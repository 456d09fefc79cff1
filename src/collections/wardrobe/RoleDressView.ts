import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { Label } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { platform, type Timer } from '../../engine/platform.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import { toast } from '../../ui/tips/toast.ts';
import { goFor, tipOf } from './getWays.ts';
import type { RoleDressSuitPanel } from './RoleDressSuitPanel.ts';
import { skinsOfSuits } from './suitFigure.ts';

/** milliseconds for which the party points explain themselves */
const INFO = 5000;

/** The wardrobe: the player's character, and all suits to try on, to wear, or to win. */
export class RoleDressView extends BasePop {
  static override readonly type = 'pop.RoleDressView';
  /** closes the panel of suits */
  btnReturn!: ButtonFixed;
  btnBack!: ButtonFixed;
  sceneAni!: Animation;
  /** wears the suits that are skins */
  roleSpine!: Skeleton;
  /** holds the figure of any other suit */
  roleWrapper!: Node;
  effSpine!: Skeleton;
  btnSave!: ButtonFixed;
  btnDressing!: ButtonFixed;
  btnGo!: ButtonFixed;
  tipsLb!: Label;
  skinsPanel!: RoleDressSuitPanel;
  lbKtvScore!: Label;
  btnKtvScore!: ButtonFixed;
  btnDjGiftPack!: ButtonFixed;
  boxKtvScoreInfo!: Node;

  private suitOnTrial = 0;
  private suitShown = -1;
  private current: Skeleton | null = null;
  private infoTimer: Timer | null = null;

  private get module() {
    return services.moduleManager.roleDressModule;
  }

  protected override onLoad(): void {
    super.onLoad();
    const taps: [ButtonFixed, () => void][] = [
      [this.btnReturn, () => this.skinsPanel.hide()],
      [this.btnBack, () => this.module.exitView()],
      [this.btnSave, this.wear],
      [this.btnDressing, this.openPanel],
      [this.btnGo, () => goFor(this.suitOnTrial, () => this.openGiftPack())],
      [this.btnKtvScore, this.explainScore],
      [this.btnDjGiftPack, this.openGiftPack],
    ];
    for (const [button, tapped] of taps) button.node.on('click', tapped, this);
    this.effSpine.completeListener = () => {
      this.effSpine.node.active = false;
    };
    this.onEvent(EVT.ROLE_DRESS_SUIT_PREVIEW, this.tryOn);
    this.onEvent(EVT.PAY_SUCCESS, this.whenPaid);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    this.infoTimer?.cancel();
  }

  override onBeforeOpen(): void {
    const { curDressSuitID } = this.module;
    this.skinsPanel.init();
    this.skinsPanel.setOnHideCallback(() => this.whenPanelHides());
    this.setButtons(curDressSuitID, false);
    this.btnReturn.node.active = false;
    this.effSpine.node.active = false;
    this.show(curDressSuitID);
    this.boxKtvScoreInfo.active = false;
    this.lbKtvScore.text = `${services.dataManager.property.ktvScore}`;
    this.offerGiftPack();
  }
  /** Only the server knows whether it was bought. */
  private async offerGiftPack(): Promise<void> {
    const { djModule } = services;
    this.btnDjGiftPack.node.active = false;
    if (services.dataManager.audit) return;
    await djModule.loadDetail();
    if (this.isValid) this.btnDjGiftPack.node.active = djModule.detailLoaded && !djModule.hasBuyGiftPack;
  }

  // ---- the character

  /** Ends when she wears it. */
  private async show(suit: number): Promise<void> {
    if (suit === this.suitShown) return;
    this.suitShown = suit;
    const skin = skinsOfSuits[suit];
    if (skin) {
      this.roleWrapper.active = false;
      this.roleSpine.node.active = true;
      this.roleSpine.setSkin(skin);
      this.current = this.roleSpine;
      this.current.setAnimation(0, 'idle', true);
      return;
    }
    const figure = await this.loadFigure(suit);
    if (!this.isValid || suit !== this.suitShown) return; // another one was tried on meanwhile
    if (!figure) {
      this.logger.error(`invalid suit id: ${suit}`);
      return this.show(0);
    }
    for (const child of [...this.roleWrapper.children]) child.destroy();
    this.roleWrapper.add(figure);
    this.roleWrapper.active = true;
    this.roleSpine.node.active = false;
    this.current = figure.getComponent(Skeleton);
    this.greet();
  }
  private async loadFigure(suit: number): Promise<Node | null> {
    const path = `popup/role_dress/role_skin_${suit}`;
    if (!assets.has(path)) return null;
    return new Promise((resolve) => {
      this.loadResource<Prefab>(path, (error, prefab) => {
        if (!prefab) this.logger.error('assetManager load fail. err:', error);
        resolve(prefab?.build() ?? null);
      });
    });
  }
  private greet(): void {
    this.current?.setAnimation(0, 'huishou');
    this.current?.addAnimation(0, 'idle', true);
  }

  private async tryOn(suit: number): Promise<void> {
    this.suitOnTrial = suit;
    this.setButtons(suit, true);
    this.effSpine.node.active = true;
    this.effSpine.setAnimation(0, 'change');
    await this.show(suit);
    if (this.isValid && suit === this.suitShown) this.greet();
  }

  // ---- the buttons

  private setButtons(suit: number, isAnimated: boolean): void {
    const { curDressSuitID, ownedDressSuitIDs } = this.module;
    const isOwned = ownedDressSuitIDs.includes(suit);
    const show = ({ node }: ButtonFixed, shows: boolean) => {
      const isNew = shows && !node.active;
      node.active = shows;
      if (isNew && isAnimated) node.getComponent(Animation)?.play();
    };
    show(this.btnSave, isOwned && suit !== curDressSuitID);
    show(this.btnGo, !isOwned);
    this.tipsLb.text = tipOf(suit);
  }

  private openPanel(): void {
    this.skinsPanel.show();
    this.sceneAni.play('anim_avta_jingtou_1lajing');
    this.btnReturn.node.active = true;
  }
  private whenPanelHides(): void {
    const { curDressSuitID } = this.module;
    this.sceneAni.play('anim_avta_jingtou_2tuijing');
    this.show(curDressSuitID);
    this.setButtons(curDressSuitID, false);
    this.btnReturn.node.active = false;
  }

  private async wear(): Promise<void> {
    const reply = await sendForTap(CMD.CMD_SET_DRESS_SUIT_REQ, { DressSuitID: this.suitOnTrial });
    if (!reply || isRefused(reply)) return;
    this.module.curDressSuitID = reply.CurrentDressSuitID;
    if (!this.isValid) return;
    toast(i18nKeys.ROLE_DRESS_SAVE_SUCCESS);
    // on a slow line the panel may have closed meanwhile, or another suit be on trial
    if (!this.skinsPanel.isOpen) this.show(reply.CurrentDressSuitID);
    this.setButtons(this.suitShown, false);
  }

  private openGiftPack(): void {
    services.popupManager?.open(PopupId.DJ_GIFT_PACK_POP);
  }
  private async whenPaid(): Promise<void> {
    if (!this.btnDjGiftPack.node.active || !(await services.djModule.isGiftPackPaid()) || !this.isValid) return;
    this.btnDjGiftPack.node.active = false;
    await this.module.loadRoleDressInfo();
    if (!this.isValid) return;
    this.skinsPanel.init();
    this.setButtons(this.suitShown, true); // it may be the one that was bought
  }

  private explainScore(): void {
    this.infoTimer?.cancel();
    this.boxKtvScoreInfo.active = true;
    this.infoTimer = platform.after(INFO, () => {
      this.boxKtvScoreInfo.active = false;
    });
  }
}
