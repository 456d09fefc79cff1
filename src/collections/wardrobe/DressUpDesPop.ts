import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import { pictureAt } from '../../engine/assets/pictures.ts';
import type { Label } from '../../engine/Label.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { DjModule } from '../party/DjModule.ts';

/** What a suit is, with a way to the wardrobe. */
export class DressUpDesPop extends BasePop {
  static override readonly type = 'DressUpDesPop';
  icon!: Sprite;
  suitName!: Label;
  suitDes!: Label;
  goto!: Button;

  protected override onLoad(): void {
    super.onLoad();
    this.goto.node.on('click', this.goToWardrobe, this);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const { id } = data as { id: number };
    const config = services.moduleManager.roleDressModule.getDressSuitConfigByID(id);
    if (!config) return;
    this.suitName.text = textOrKey(config.Name);
    this.suitDes.text = textOrKey(config.Desc);
    this.icon.frame = pictureAt(`textures/prop_icon/prop_${UniPropType.UniPropDressSuit}_${id}_1/spriteFrame`) ?? null;
  }

  private goToWardrobe(): void {
    const { dataManager, eventMgr, popupManager } = services;
    this.close();
    if (!DjModule.isAvailable) {
      services.gm.lightTips?.show(textOf(['功能未解锁', 'Not unlocked yet']));
      return;
    }
    if (popupManager?.isPopupExists(PopupId.ROLE_DRESS_VIEW)) return;
    popupManager?.closeById(PopupId.DJ_GIFT_PACK_POP);
    eventMgr.emit(EVT.OPEN_ROLE_DRESS_VIEW, dataManager.curView);
  }
}
