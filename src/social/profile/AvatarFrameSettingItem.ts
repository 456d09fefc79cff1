import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Row } from '../../net/schema/tables.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { PlayerAvatarFrame } from '../../ui/pictures/PlayerAvatarFrame.ts';

/** One of all frames; those that the player doesn't own are grey. */
export class AvatarFrameSettingItem extends BaseComponent {
  static override readonly type = 'AvatarFrameSettingItem';
  selected!: Node;
  avatarFrame!: PlayerAvatarFrame;
  newIcon!: Node;
  /** the mark of the one that is worn */
  done!: Node;
  btn!: ButtonFixed;
  config!: Row<'AvatarFrame'>;

  init(config: Row<'AvatarFrame'>, callback: (item: AvatarFrameSettingItem) => void): void {
    this.config = config;
    this.avatarFrame.avatarFrameID = config.ID;
    this.avatarFrame.setGray(!services.dataManager.ownedAvatarFrames.has(config.ID));
    this.btn.node.on('click', () => callback(this));
  }
}
