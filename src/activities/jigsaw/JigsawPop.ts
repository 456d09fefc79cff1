import { EVT } from '../../core/EVT.ts';
import type { Payload } from '../../core/events/Payloads.ts';
import { Formatter } from '../../core/Formatter.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { TimeUtil } from '../../core/time/TimeUtil.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { ButtonPageView } from '../../ui/buttons/ButtonPageView.ts';
import { drawFriends, postToFriends } from '../../ui/friends/friendsView.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { LocalizedLabel } from '../../ui/LocalizedLabel.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { refuse } from '../../ui/tips/refuse.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import { toast } from '../../ui/tips/toast.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { closeAtEnd } from '../shared/closeAtEnd.ts';
import type { JigsawChipKeeper } from './JigsawChipKeeper.ts';
import { JigsawFragment } from './JigsawFragment.ts';
import type { JigsawFragmentKeeper } from './JigsawFragmentKeeper.ts';
import { JOKER } from './JigsawModule.ts';
import type { JigsawRewardPreview } from './JigsawRewardPreview.ts';
import { JigsawUse } from './JigsawUse.ts';
import type { JigsawUseWild } from './JigsawUseWild.ts';

/** seconds; below these the time is written in red */
const SHORT = 18_000;
const RED = 0xff0000;

/** The picture of the jigsaw, the pieces that the player holds, and the box that the picture opens. */
export class JigsawPop extends BasePop {
  static override readonly type = 'pop.JigsawPop';
  /** where the mini-game runtime draws what friends have sent */
  subContextView: Node | null = null;
  chipKeeper!: JigsawChipKeeper;
  fragKeeper!: JigsawFragmentKeeper;
  useWild!: JigsawUseWild;
  preview!: JigsawRewardPreview;
  pageview!: ButtonPageView;
  info!: Button;
  history!: Button;
  cd!: Label;
  /** what opens the box */
  how!: Label;
  rewardCount!: Label;
  maxRewardCount!: Label;
  btnAnim!: Animation;
  popNode!: Node;
  popPf!: Prefab;
  private menu: JigsawUse | null = null;
  private tapped: Node | null = null;

  private get module() {
    return services.gameManager!.jigsawModule;
  }

  protected override onLoad(): void {
    super.onLoad();
    services.gameManager?.jigsawModule.register(this);
    this.info.node.on('click', this.showRules, this);
    this.history.node.on('click', this.showHistory, this);
    this.onEvent(EVT.JIGSAW_FRAGMENT_CLICKED, this.whenTapped);
    this.onEvent(EVT.JIGSAW_FRAGMENT_USE, (index) => this.place(index, false));
    this.onEvent(EVT.JIGSAW_WILD_USE, (index) => this.place(index, true));
    this.onEvent(EVT.JIGSAW_FRAGMENT_SEND, this.send);
    this.onEvent(EVT.JIGSAW_FRAGMENT_REQUEST, this.ask);
    this.onEvent(EVT.JIGSAW_INFO_UPDATED, this.refresh);
    drawFriends(true, { module: 'jigsaw' }, { type: 'updateRedDot' });
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.enter();
  }
  override onOpened(): void {
    services.networkManager.send(CMD.CMD_REPORT_JIGSAW_OPENED_REQ, {});
  }
  protected override onDestroy(): void {
    super.onDestroy();
    this.dropFriendsView();
  }
  private dropFriendsView(): void {
    this.subContextView?.destroy();
    this.subContextView = null;
    postToFriends({ type: 'destroy' });
  }

  private async enter(): Promise<void> {
    const { chipKeeper, fragKeeper, module, preview } = this;
    this.showToday();
    this.onTick(module.cd);
    this.useWild.node.hide();
    this.menu?.node.hide();
    module.setEntered();
    services.eventMgr.emit(EVT.JIGSAW_UPDATE_UI);
    this.pageview.reset();
    chipKeeper.updateGot();
    fragKeeper.updateCount();

    preview.hide();
    fragKeeper.playStart();
    this.btnAnim.play();
    await this.waitSeconds(0.1);
    await chipKeeper.playStart();
    await this.waitSeconds(0.36);
    if (!this.isValid) return;
    await preview.playIn();
    await module.requestJigsawInfo(true);
  }

  // ---- what is shown

  private refresh(): void {
    if (!this.node.active) return; // each opening shows all anew
    this.showToday();
    this.chipKeeper.updateGot();
    this.fragKeeper.updateCount();
    this.preview.changeBtnState();
  }
  private showToday(): void {
    const { dailyExchangeCnt, endTime, isFull, maxDailyExchange, rewardReady } = this.module;
    this.rewardCount.text = `${dailyExchangeCnt}`;
    this.maxRewardCount.text = `${maxDailyExchange}`;
    const waits = isFull && !rewardReady; // for the next day, which may not come
    this.how.node.active = !waits || !TimeUtil.isToay((endTime - 1) * 1000);
    this.how.node.getComponent(LocalizedLabel)!.key = waits
      ? i18nKeys.JIGSAW_REACH_MAX_CLAIM_TIMES_MSG
      : i18nKeys.JIGSAW_BOX_MSG;
  }
  onTick(cd: number): void {
    this.cd.text = Formatter.formatTime_day(cd);
    this.cd.color = cd <= SHORT ? RED : colors.white;
  }
  onOver(): void {
    closeAtEnd(this);
  }

  // ---- the pieces

  private whenTapped([index, x, cell]: Payload<EVT.JIGSAW_FRAGMENT_CLICKED>): void {
    this.tapped = cell;
    if (index === JOKER) this.tapJoker();
    else this.openMenu(index, x);
  }
  private tapJoker(): void {
    this.menu?.node.hide();
    if (this.module.isFull) toast(i18nKeys.JIGSAW_ALL_COLLECTED);
    else if (this.module.jigsaws[JOKER]!.count > 0) this.useWild.node.show();
    else refuse(this.tapped);
  }
  private openMenu(index: number, x: number): void {
    this.menu ??= this.popNode.add(this.popPf.build()).getComponent(JigsawUse)!;
    const { node } = this.menu;
    node.show();
    node.worldPosition = { x, y: node.worldPosition.y };
    this.menu.init(index);
  }

  /** Puts a piece, or the joker in its stead, into its place. */
  private async place(index: number, isJoker: boolean): Promise<void> {
    const { chipKeeper, fragKeeper, module, tapped } = this;
    module.jigsaws[isJoker ? JOKER : index]!.count--;
    module.jigsaws[index]!.used = true;
    const request = { Piece: index + 1, UseJoker: isJoker };
    const reply = await sendForTap(CMD.CMD_USE_JIGSAW_PIECE_REQ, request);
    if (!reply || isRefused(reply)) {
      module.requestJigsawInfo(false); // the piece isn't there
      if (this.isValid) this.useWild.node.hide();
      return;
    }
    if (!this.isValid) return;
    if (isJoker) this.useWild.node.hide();
    if (tapped?.isValid) await this.fly(tapped, index);
    if (!this.isValid) return;
    fragKeeper.updateCount();
    if (isJoker) chipKeeper.updateGot();
    const landing = chipKeeper.playGot(index, this.info.node);
    if (!isJoker) await landing;
    if (!this.isValid) return;
    chipKeeper.updateGot();
    if (module.rewardReady) await this.celebrate();
    await module.requestJigsawInfo(false);
  }
  private async fly(cell: Node, index: number): Promise<void> {
    const flying = this.node.add(cell.clone());
    flying.worldPosition = cell.worldPosition;
    await flying.getComponent(JigsawFragment)!.playFly(this.chipKeeper.getPos(index));
    flying.destroy();
  }
  private async celebrate(): Promise<void> {
    await this.waitSeconds(1);
    if (!this.isValid) return;
    this.chipKeeper.playComplete(this.node);
    await this.waitSeconds(3.5);
    if (this.isValid && this.module.rewardReady) this.preview.playJump(); // it may be claimed by now
  }

  // ---- friends

  private send(index: number): void {
    const data = { type: 'send', id: `${index + 1}`, num: this.module.getCanSendNum(index) };
    services.popupManager!.open(PopupId.JIGSAW_SUB_CONTEXT_POPUP, { data });
  }
  private ask(index: number): void {
    services.socialManager.shareAppMessage('jigsaw', this.module.actId, index + 1);
  }
  private showHistory(): void {
    this.dropFriendsView();
    services.popupManager!.open(PopupId.JIGSAW_SUB_CONTEXT_POPUP, { data: { type: 'history' } });
  }
  private showRules(): void {
    services.popupManager!.open(PopupId.COMMON_SPINE_SHOW, { data: { param: { spineName: 'jigsaw_readme' } } });
  }
}
