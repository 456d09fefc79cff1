import { services } from '../../core/services.ts';
import type { Component } from '../../engine/Component.ts';
import { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { BasePop } from './BasePop.ts';
import type { PopupOpenData } from './PopupOpenOptions.ts';
import type { ButtonBlock, TipBlock, TipsParam } from './TipsParam.ts';

const FEW = 0xff4545;
const ENOUGH = 0xffffff;

/** What the dialog needs of the cell that offers a reward for an advert. */
export interface AdvertCell extends Component {
  isLive: boolean;
  readonly adWrapper: { readonly status: number; reportOnShow(): void } | null;
}
const READY_TO_PLAY = 4;

type Action = (() => void) | null;

/** The hint dialog: a title, a tip, up to two buttons. Its callers describe it with a TipsParam. */
export class TipsPop extends BasePop {
  static override readonly type = 'TipsPop';
  title!: Label;
  desc: Label | null = null;
  /** a currency's picture beside the tip; its child "tip" holds the label, as in twoTip */
  oneTip!: Node;
  twoTip!: Node;
  oneBtn!: Button;
  oneBtnIcon!: Sprite;
  oneBtnTip!: Label;
  oneBtnTip2!: Label;
  twoBtn!: Button;
  twoBtnIcon!: Sprite;
  coinIcon!: Node;
  diamondIcon!: Node;
  twoBtnTip!: Label;
  adGoods: AdvertCell | null = null;
  /** the count of advert tickets */
  property!: Node;
  property_count!: Label;
  private oneAction: Action = null;
  private twoAction: Action = null;
  private closeAction: Action = null;
  /** a second tap while it closes must not pay again */
  private canAct = false;

  protected override onLoad(): void {
    super.onLoad();
    this.oneBtn.node.on('click', () => this.act(this.oneAction), this);
    this.twoBtn.node.on('click', () => this.act(this.twoAction), this);
    this.adGoods?.node.on('click', this.onAdvertClick, this);
  }

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const param = data?.param as TipsParam | undefined;
    if (!param?.length) return;
    const [title, tip, one, two, close, tickets] = param;
    this.title.text = title;
    this.setTip(tip);
    this.oneAction = this.setButton(one, this.oneBtn, this.oneBtnTip, this.oneBtnIcon, Number(one.icon));
    const picture = two.icon === '5' ? PropertyType.Diamond : PropertyType.Gold;
    this.twoAction = this.setButton(two, this.twoBtn, this.twoBtnTip, this.twoBtnIcon, picture);
    this.closeAction = close?.func ?? null;
    if (this.closeBtn) this.closeBtn.node.active = close?.active ?? true;
    this.setTickets(tickets?.active ?? false);
  }

  private setTip({ type, tip, iconType }: TipBlock): void {
    if (type !== 1 && type !== 2 && type !== 3) return;
    this.oneTip.active = type === 1;
    this.twoTip.active = type !== 1;
    (type === 1 ? this.oneTip : this.twoTip).find('tip')!.getComponent(Label)!.text = tip;
    if (type === 1) {
      this.diamondIcon.active = iconType === PropertyType.Diamond;
      this.coinIcon.active = !this.diamondIcon.active;
    }
    this.oneBtnTip2.node.active = type === 3;
    const { adGoods } = this;
    if (!adGoods) return;
    adGoods.node.active = type === 3;
    adGoods.isLive = type === 3; // it may hide itself again
    if (type === 3 && adGoods.adWrapper?.status === READY_TO_PLAY) adGoods.adWrapper.reportOnShow();
  }
  private setButton(
    { active, icon, name, func }: ButtonBlock,
    button: Button,
    text: Label,
    picture: Sprite,
    type: PropertyType,
  ): Action {
    button.node.active = active;
    if (!active) return null;
    text.text = name ?? '';
    picture.node.active = !!icon;
    if (icon) picture.frame = services.projectConfig.getPropertyTypeInfo(type)?.spriteFrame ?? null;
    return func ?? null;
  }
  private setTickets(shown: boolean): void {
    this.property.active = shown;
    if (!shown) return;
    const count = services.dataManager.property.adTicket;
    this.property_count.text = `${count}`;
    this.property_count.color = count <= 3 ? FEW : ENOUGH;
  }

  override onOpened(): void {
    this.canAct = true;
  }
  private act(action: Action): void {
    if (!action || !this.canAct) return;
    this.canAct = false;
    this.safeInvoke(action);
    this.close();
  }
  /** Stays open while the player may still be asked to watch an advert. */
  private onAdvertClick(): void {
    if (!services.adManager.getPopOpen(false)) this.close();
  }
  override onClosed(): void {
    const action = this.closeAction;
    this.canAct = false;
    this.oneAction = this.twoAction = this.closeAction = null;
    action?.();
  }
}
