import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { DialogType } from '../../net/schema/configEnums.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { InviteTaskHandler } from './InviteTaskHandler.ts';

/** what a message to a single friend is for */
const FRIEND_MESSAGE = 1;

/** The rewards for friends who come by the player's invitation. */
export class InvitePop extends BasePop {
  static override readonly type = 'pop.InvitePop';
  override _dType = DialogType.DG_Invite_Gift;
  scroll!: ScrollView;
  btn_info!: ButtonFixed;
  /** holds the rows */
  container!: Node;
  invite_task_item!: Prefab;

  protected override onLoad(): void {
    super.onLoad();
    this.onEvent(EVT.INVITE_SHOW, (isOnline) => (isOnline ? this._updateView() : this.close()));
    this.btn_info.node.on('click', () => services.eventMgr.emit(EVT.COMMON_NOTICE_SHOW, this.popid), this);
    services.socialManager.checkAuthSetting('scope.WxFriendInteraction', true, true, (isAllowed) => {
      if (isAllowed) platform.host?.setMessageToFriendQuery?.({ shareMessageToFriendScene: FRIEND_MESSAGE });
    });
    this._updateView();
  }
  override onOpened(): void {
    this.scroll.scrollToShare({ y: 1 });
    services.socialManager.loadInviteActInfo();
  }

  _updateView(): void {
    const { inviteConfigs } = services.socialManager;
    const { container } = this;
    while (container.children.length < inviteConfigs.length) container.add(this.invite_task_item.build());
    for (const [i, row] of container.children.entries()) {
      row.active = i < inviteConfigs.length;
      if (row.active) row.getComponent(InviteTaskHandler)!.updateView(inviteConfigs[i]!);
    }
  }
}
