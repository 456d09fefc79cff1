import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

type SelectAction = (index: number, skin: number) => void;

/** One of the pet's skins. */
export class PersonalSettingDogItem extends BaseComponent {
  static override readonly type = 'ui.PersonalSettingDogItem';
  selectBtn!: ButtonFixed;
  /** the marks of a skin that is selected, worn or missing */
  selectNode!: Node;
  hookNode!: Node;
  lockNode!: Node;
  item!: RewardItem;

  protected onLoad(): void {
    this.select(false);
    this.use(false);
  }
  init(index: number, skin: number, select: SelectAction): void {
    this.selectBtn.node.on('click', () => select(index, skin));
    this.item.setPetSkin(skin);
  }
  select(isOn: boolean): void {
    this.selectNode.active = isOn;
  }
  use(isOn: boolean): void {
    this.hookNode.active = isOn;
  }
  unlock(isOwned: boolean): void {
    this.lockNode.active = !isOwned;
  }
}
