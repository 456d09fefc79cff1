import { BaseComponent } from '../../core/BaseComponent.ts';
import { pictureAt } from '../../engine/assets/pictures.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { UniPropType } from '../../net/schema/enums.ts';

/** Draws one of the frames that surround players' pictures. */
export class PlayerAvatarFrame extends BaseComponent {
  static override readonly type = 'ex.PlayerAvatarFrame';
  avatarFrame!: Sprite;

  /** one that doesn't exist changes nothing */
  set avatarFrameID(id: number) {
    const picture = pictureAt(`textures/prop_icon/prop_${UniPropType.UniPropAvatarFrame}_${id}_1/spriteFrame`);
    if (picture) this.avatarFrame.frame = picture;
  }
  setGray(on: boolean): void {
    this.avatarFrame.grayscale = on;
  }
}
