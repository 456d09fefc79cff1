import { PathSprite } from '../../ui/pictures/PathSprite.ts';

/** Shows the picture of a card, a group or a box, and holds it as long. */
export class CardAssetLoader extends PathSprite {
  static override readonly type = 'CardAssetLoader';

  set assetPath(path: string | null | undefined) {
    this.path = path ?? '';
  }
}

const at = (path: string) => `textures/${path}/spriteFrame`;
export const cardPath = (group: number, card: number) => at(`card_group/${group}/${card % 10}`);
export const groupPath = (group: number) => at(`card_group/${group}/entrance`);
export const boxPath = (image: number) => at(`box_icon/kp_bx_0${image}`);
