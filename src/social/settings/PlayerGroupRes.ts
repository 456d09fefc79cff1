import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { REMOTE } from '../../core/tables/RemoteManager.ts';
import { Sprite } from '../../engine/Sprite.ts';

/** Shows the code with which one joins the players' group. */
export class PlayerGroupRes extends BaseComponent {
  static override readonly type = 'ui.PlayerGroupRes';

  protected onLoad(): void {
    const sprite = this.node.getComponent(Sprite)!;
    const url = services.remoteManager.getUrl(REMOTE.WX_GROUP_QR_CODE);
    if (!url) return;
    services.resManager.loadRemote(url, (_, picture) => {
      if (sprite.isValid) sprite.frame = picture;
    });
  }
}
