/*
 * Leads from a finished chapter to the map behind a curtain of clouds. `onInit` fills in the
 * photograph and the caption; confirming then either closes the popup, after the final task, or
 * starts the clouds. From there the end of each cloud animation triggers the next step: hide the
 * popup's contents, open the map, part the clouds, close, and announce the new chapter. The order
 * matters, as the screen changes only while the clouds cover it.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { within } from '../../engine/within.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { LocalizedLabel } from '../../ui/LocalizedLabel.ts';
import type { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { UserEstateRegionInfo } from '../data/UserEstateRegionInfo.ts';
import { chapterPicture } from '../pictures.ts';

/** seconds until the camera clicks */
const PHOTO = 0.5;
/** how long the clouds wait for the map */
const LONGEST = 20;

interface Opening extends PopupOpenData {
  /** nothing is left to build after it */
  isFinal?: boolean;
  /**
   * Without it the name and the photograph stay as they are.
   */
  region?: UserEstateRegionInfo;
}

/** A chapter is complete: a photograph of it, and the way through the clouds to the map, where the next one opens. */
export class ChapterCompletePop extends BasePop {
  static override readonly type = 'pop.ChapterCompletePop';
  anim!: Animation;
  cloudSpine!: Skeleton;
  /** all but the clouds */
  container!: Node;
  btnConfirm!: ButtonFixed;
  btnShare!: ButtonFixed;
  /** the photograph, with the chapter's name */
  photo!: PathSprite;
  lbChapter!: Label;
  /**
   * The names have to match animations of the cloud skeleton, since `cloudsMoved` compares them
   * with what has just ended.
   */
  readonly cloudIn = '2yunceng_in1';
  readonly cloudIdle = '2yunceng_on2';
  readonly cloudOut = '2yunceng_out3';
  /**
   * Set once and not reset, so one popup opens the map a single time.
   */
  private inOpenMap = false;
  private isFinalTask = false;

  protected override onLoad(): void {
    super.onLoad();
    this.container.active = true;
    this.cloudSpine.node.active = false;
    this.btnConfirm.node.on('click', this.confirm, this);
    this.btnShare.node.on('click', this.share, this);
    // The share button shows only on platforms that support invitations.
    this.btnShare.node.active = PlatformConfig.INVITE;
    this.cloudSpine.completeListener = (name) => this.cloudsMoved(name);
    this.scheduleOnce(() => playSound(AudioName.TAKE_PHOTO), PHOTO);
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_2000, USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  }
  override onInit(data?: Opening | null): void {
    super.onInit(data);
    const { isFinal = false, region } = data ?? {};
    this.isFinalTask = isFinal;
    this.btnConfirm.node.getComponent(ButtonHelperCanGray)!.setInteractable(true);
    this.btnConfirm.node.findComponent(LocalizedLabel)!.key =
      i18nKeys[isFinal ? 'CHAPTER_COMPLETE_HOORAY' : 'CHAPTER_COMPLETE_GO_ON'];
    if (!region) return;
    this.lbChapter.text = region.regionName ?? '';
    this.photo.path = chapterPicture(region);
  }

  private confirm(): void {
    playSound(AudioName.BUTTON_CLICK);
    // A second tap would start the clouds over; `onInit` enables the button again.
    this.btnConfirm.node.getComponent(ButtonHelperCanGray)!.setInteractable(false);
    if (this.isFinalTask) {
      this.close();
      return;
    }
    this.cloudSpine.node.active = true;
    this.cloudSpine.setAnimation(0, this.cloudIn, false);
    // Queued behind the entrance and looping, so the clouds stay closed for however long the map
    // takes.
    this.cloudSpine.addAnimation(0, this.cloudIdle, true);
  }
  /**
   * The looping animation can report its end more than once while the map opens, hence the check
   * of `inOpenMap`.
   */
  private cloudsMoved(name: string): void {
    if (name === this.cloudIn) this.container.active = false;
    else if (name === this.cloudIdle && !this.inOpenMap) this.openMap();
    else if (name === this.cloudOut) this.uncover();
  }
  /**
   * The map plays the opening of the chapter only after the popup has closed, so nothing lies over
   * it.
   */
  private async uncover(): Promise<void> {
    await this.close();
    await this.waitFrames(2); // the build that led here ends first, and lets touches through again
    services.eventMgr.emit(EVT.MAP_PLAY_OPEN_NEW_CHAPTER);
  }
  private async openMap(): Promise<void> {
    const { eventMgr } = services;
    this.inOpenMap = true;
    // The listener receives `resolve` and calls it when the map is there; `LONGEST` bounds the
    // wait for that call.
    const shown = new Promise<void>((resolve) => eventMgr.emit(EVT.TRANSITION_OPEN_MAP_NO_ANIMTION, resolve));
    await within(LONGEST, shown);
    await this.waitFrames(3);
    // The popup may have been destroyed during the waits, and then its clouds must not be touched.
    if (!this.isValid) return;
    // Tells the map to prepare for the new chapter while the clouds still hide it.
    eventMgr.emit(EVT.MAP_SET_OPEN_NEW_CHAPTER_STATUS);
    this.cloudSpine.setAnimation(0, this.cloudOut, false);
  }

  private share(): void {
    playSound(AudioName.BUTTON_CLICK);
    services.socialManager.shareAppMessage('chapter_done');
    AutoGenReportManger.genUserTrackReport(
      PAGE_TYPE.PAGE_TYPE_2000,
      USER_ACTION_TYPE.USER_ACTION_TYPE_15,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
    );
  }
}
