import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { drawFriends, postToFriends } from '../../ui/friends/friendsView.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';
import { pieceFrame } from './JigsawChip.ts';

interface Asking {
  openId: string;
  /** 1 to 9 */
  itemId: string;
  requestId: string;
}

/** A friend has sent a link and asks for a piece. */
export class JigsawHelpPop extends BasePop {
  static override readonly type = 'pop.JigsawHelpPop';
  /** where the mini-game runtime draws the friend */
  subContextView!: Node;
  itemId!: Label;
  itemRemainNum1!: Label;
  itemRemainNum2!: Label;
  noBtn!: Button;
  yesBtn!: Button;
  piece!: Sprite;
  private asking: Asking = { openId: '', itemId: '', requestId: '' };

  protected override onLoad(): void {
    super.onLoad();
    this.yesBtn.node.on('click', this.give, this);
    this.noBtn.node.on('click', this.dismiss, this);
    this.onEvent(EVT.JIGSAW_INFO_UPDATED, this.refresh);
  }
  override onInit(data?: (PopupOpenData & Partial<Asking>) | null): void {
    super.onInit(data);
    this.logger.info('data', data);
    this.asking = { ...this.asking, ...data };
    const { openId: toOpenId, itemId } = this.asking;
    this.itemId.text = itemId;
    const feature = { module: 'jigsaw', sendTime: services.timeHolder.getTime(), sendItemId: itemId };
    drawFriends(true, feature, { type: 'updateHelp', toOpenId, itemId });
    this.refresh();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    this.subContextView.destroy();
    postToFriends({ type: 'destroy' });
  }

  private refresh(): void {
    const id = Number(this.asking.itemId);
    const isPiece = id >= 1 && id <= 9; // anybody can write a link
    const record = isPiece ? services.gameManager!.jigsawModule.jigsaws[id - 1] : null;
    const left = (record?.count ?? 0) - (record?.lockCnt ?? 0);
    this.itemRemainNum1.text = this.itemRemainNum2.text = `${left}`;
    this.yesBtn.interactable = left > 0;
    this.yesBtn.node.getComponent(Sprite)!.grayscale = left <= 0;
    if (isPiece) this.piece.frame = pieceFrame(id);
  }
  private async give(): Promise<void> {
    const { openId, itemId, requestId } = this.asking;
    const answer = services.gameManager!.jigsawModule.sendJigsaw(itemId, requestId, openId);
    const isAnswered = await tellWhenSlow(answer.then((isAnswered) => isAnswered || null));
    if (isAnswered && this.isValid) this.close();
  }
}
