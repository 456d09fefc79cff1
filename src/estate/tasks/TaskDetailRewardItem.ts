import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { rewardPicture } from '../../wallet/rewards/pictures.ts';

type Reward = Pick<UniProp, 'Type' | 'ID' | 'Num' | 'ImageID'>;

const SHOWN = new Set([
  UniPropType.UniPropTypeProperty,
  UniPropType.UniPropTypeThing,
  UniPropType.UniPropTypeBox,
  UniPropType.UniPropAvatarFrame,
  UniPropType.UniPropDressSuit,
]);

/** One reward of a task: its picture and how much of it there is. */
export class TaskDetailRewardItem extends BaseComponent {
  static override readonly type = 'estate.TaskDetailRewardItem';
  spRewardImage!: SizeLimitedScaler;
  lbRewardDesc!: Label;
  btnInfo: Button | null = null;

  setData(reward: Reward): void {
    const { Type, ID, Num } = reward;
    if (!SHOWN.has(Type)) return;
    const currency = Type === UniPropType.UniPropTypeProperty && services.projectConfig.getPropertyTypeInfo(ID);
    const name = currency ? i18n.t(currency.name) : '';
    this.lbRewardDesc.text =
      `${Type === UniPropType.UniPropTypeBox ? i18n.t(i18nKeys.ESTATE_CARD_BOX) : name} +${Num}`.trim();
    const picture = currency ? currency.spriteFrame : rewardPicture(reward);
    if (picture) this.spRewardImage.spriteFrame = picture;
  }
  clear(): void {
    this.node.active = false;
    this.spRewardImage.spriteFrame = null;
  }
}
