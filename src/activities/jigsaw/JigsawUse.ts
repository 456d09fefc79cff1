import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { Sprite } from '../../engine/Sprite.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';

type Wish = EVT.JIGSAW_FRAGMENT_USE | EVT.JIGSAW_FRAGMENT_SEND | EVT.JIGSAW_FRAGMENT_REQUEST;

/** What the player can do with one kind of piece. */
export class JigsawUse extends BaseComponent {
  static override readonly type = 'ui.JigsawUse';
  close!: ButtonFixed;
  use!: ButtonFixed;
  send!: ButtonFixed;
  invite!: ButtonFixed;
  private index = 0;

  protected onLoad(): void {
    this.close.node.on('click', this.node.hide, this.node);
    const wishes = [
      [this.use, EVT.JIGSAW_FRAGMENT_USE],
      [this.send, EVT.JIGSAW_FRAGMENT_SEND],
      [this.invite, EVT.JIGSAW_FRAGMENT_REQUEST],
    ] as const;
    for (const [button, wish] of wishes) {
      button.node.on('click', () => this.choose(wish), this);
      helperOf(button).setGrayCallback(({ node }, gray) => {
        for (const sprite of node.children.flatMap((child) => child.getComponent(Sprite) ?? []))
          sprite.grayscale = gray;
      });
    }
  }
  private choose(wish: Wish): void {
    this.node.hide();
    playSound(AudioName.BUTTON_CLICK);
    services.eventMgr.emit(wish, this.index);
  }

  /** @param index of the piece's record */
  init(index: number): void {
    this.index = index;
    const { jigsawModule } = services.gameManager!;
    helperOf(this.use).setInteractable(jigsawModule.canUse(index));
    helperOf(this.send).setInteractable(jigsawModule.canSend(index));
    helperOf(this.invite).setInteractable(jigsawModule.canInvite(index));
  }
}
const helperOf = ({ node }: ButtonFixed) => node.getComponent(ButtonHelperCanGray)!;
