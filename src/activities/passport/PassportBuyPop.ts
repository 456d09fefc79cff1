import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PayScene } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { CutDown } from '../../store/packs/CutDown.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { drawable, type RewardLines } from '../shared/RewardLines.ts';

/** Sells the season pass, and shows all that it brings. */
export class PassportBuyPop extends BasePop {
  static override readonly type = 'pop.PassportBuyPop';
  cut!: CutDown;
  content!: RewardLines;
  buy!: ButtonFixed;

  protected override onLoad(): void {
    super.onLoad();
    this.buy.node.on('click', this.purchase, this);
    this.onEvent(EVT.PASSPORT_OVER, () => this.close());
  }
  override onBeforeOpen(): void {
    const { dataManager, passportManager } = services;
    this.cut.set(passportManager.price, passportManager.label);
    const rows = dataManager.tables.get('PassLevel') ?? [];
    this.content.show(rows.flatMap(({ PaidRewards }) => PaidRewards.filter(drawable)));
    this.buy.node.getComponent(ButtonHelperCanGray)!.setInteractable(true);
  }

  private purchase(): void {
    this.buy.node.getComponent(ButtonHelperCanGray)!.setInteractable(false);
    const { giftPackManager, networkManager, passportManager, storeModule } = services;
    const pack = giftPackManager.get(passportManager.PASSPORT_PACK_ID);
    if (pack) {
      this.logger.debug('onBuyClick id:', pack.id);
      AutoGenReportManger.genUserTrackReportVariable({
        page_id: PAGE_TYPE.PAGE_TYPE_509,
        user_info_type: USER_ACTION_TYPE.USER_ACTION_TYPE_2,
        cost: pack.attr.price,
      });
      storeModule.buyGiftPack2(pack.id, pack.attr.desc, PayScene.PayScenePass, () => {
        networkManager.send(CMD.CMD_GET_PASS_INFO_REQ, {});
      });
    }
    this.close();
  }
}
