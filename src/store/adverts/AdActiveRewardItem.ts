import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { ClaimAdvertCollectionRewardRsp } from '../../net/schema/gen/gamesrv.ts';
import type { Packet } from '../../net/schema/gen/packet.ts';
import type { Tables } from '../../net/schema/tables.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';

const ICONS = 10;
/** seconds that the icons fly */
const FLIGHT = 2;

/** A reward for watching a number of adverts on one day. */
export class AdActiveRewardItem extends BaseComponent {
  static override readonly type = 'ui.AdActiveRewardItem';
  icon!: Sprite;
  /** how much it brings */
  count!: Label;
  /** how many adverts it takes */
  num!: Label;
  ok!: Node;
  getBtn!: Button;
  dot: Node | null = null;
  lock!: Node;
  private step!: Tables['AdvertCollectionLevel'];

  init(step: Tables['AdvertCollectionLevel']): void {
    this.step = step;
    this.getBtn.node.on('click', this.claim, this);
    this.icon.node.getOrAddComponent(PathSprite).path = `textures/icon/${step.Reward?.ID}/spriteFrame`;
    this.count.text = `${step.Reward?.Num ?? ''}`;
    this.num.text = `${step.Count}`;
    this.refresh();
  }
  refresh(): void {
    const { isReached, isClaimed } = this;
    this.getBtn.node.active = isReached && !isClaimed;
    if (this.dot) this.dot.active = isReached && !isClaimed;
    this.lock.active = !isReached;
    this.ok.active = isClaimed;
  }
  private get isReached(): boolean {
    return services.adActiveModule.isReached(this.step);
  }
  private get isClaimed(): boolean {
    return services.adActiveModule.isGetAward(this.step.Level);
  }

  private async claim(): Promise<void> {
    if (!this.isReached || this.isClaimed) return;
    this.getBtn.interactable = false; // until there is an answer
    const answer = new Promise<Packet | null>((resolve) => {
      services.adActiveModule.sendClaimAdvertCollectionRewardReq(this.step.Level, resolve);
    });
    this.whenAnswered(await tellWhenSlow(answer));
  }
  private whenAnswered(frame: Packet | null): void {
    const reply = frame && ClaimAdvertCollectionRewardRsp.decode(frame.Body);
    const { adActiveModule, dataManager, propertyUI } = services;
    if (this.isValid) this.getBtn.interactable = true;
    if (!reply || isRefused(reply)) return;
    for (const { Type } of reply.RewardProperty) propertyUI?.awaitIcons(Type);
    dataManager.changePropertyItem(reply.CurProperty);
    for (const { Type } of reply.RewardProperty) {
      propertyUI?.initPropertyAni(ICONS, this.node, Type);
      this.waitSeconds(FLIGHT).then(() => propertyUI?.playCallBackAni(Type));
    }
    adActiveModule.adActives?.Claimed.push(this.step.Level);
    if (this.isValid) this.refresh();
    adActiveModule.sendGetAdvertCollectionReq();
  }
}
