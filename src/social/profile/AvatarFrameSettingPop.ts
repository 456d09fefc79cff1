/*
 * Shows all avatar frames as cells, tries the tapped one on the player's picture and lets him wear
 * it if he owns it. A tap leads through select, which keeps the id, to refresh, which derives the
 * marks, labels and button from that id and the data manager. Wearing changes the user info only
 * after the server has accepted, and closing the popup clears the marks of new frames here and on
 * the server.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, PRODUCT_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import { AvatarFrameSettingItem } from './AvatarFrameSettingItem.ts';
import type { PlayerInfo } from './PlayerInfo.ts';

/** All frames, tried on the player's own picture. */
export class AvatarFrameSettingPop extends BasePop {
  static override readonly type = 'pop.AvatarFrameSettingPop';
  playerInfo!: PlayerInfo;
  /** holds the cells */
  content!: Node;
  tipsLb!: Label;
  btnUse!: ButtonFixed;
  inUsingLb!: Label;
  notGetLb!: Label;
  itemPrefab!: Prefab;
  private selected = 0;
  private cells: readonly AvatarFrameSettingItem[] = [];

  protected override onLoad(): void {
    super.onLoad();
    this.btnUse.node.on('click', this.wear, this);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const { avatarFrameTable, loadPlayerAvatarFrameInfo, userInfo } = services.dataManager;
    this.playerInfo.fetchInfo(true);
    // A further onInit would otherwise add a second set of cells after the first.
    this.content.removeAllChildren();
    this.cells = avatarFrameTable.map((row) => {
      const cell = this.content.add(this.itemPrefab.build()).getComponent(AvatarFrameSettingItem)!;
      cell.init(row, ({ config }) => this.select(config.ID));
      return cell;
    });
    // Starts on the worn frame. This needs the cells to be assigned already, since refresh walks
    // through them.
    this.select(userInfo?.CurAvatarFrame ?? 0);
    loadPlayerAvatarFrameInfo();
  }

  private select(id: number): void {
    this.selected = id;
    this.refresh();
    this.playerInfo.avatarFrame.avatarFrameID = id;
  }
  /**
   * Can be called at any time after a change, as it keeps nothing of its own and sets every mark
   * anew.
   */
  private refresh(): void {
    const { newAvatarFrames, ownedAvatarFrames, userInfo } = services.dataManager;
    const { selected } = this;
    for (const { config, done, newIcon, selected: mark } of this.cells) {
      mark.active = config.ID === selected;
      done.active = config.ID === userInfo?.CurAvatarFrame;
      newIcon.active = newAvatarFrames.has(config.ID);
      // Only the selected cell writes the tip, so an id without a cell leaves the former text.
      if (mark.active) this.tipsLb.text = textOrKey(config.Desc);
    }
    const isWorn = selected === userInfo?.CurAvatarFrame;
    const isOwned = ownedAvatarFrames.has(selected);
    this.inUsingLb.node.active = isWorn;
    this.notGetLb.node.active = !isOwned;
    // Whoever wears 1 and also owns 3 sees the label for use on 1, this button on 3 and the label
    // for a missing frame on 5.
    this.btnUse.node.active = isOwned && !isWorn;
  }

  private async wear(): Promise<void> {
    const { dataManager, eventMgr } = services;
    // Kept before the wait, because a tap on another cell can change the selection while the
    // request is under way.
    const AvatarFrameID = this.selected;
    playSound(AudioName.BUTTON_CLICK);
    AutoGenReportManger.genUserTrackReportVariable({
      page_id: PAGE_TYPE.PAGE_TYPE_122,
      user_info_type: USER_ACTION_TYPE.USER_ACTION_TYPE_17,
      product_id: PRODUCT_TYPE.PRODUCT_TYPE_10,
      conf_info: JSON.stringify({ id: `${AvatarFrameID}` }),
    });
    const reply = await sendForTap(CMD.CMD_SET_AVATAR_FRAME_REQ, { AvatarFrameID });
    // No reply or a refusal leaves the worn frame as it was.
    if (!reply || isRefused(reply)) return;
    // Has to be set before the event, whose listeners read the worn frame from the user info.
    dataManager.userInfo!.CurAvatarFrame = AvatarFrameID;
    eventMgr.emit(EVT.USER_AVATAR_FRAME_INFO_CHANGED);
    // The popup may have been closed during the wait. Other views still get the event, but the
    // nodes here must not be touched then.
    if (this.isValid) this.refresh();
  }

  override onBeforeClose(): void {
    const { dataManager, eventMgr, networkManager } = services;
    // Copied before the clear below, or the server would get an empty list.
    const seen = [...dataManager.newAvatarFrames.keys()];
    if (!seen.length) return;
    dataManager.newAvatarFrames.clear();
    networkManager.send(CMD.CMD_SET_AVATAR_FRAME_REQ, { RemoveNewAvatarFrameSign: seen });
    eventMgr.emit(EVT.USER_AVATAR_FRAME_INFO_CHANGED);
  }
}
