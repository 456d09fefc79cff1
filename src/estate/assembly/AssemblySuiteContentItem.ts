/*
 * Shows one skin of a set and leads to its unit when tapped. Its picture isn't loaded here: the
 * cell reports to the shared SkinIcons when it is enabled, disabled and destroyed, and shows
 * whatever is assigned to its icon. The owner sets icons and calls setData before the cell is
 * enabled, or there is no path to ask for.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { PictureAsset } from '../../engine/assets/assets.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import type { UserEstateUnitSkinInfo } from '../data/UserEstateUnitSkinInfo.ts';
import { ESTATE_VIEW_STATUS } from '../ESTATE_VIEW_STATUS.ts';
import { unitPicture } from '../pictures.ts';
import type { SkinIcons } from './SkinIcons.ts';

/** One skin of a set, with the way to its unit. */
export class AssemblySuiteContentItem extends BaseComponent {
  static override readonly type = 'estate.AssemblySuiteContentItem';
  lbTitle!: Label;
  slsItem!: SizeLimitedScaler;
  maskNode!: Node;
  completeNode!: Node;
  lockNode!: Node;
  btn!: Button;
  /** the pictures that all cells share */
  icons: SkinIcons | null = null;
  /**
   * An empty path means there is no picture to ask for; it is emptied again when the cell is
   * destroyed.
   */
  iconPath = '';
  private skin: UserEstateUnitSkinInfo | null = null;
  private _icon: PictureAsset | null = null;

  protected onLoad(): void {
    this.btn.node.on('click', this.go, this);
  }
  protected onEnable(): void {
    // A cell that still holds its picture doesn't ask again.
    if (this.iconPath && !this.icon) this.icons?.show(this);
  }
  protected onDisable(): void {
    this.icons?.hide(this);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    this.icons?.forget(this);
    this.iconPath = '';
  }

  /**
   * Asks the parent and not the node itself, so a cell that is switched off still counts as shown
   * while its box is visible. Without a parent it is false.
   */
  get isShown(): boolean {
    return this.isValid && !!this.node.parent?.activeInTree;
  }
  get icon(): PictureAsset | null {
    return this._icon;
  }
  /**
   * Assigning null takes the frame away and hides the picture node, so the cell keeps no hold on a
   * picture it was told to drop.
   */
  set icon(icon: PictureAsset | null) {
    this._icon = icon;
    this.slsItem.spriteFrame = icon?.frame ?? null;
    this.slsItem.node.active = !!icon;
  }

  setData(skin: UserEstateUnitSkinInfo): void {
    this.skin = skin;
    // Hidden until an icon is assigned, so that no empty or earlier picture shows in the meantime.
    this.slsItem.node.active = false;
    const { stage, unitId } = skin.unit;
    this.iconPath = unitPicture(stage.stageId, unitId, skin.skinId);
    this.lbTitle.text = skin.skinName ?? '';
    this.refresh();
  }
  refresh(): void {
    // Level 0 means not obtained, and so does a cell that has no skin yet; both show the lock and
    // the mask.
    const isObtained = !!this.skin && this.skin.curLevel > 0;
    this.lockNode.active = this.maskNode.active = !isObtained;
    this.completeNode.active = isObtained;
  }

  private go(): void {
    const { estateManager, eventMgr, popupManager } = services;
    // Set before the event, so that its handlers find DECORATE. With this status the panel next
    // opens on the suite tab, as only TASK selects the other.
    estateManager.viewStatus = ESTATE_VIEW_STATUS.DECORATE;
    eventMgr.emit(EVT.ESTATE_GOTO_UNIT, this.skin!.unit.unitId);
    popupManager?.closeById(PopupId.ESTATE_ASSEMBLY);
  }
}
