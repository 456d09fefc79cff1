import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import type { DressSuitConfig } from '../../net/schema/gen/config.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { RoleDressSuitItem } from './RoleDressSuitItem.ts';

/** seconds between two suits that appear */
const STEP = 0.06;

/** All suits there are, beside the character. */
export class RoleDressSuitPanel extends BaseComponent {
  static override readonly type = 'RoleDressSuitPanel';
  ani!: Animation;
  scroll!: ScrollView;
  skins!: Node;
  btnBack!: ButtonFixed;
  /** the first is copied when there are more suits */
  items!: RoleDressSuitItem[];
  private shown: readonly RoleDressSuitItem[] = [];
  private whenHidden: (() => void) | null = null;
  isOpen = false;
  /** counts the openings, so that the suits of one that is over stay away */
  private openings = 0;

  protected onLoad(): void {
    this.btnBack.node.on('click', this.hide, this);
  }
  setOnHideCallback(callback: () => void): void {
    this.whenHidden = callback;
  }

  /** Fills it anew; it stays as open or closed as it is. */
  init(): void {
    const { curDressSuitID, dressSuitConfigs, ownedDressSuitIDs } = services.moduleManager.roleDressModule;
    for (const { node } of this.items) node.active = false;
    this.shown = dressSuitConfigs.map((suit, i) => {
      this.items[i] ??= this.skins.add(this.items[0]!.node.clone()).getComponent(RoleDressSuitItem)!;
      const item = this.items[i];
      item.node.active = true;
      item.setData(i, suit, ownedDressSuitIDs.includes(suit.ID), this.tapped);
      item.isSelected = suit.ID === curDressSuitID;
      return item;
    });
    if (!this.isOpen) this.ani.play('anim_zb_right_02_out_idle');
  }
  private readonly tapped = (index: number, suit: DressSuitConfig): void => {
    for (const [i, item] of this.shown.entries()) item.isSelected = i === index;
    services.eventMgr.emit(EVT.ROLE_DRESS_SUIT_PREVIEW, suit.ID);
  };

  async show(): Promise<void> {
    const opening = ++this.openings;
    this.isOpen = true;
    this.ani.play('anim_zb_right_01_in');
    const { shown } = this;
    this.scroll.scrollToShare({ y: 1 });
    for (const { node } of shown) node.active = false;
    for (const item of shown) {
      await this.waitSeconds(STEP);
      if (!this.isValid || opening !== this.openings || shown !== this.shown) return;
      item.playShowAni();
    }
  }
  hide(): void {
    this.isOpen = false;
    this.ani.play('anim_zb_right_02_out');
    this.whenHidden?.();
  }
}
