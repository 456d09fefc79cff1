import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { PayScene } from '../../net/schema/enums.ts';
import type { PropertyItem } from '../../net/schema/gen/gamesrv.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, PRODUCT_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { VIP_TYPE, type VipInfo } from './VipInfo.ts';

/** by card type */
const SALES = [
  {
    name: i18nKeys.STORE_WEEK_VIP_CARD,
    scene: PayScene.PaySceneVIPWeek,
    title: 'msz_zhouka_kaitong',
    product: PRODUCT_TYPE.PRODUCT_TYPE_4001,
  },
  {
    name: i18nKeys.STORE_MONTH_VIP_CARD,
    scene: PayScene.PaySceneVIPMonth,
    title: 'msz_yueka_kaitong',
    product: PRODUCT_TYPE.PRODUCT_TYPE_4002,
  },
] as const;

/** One card on sale: what it pays, how long it still runs, and its price. */
export class VipColumn extends BaseComponent {
  static override readonly type = 'VipColumn';
  vType = VIP_TYPE.DAYS_7;
  /** shows what the daily award comes to over the whole term */
  showsTerm = false;
  /** where reports say that it was bought */
  page: number = PAGE_TYPE.PAGE_TYPE_507;
  buyAwardIcon!: Sprite;
  buyAwardNum!: Label;
  buyAwardName!: Label;
  dailyAwardIcon!: Sprite;
  dailyAwardNum!: Label;
  dailyAwardName!: Label;
  /** what the card brings besides: higher power, or advert tickets */
  extra!: Label;
  cd!: Label;
  price!: Label;
  btnBuy!: Button;
  /** shown while the card runs */
  buyMore!: Node;

  private get card(): VipInfo {
    const { vip7Info, vip30Info } = services.moduleManager.vipModule;
    return this.vType === VIP_TYPE.DAYS_7 ? vip7Info : vip30Info;
  }

  protected onLoad(): void {
    this.btnBuy.node.on('click', this.buy, this);
    this.onEvent(EVT.VIP_STATUS_CHANGED, this.refresh);
  }
  protected onEnable(): void {
    this.refresh();
  }

  private refresh(): void {
    const { card } = this;
    const [daily, tickets] = card.dailyAward;
    const count = (amount: number) => (this.showsTerm ? card.overTerm(amount) : amount);
    show(card.buyAward, this.buyAwardIcon, this.buyAwardNum, this.buyAwardName);
    show({ Type: daily!.Type, Num: count(daily!.Num) }, this.dailyAwardIcon, this.dailyAwardNum, this.dailyAwardName);
    if (card.powerCapacityAdd) this.extra.text = i18n.t(i18nKeys.STORE_POWER_LIMIT_EXTRA, card.powerCapacityAdd);
    else if (tickets) {
      const all = i18n.t(i18nKeys.STORE_AD_TICKETS, count(tickets.Num));
      this.extra.text = this.showsTerm ? all : textOf([`每日${all}`, `${all} a day`]);
    }
    this.price.text = i18n.t(i18nKeys.COMMON_DOLLAR_PRICE, card.price);
    this.btnBuy.interactable = card.goodsID > 0;
    this.cd.text = card.isActivated
      ? i18n.t(i18nKeys.STORE_REMAIN_DAYS, card.remainDays)
      : i18n.t(i18nKeys.STORE_NOT_VIP);
    this.buyMore.active = card.isActivated;
  }

  private buy(): void {
    const { name, scene, title, product } = SALES[this.vType];
    // the module hears of every payment, and takes the first daily award by itself
    services.storeModule.buyGiftPack(this.card.goodsID, i18n.t(name), scene, title, true);
    AutoGenReportManger.genUserTrackReport(
      this.page,
      USER_ACTION_TYPE.USER_ACTION_TYPE_2,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_0,
      product,
    );
  }
}

function show({ Type, Num }: PropertyItem, icon: Sprite, amount: Label, name: Label): void {
  const currency = services.projectConfig.getPropertyTypeInfo(Type);
  icon.frame = currency?.spriteFrame ?? null;
  amount.text = `${Num}`;
  name.text = currency ? i18n.t(currency.name) : '';
}
