/*
 * Drives the map view. Each time it is enabled, the content is refreshed, the view scrolls to the
 * current chapter, and a scheduled call asks for leave to show the friends. Two events open a new
 * chapter: the first puts the map back to its old state and shows the marker, the second plays the
 * way to the new chapter. Sizes, marker positions and the scroll offset are posted to the host,
 * where there is one.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import { screen } from '../../engine/screen.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import type { EstateMapContent } from './EstateMapContent.ts';

/** The map: all chapters of all stages as one journey. */
export class EstateMapViewCtrl extends BaseComponent {
  static override readonly type = 'game.EstateMapViewCtrl';
  scrollView!: ScrollView;
  content!: EstateMapContent;
  btnBack!: Button;
  boxStar!: Node;
  lbStar!: Label;
  /** here the mini-game runtime draws the player's friends, over the map */
  scvMapFriends!: Node;

  protected onLoad(): void {
    this.btnBack.node.on('click', this.goBack, this);
    for (const moved of ['scroll-began', 'scrolling']) this.scrollView.node.on(moved, this.postScroll, this);
    this.lbStar.text = String(services.dataManager.property.star);
    this.onEvent(EVT.MAP_SET_OPEN_NEW_CHAPTER_STATUS, this.setOpenNewChapterStatus);
    this.onEvent(EVT.MAP_PLAY_OPEN_NEW_CHAPTER, this.playOpenNewChapter);
  }
  protected onEnable(): void {
    this.content.refreshView();
    // refreshView must come first, since it places the content and the offset is derived from that
    // place: with the content at 2000 in a parent 1600 high, y is 2000 - 800 = 1200.
    const { y } = this.content.getFocusOffset(); // across, the land stays in the middle
    this.scrollView.scrollToOffset({ y });
    this.content.indicator.node.active = false;
    this.scheduleOnce(this.showFriends);
  }
  protected onDisable(): void {
    this.unschedule(this.showFriends);
    // Sent at each disabling, not just at the end of the component's life; the next enabling
    // starts again with 'init' once permission is granted.
    this.post('destroy');
  }
  protected override onDestroy(): void {
    super.onDestroy();
    this.logger.info('map destroy');
  }

  private goBack(): void {
    playSound(AudioName.BUTTON_CLICK);
    services.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Estate);
  }

  // ---- a new chapter

  private setOpenNewChapterStatus(): void {
    // Hidden by scale, because the active flag belongs to the permission callback, which may
    // answer at any moment.
    this.scvMapFriends.scale = 0;
    this.content.indicator.node.active = true;
    this.content.setOpenNewChapterStatus();
  }
  private async playOpenNewChapter(): Promise<void> {
    const { gm } = services;
    gm.blockInput(true);
    try {
      await this.content.playOpenNewChapter();
    } finally {
      // In finally, so that a failing animation can't leave the input blocked or the friends
      // hidden.
      gm.blockInput(false);
      this.scvMapFriends.scale = 1;
      this.content.indicator.node.active = false;
    }
  }

  // ---- friends

  private readonly showFriends = () => {
    this.scvMapFriends.setSize(screen.width, screen.height);
    services.socialManager.checkAuthSetting('scope.WxFriendInteraction', true, true, (isGranted) => {
      // The answer may come after the player has left the map, and then nothing may be shown or
      // posted.
      if (!this.isValid || !this.node.activeInTree) return;
      this.scvMapFriends.active = isGranted;
      if (isGranted) this.describeMap();
    });
  };
  private describeMap(): void {
    const { width, height } = this.content.node;
    const mapSize = JSON.stringify({ width, height });
    const viewportSize = JSON.stringify({ width: screen.width, height: screen.height });
    const positionMap = JSON.stringify(this.content.chapterPositionMap);
    if (platform.host) {
      this.post('init', { module: 'map', myOpenId: platform.storage.get('openid') });
      this.post('setMapPositionConfig', { mapSize, viewportSize, positionMap });
    } else this.logger.info('mapSize: ', mapSize, 'viewportSize:', viewportSize, 'positionMap:', positionMap);
    // Gives the friends' layer its first offset without waiting for the player to scroll.
    this.postScroll();
  }
  private postScroll(): void {
    this.post('updateScrollPosition', { position: this.scrollView.offset.y });
  }
  private post(type: string, fields: Record<string, unknown> = {}): void {
    platform.host?.postToFriends?.({ type, ...fields });
  }
}
