import { LocalDevice } from '../../core/device/LocalDevice.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { drawFriends, postToFriends } from '../../ui/friends/friendsView.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';

interface OpenData {
  type?: 'send' | 'history';
  /** the piece to give, 1 to 9, and how many of it may go */
  id?: string;
  num?: number;
}

/** The friends to whom the player can give a piece, or what was given and received. The mini-game runtime draws them. */
export class JigsawSubContextPopup extends BasePop {
  static override readonly type = 'game.JigsawSubContextPopup';
  lbTitle!: Label;
  subContextView!: Node;
  /** what stands there without the runtime */
  nobody!: Node;

  override onInit(data?: (PopupOpenData & OpenData) | null): void {
    super.onInit(data);
    const { type, id: sendItemId, num: canSendNum } = data ?? {};
    this.nobody.active = !LocalDevice.isWx();
    const isHistory = type === 'history';
    this.lbTitle.text = i18n.t(isHistory ? i18nKeys.JIGSAW_EXCHANGE_INFO : i18nKeys.JIGSAW_SEND_JIGSAW);
    const feature = { module: 'jigsaw', sendTime: services.timeHolder.getTime(), sendItemId, canSendNum };
    drawFriends(true, feature, { type: isHistory ? 'updateHistory' : 'updateFriendList' });
  }
  override onClosed(): void {
    postToFriends({ type: 'destroy' });
  }
}
