import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Point } from '../../engine/math.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import { refuse } from '../../ui/tips/refuse.ts';
import type { UITransformPlaceHolder } from '../../ui/UITransformPlaceHolder.ts';
import type { ViewStack } from '../../ui/views/ViewStack.ts';
import type { UserEstateRegionInfo } from '../data/UserEstateRegionInfo.ts';

/** How a chapter's name is written. */
export enum ChapterTitleStyle {
  /** closed */
  Hui = 'hui',
  /** open */
  Lan = 'lan',
  /** the one where the player is */
  Fen = 'fen',
}

/** A chapter on the map. */
export class EstateMapChapterItem extends BaseComponent {
  static override readonly type = 'estate.EstateMapChapterItem';
  button!: Button;
  spUnit!: Sprite;
  spLocked!: Skeleton;
  /** the opening */
  animation!: Animation;
  boxStar!: Node;
  lbStar!: Label;
  titleBgVS!: ViewStack;
  lbTitles!: readonly Label[];
  /** where the player's marker stands here */
  indicatorPos!: UITransformPlaceHolder;
  /** the way from here to the next chapter */
  toNextPaths!: readonly UITransformPlaceHolder[];
  chapter: UserEstateRegionInfo | null = null;
  /** the marker's place in the space of the whole map */
  indicatorMapPosition: Point = { x: 0, y: 0 };
  private _titleText = '';
  private _isUnlocked = false;
  private _isCurrentChapter = false;
  private _stars = 0;
  private lock!: SpineWrapper;

  protected onLoad(): void {
    this.lock = new SpineWrapper('EstateMapChapterItem', this.spLocked);
    this.button.node.on('click', this.clicked, this);
    this.animation.stop();
    this.updateView();
  }

  get titleText(): string {
    return this._titleText;
  }
  set titleText(text: string) {
    this._titleText = text;
    for (const label of this.lbTitles) label.text = text;
  }
  get isUnlocked(): boolean {
    return this._isUnlocked;
  }
  set isUnlocked(on: boolean) {
    this._isUnlocked = on;
    this.updateView();
  }
  get isCurrentChapter(): boolean {
    return this._isCurrentChapter;
  }
  set isCurrentChapter(on: boolean) {
    this._isCurrentChapter = on;
    this.updateView();
  }
  get stars(): number {
    return this._stars;
  }
  set stars(stars: number) {
    this._stars = stars;
    this.updateView();
  }

  setData(chapter: UserEstateRegionInfo): void {
    const { curStageId, curStageInfo } = services.estateManager;
    this.chapter = chapter;
    this.titleText = chapter.regionName ?? '';
    this._stars = chapter.regionGotStars;
    this._isCurrentChapter = chapter.stage.stageId === curStageId && chapter.regionId === curStageInfo?.curRegionId;
    this._isUnlocked = this._isCurrentChapter || this._stars > 0;
    this.updateView();
  }
  updateView(): void {
    const { isUnlocked } = this;
    this.spUnit.grayscale = !isUnlocked;
    this.spLocked.node.active = !isUnlocked;
    this.boxStar.active = isUnlocked;
    this.lbStar.text = String(this.stars);
    const open = this.isCurrentChapter ? ChapterTitleStyle.Fen : ChapterTitleStyle.Lan;
    this.titleBgVS.currentViewStack = isUnlocked ? open : ChapterTitleStyle.Hui;
  }

  /** The colours come back; the clip of the opening calls it. */
  setSpUnitColorful(): void {
    this.spUnit.grayscale = false;
    this.titleBgVS.currentViewStack = ChapterTitleStyle.Fen;
  }
  async playUnlockAnim(): Promise<void> {
    this.animation.play();
    await this.lock.setAnimationAsync(0, '4suo2_baokao');
    if (this.isValid) this.spLocked.node.active = false; // or a tap would bring it back
    await this.waitSeconds(0.2);
  }

  private clicked(): void {
    if (!this.spLocked.node.active) playSound(AudioName.SELECT);
    else refuse(null);
    this.spLocked.setAnimation(0, '4suo1_yao', false);
    this.spLocked.addAnimation(0, '4suo1_idle', true);
    this.dispatchCustomEvent('ChapterClicked', this);
  }
}
