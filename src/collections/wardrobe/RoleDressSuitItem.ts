import { BaseComponent } from '../../core/BaseComponent.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import { Outline } from '../../engine/Outline.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { DressSuitConfig } from '../../net/schema/gen/config.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { propPicture } from '../../wallet/rewards/pictures.ts';

type Tapped = (index: number, suit: DressSuitConfig) => void;

/** One suit of the panel. */
export class RoleDressSuitItem extends BaseComponent {
  static override readonly type = 'RoleDressSuitItem';
  static override readonly ownFields: readonly string[] = [...BaseComponent.ownFields, 'suitCfg', 'tapped'];
  ani!: Animation;
  /** grey as long as the suit isn't owned */
  canGreyNode!: Node;
  icon!: Sprite;
  selected!: Node;
  notGetNode!: Node;
  notGetLb!: Label;
  nameLb!: Label;
  btn!: ButtonFixed;
  suitCfg: DressSuitConfig | null = null;
  private index = 0;
  private tapped: Tapped | null = null;

  protected onLoad(): void {
    this.btn.node.on('click', () => this.suitCfg && this.tapped?.(this.index, this.suitCfg), this);
  }

  setData(index: number, suit: DressSuitConfig, isOwned: boolean, tapped: Tapped): void {
    this.index = index;
    this.suitCfg = suit;
    this.tapped = tapped;
    this.nameLb.text = textOrKey(suit.Name);
    this.notGetNode.active = !isOwned;
    this.notGetLb.text = i18n.t(i18nKeys.ROLE_DRESS_NOT_OWNED);
    this.isSelected = false;
    this.icon.frame = propPicture(UniPropType.UniPropDressSuit, suit.ID);
    for (const sprite of this.canGreyNode.findComponents(Sprite)) sprite.grayscale = !isOwned;
    this.nameLb.node.getComponent(Outline)!.enabled = isOwned;
  }
  set isSelected(isSelected: boolean) {
    this.selected.active = isSelected;
  }
  playShowAni(): void {
    this.node.active = true;
    this.ani.play('anim_dressing_skin_in');
  }
}
