/*
 * Fills one chapter row from a region record and routes taps on its picture button and its box.
 * setData stores the region, and both tap handlers read it later, so it has to run before the
 * player can tap. A tap on the box either runs the callback set by the row's owner, when the
 * chapter is complete, or shows and hides the reward preview.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { Progress } from '../../engine/ui/Progress.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import type { UserEstateRegionInfo } from '../data/UserEstateRegionInfo.ts';
import { chapterPicture } from '../pictures.ts';
import type { AssemblyRewardPreview } from './AssemblyRewardPreview.ts';

/** A chapter in the list: how far it is, and the box for all of it. */
export class AssemblyEstateChapterInfo extends BaseComponent {
  static override readonly type = 'estate.AssemblyEstateChapterInfo';
  titleLabel!: Label;
  snapshoot!: Sprite;
  btnInfo!: ButtonFixed;
  descLabel!: Label;
  pgNode!: Node;
  pgBar!: Progress;
  pgLabel!: Label;
  btnBox!: Button;
  redDot!: Node;
  rewardPreview!: AssemblyRewardPreview;
  curAni!: Animation;
  boxAni!: Animation;
  /** what the box does once all units are there */
  claim: () => void = () => {};
  private region!: UserEstateRegionInfo;

  protected onLoad(): void {
    this.btnInfo.node.on('click', this.showPicture, this);
    this.btnBox.node.on('click', this.openBox, this);
  }

  setData(region: UserEstateRegionInfo): void {
    this.region = region;
    const { obtainedUnitNum, totalUnitNum, regionId, stage } = region;
    this.titleLabel.text = region.regionName ?? '';
    this.descLabel.text = region.regionDesc ?? '';
    this.rewardPreview.node.active = false;
    this.rewardPreview.setRewards(region.rewards);
    // Chapters after the stage's current one show no progress: with curRegionId 3, region 3 shows
    // its bar and region 4 doesn't.
    this.pgNode.active = regionId <= stage.curRegionId;
    this.redDot.active = this.isComplete;
    // A total of 0 would divide by zero, so the bar and its text then stay as they were.
    if (totalUnitNum) {
      // Rounds up, so 1 of 3 units gives 34%, and 199 of 200 already reads 100% although
      // isComplete is still false.
      const percent = Math.ceil((100 * obtainedUnitNum) / totalUnitNum);
      this.pgLabel.text = `${percent}%`;
      this.pgBar.progress = percent / 100;
    }
    this.snapshoot.node.getComponent(PathSprite)!.path = chapterPicture(region);
  }
  /**
   * Compares the raw counts and not the rounded percentage; a region with no units counts as
   * complete, as 0 >= 0.
   */
  private get isComplete(): boolean {
    return this.region.obtainedUnitNum >= this.region.totalUnitNum;
  }

  private showPicture(): void {
    playSound(AudioName.BUTTON_CLICK);
    services.popupManager?.open(PopupId.CHAPTER_SNAPSHOOT, { data: { param: chapterPicture(this.region) } });
  }
  private openBox(): void {
    playSound(AudioName.BUTTON_CLICK);
    this.boxAni.play('anim_taskbubble_002_dianji');
    if (this.isComplete) this.claim();
    else this.rewardPreview.node.active = !this.rewardPreview.node.active;
  }
}
