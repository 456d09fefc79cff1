import type { Feature } from '../../core/async/Feature.ts';
import type { PopupId } from '../../core/PopupId.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { ModalColor } from './PopupOpenOptions.ts';

/** How one popup behaves; PopupManager keeps its loaded prefab and its closed root here as well. */
export class PopupConfig {
  static readonly type = 'game.PopupConfig';
  /** whoever changes it also clears `prefabFeature`, and the next opening loads the new one */
  prefabUUID: string;
  allowMultiply = false;
  isModal = true;
  modalColor: ModalColor = [0, 0, 0, 204];
  isCloseOnModalTouch = true;
  useDefaultInAnimation = true;
  useDefaultOutAnimation = true;
  destroyOnClose = false;
  /** whether its prefab is given back then as well */
  releaseOnClose = false;
  /** whether the main views are hidden under it */
  isFullScreen = false;
  prefabFeature: Feature<Prefab> | null = null;
  cachedInstance: Node | null = null;
  /** how often its prefab didn't come */
  failures = 0;

  constructor(
    readonly id: PopupId,
    settings: Partial<PopupConfig> = {},
  ) {
    this.prefabUUID = id;
    Object.assign(this, settings);
  }
}
