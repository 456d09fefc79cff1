import { services } from '../../core/services.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { tipOf } from './getWays.ts';

/** A first look at a suit that can be won. */
export class DressSuitPreviewPop extends BasePop {
  static override readonly type = 'DressSuitPreviewPop';
  preview!: Node;
  suitName!: Label;
  getWay!: Label;
  private onCloseCB: (() => void) | null = null;

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    if (!data) return;
    const { suitID, onCloseCB } = data as { suitID: number; onCloseCB?: () => void };
    this.onCloseCB = onCloseCB ?? null;
    const config = services.moduleManager.roleDressModule.getDressSuitConfigByID(suitID);
    this.suitName.node.parent!.active = !!config;
    this.suitName.text = textOrKey(config?.Name ?? '');
    this.getWay.text = tipOf(suitID);
    this.show(suitID);
  }
  private show(suitID: number): void {
    for (const child of [...this.preview.children]) child.destroy();
    const path = `popup/role_dress/role_skin_${suitID}`;
    if (!assets.has(path)) return;
    this.loadResource<Prefab>(path, (error, prefab) => {
      if (prefab) this.preview.add(prefab.build());
      else this.logger.error('assetManager load fail. err:', error);
    });
  }

  override onClosed(): void {
    const { onCloseCB } = this;
    this.onCloseCB = null;
    onCloseCB?.();
  }
}
