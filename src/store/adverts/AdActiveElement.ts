import { BaseComponent } from '../../core/BaseComponent.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { AdvertType } from '../../net/schema/enums.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { AdActiveDef } from './AdActiveDef.ts';
import { AD_ACTIVE_EXE_TYPE, type AdActiveExe } from './AdActiveExe.ts';
import type { AdGoodHandler } from './AdGoodHandler.ts';
import type { AdWrapper } from './AdWrapper.ts';

/** A kind of advert in the advert collection, with a way to watch one. */
export class AdActiveElement extends BaseComponent {
  static override readonly type = 'ui.AdActiveElement';
  title!: Label;
  exe!: AdActiveExe;
  jmpBtn!: Button;
  num: Label | null = null;
  /** how many were watched today */
  result!: Label;
  adCtrl: AdGoodHandler | null = null;
  icon!: Sprite;
  Des: Label | null = null;
  gou: Node | null = null;
  tip: Node | null = null;
  /** shows a currency in place of the icon */
  item!: RewardItem;
  adWrapper!: AdWrapper;

  private get row() {
    return AdActiveDef[this.adWrapper.adType];
  }

  init(): void {
    const { row, adCtrl, adWrapper } = this;
    for (const node of [this.tip, this.gou]) if (node) node.active = false;
    if (row) this.title.text = textOf(row.title);
    else this.logger.warn('no title for advert', AdvertType[adWrapper.adType]);
    if (row?.isDirect && adCtrl) adCtrl.setAdType(adWrapper.adType, PAGE_TYPE.PAGE_TYPE_1003);
    else if (row?.jump) this.jmpBtn.node.on('click', row.jump, this);
    this.icon.node.active = !!row?.icon;
    this.item.node.active = !row?.icon && !!row?.currency;
    if (row?.icon) this.icon.node.getOrAddComponent(PathSprite).path = `textures/pop/ad_active/${row.icon}/spriteFrame`;
    else if (row?.currency) this.item.setProperty(row.currency, PROPERTY_LEVEL.POP, 0, true);
    this.refresh();
  }

  refresh(): void {
    const { data } = this.adWrapper;
    if (!data) return;
    const { ClaimedTimes, LimitTimes } = data.item;
    this.exe.setDisp(this.kindOf(ClaimedTimes === LimitTimes));
    this.result.text = `(${ClaimedTimes}/${LimitTimes})`;
  }
  private kindOf(isFinished: boolean): AD_ACTIVE_EXE_TYPE {
    const { row } = this;
    if (row && !row.isDirect && !row.jump) return AD_ACTIVE_EXE_TYPE.DESC;
    if (isFinished) return AD_ACTIVE_EXE_TYPE.FINISHED;
    if (!row?.isDirect) return AD_ACTIVE_EXE_TYPE.GOTO;
    return services.dataManager.property.adTicket > 0 ? AD_ACTIVE_EXE_TYPE.TICKET : AD_ACTIVE_EXE_TYPE.PLAY;
  }
}
