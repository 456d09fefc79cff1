import { services } from '../../core/services.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';

/** Reports what the player does with the bottle's pack. */
export function reportPack(user_info_type: number, trigger_time: number): void {
  const { giftPackId, gear, confInfo } = services.moduleManager.wishingBottleModule;
  AutoGenReportManger.genUserTrackReportVariable({
    ...{ page_id: PAGE_TYPE.PAGE_TYPE_513, user_info_type, trigger_time, product_id: giftPackId, gear },
    cost: services.giftPackManager.get(giftPackId)?.attr.price ?? 0,
    conf_info: confInfo,
  });
}
