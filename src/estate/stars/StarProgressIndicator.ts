import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import type { Payload } from '../../core/events/Payloads.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import { middle, type Point } from '../../engine/math.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Clip } from '../../engine/motion/Clip.ts';
import { beat } from '../../engine/motion/clips.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { Progress } from '../../engine/ui/Progress.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import type { BoxReward } from '../../wallet/box/BoxReward.ts';
import { starSpan } from '../../wallet/StarBar.ts';

const hit: Clip = { ...beat(0.3, 1.12), name: 'ui_btn_hit_react' };

const ATTEMPTS = 3;

/** The stars on the way to the next chest; reached chests open one after another. */
export class StarProgressIndicator extends BaseComponent {
  static override readonly type = 'estate.StarProgressIndicator';
  pbProgress!: Progress;
  lbProgress!: Label;
  btnStar!: Button;
  boxReward!: BoxReward;
  /** one at a time, since a second one would claim the same stages */
  private claiming: Promise<void> | null = null;

  protected onLoad(): void {
    this.onEvent(EVT.AFTER_LOAD_INIT, this.syncWithData);
    this.onEvent(EVT.AFTER_TABLE_READ, this.syncWithData);
    this.btnStar.node.on('click', this._onBtnStarClicked, this);
  }

  initialize(): void {
    this.syncWithData();
    this.boxReward.updatePreview();
  }
  syncWithData(): void {
    if (!services.dataManager.isInitReady()) return;
    services.propertyUI?.updateNextStarStage();
    const { stage, previous } = starSpan();
    const { star } = services.dataManager.property;
    this.boxReward.node.active = stage > previous;
    this.show(star - previous, stage - previous);
  }
  private show(stars: number, span: number): void {
    this.pbProgress.progress = span > 0 ? stars / span : 1;
    this.lbProgress.text = span > 0 ? `${Math.round(stars)}/${span}` : String(services.dataManager.property.star);
  }
  async tweenProgress(from: number, to: number, span: number): Promise<void> {
    await tween(this.pbProgress)
      .to(0.5, {}, { onUpdate: (ratio) => this.show(from + (to - from) * ratio, span) })
      .waitComplete();
  }

  /** the button that leads to the board, to which the gifts fly */
  private get wayToBoard(): Node | undefined {
    return services.estateManager.viewCtrl?.uiCtrl?.btnGotoMerge.node;
  }
  private get board(): Point {
    const place = services.effectLayer?.calcBoundingRect(this.wayToBoard);
    return place ? middle(place) : { x: 0, y: -520 };
  }
  private collected(): void {
    this.wayToBoard?.getComponent(Animation)?.playAsync(hit);
    playSound(AudioName.NORMAL_COLLECT);
  }

  _onBtnStarClicked(): void {
    const { dataManager } = services;
    const { star } = dataManager.property;
    if (dataManager.isInitReady() && dataManager.nextStarAward && star >= starSpan().stage)
      this.tweenStarNum(star, star);
  }

  /** Claims all stages that a number of stars reaches; ends when the last chest was emptied. */
  tweenStarNum(from: number, to: number): Promise<void> {
    this.claiming ??= this.claimAll(from, to).finally(() => {
      this.claiming = null;
      services.gm.blockInput(false);
    });
    return this.claiming;
  }
  /** Asks again when no answer comes: the server repeats its first one. */
  private async claim(stage: number): Promise<Payload<EVT.CS_GET_STAR_REWARD> | null> {
    const { dataManager, eventMgr, networkManager } = services;
    for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
      dataManager.property.sendGetStarRewardReq(stage);
      let reply = null;
      // while the line is lost the answer comes with the next one
      do reply = await eventMgr.waitForEventAsync(EVT.CS_GET_STAR_REWARD).catch(() => null);
      while (!reply && this.isValid && !networkManager.isAnswering);
      // a late answer may still tell of the stage before
      if (reply && (isRefused(reply) || reply.CurStarStage >= stage)) return reply;
    }
    return null;
  }
  private async claimAll(from: number, to: number): Promise<void> {
    const { dataManager, eventMgr, propertyUI } = services;
    let start = from;
    for (let { stage, previous } = starSpan(); ; { stage, previous } = starSpan()) {
      if (!dataManager.nextStarAward || to < stage) {
        await this.tweenProgress(Math.max(0, start - previous), to - previous, stage - previous);
        return;
      }
      const reply = await this.claim(stage);
      if (!reply || isRefused(reply)) {
        this.syncWithData();
        return;
      }
      await this.tweenProgress(start - previous, stage - previous, stage - previous);
      playSound(AudioName.STAR_REWARD_ICON);
      const names = reply.Reward.map(({ Id }) => dataManager.getThingName(Id));
      const title = `msz_xingxjiang-${i18n.language}`;
      await this.boxReward.playBoxRewardAnimation(title, names, this.board, () => this.collected());
      propertyUI?.updateNextStarStage();
      eventMgr.emit(EVT.REFRESH_NEXT_STAR_AWARD);
      this.boxReward.node.active = !!dataManager.nextStarAward;
      start = stage;
      const next = starSpan();
      // all are claimed, or the server stays at this one
      if (next.stage <= stage) {
        this.syncWithData();
        return;
      }
      this.show(0, next.stage - next.previous);
      await this.waitSeconds(0.2);
      await this.boxReward.playAppearAnimationAsync();
    }
  }
}
