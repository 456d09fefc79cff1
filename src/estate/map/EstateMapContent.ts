import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Point } from '../../engine/math.ts';
import type { UITransformPlaceHolder } from '../../ui/UITransformPlaceHolder.ts';
import type { EstateMapChapterItem } from './EstateMapChapterItem.ts';
import type { EstateMapChapterSummary } from './EstateMapChapterSummary.ts';
import type { EstateMapPosIndicator } from './EstateMapPosIndicator.ts';

/** The whole land, as high as its way is long. */
export class EstateMapContent extends BaseComponent {
  static override readonly type = 'estate.EstateMapContent';
  /** named PREFIX_STAGE_CHAPTER, in the order of the journey */
  items!: readonly (EstateMapChapterItem | null)[];
  /** their names end with their stage */
  summary!: readonly (EstateMapChapterSummary | null)[];
  indicator!: EstateMapPosIndicator;
  /** by stage and chapter, where a marker stands in this node's space */
  readonly chapterPositionMap: Record<number, Point[]> = {};
  private previous: EstateMapChapterItem | null = null;
  private current: EstateMapChapterItem | null = null;

  refreshView(): void {
    this.previous = this.current = null;
    for (const stageId of Object.keys(this.chapterPositionMap)) delete this.chapterPositionMap[Number(stageId)];
    for (const item of this.items) if (item) this.refreshItem(item);
    for (const sign of this.summary) {
      const stage = services.estateManager.getStageById(Number(sign?.node.name.split('_').at(-1)));
      if (stage) sign!.setData(stage);
    }
    this.focus();
  }
  private refreshItem(item: EstateMapChapterItem): void {
    const parts = item.node.name.split('_');
    if (parts.length !== 3) return;
    const [stageId, chapterId] = parts.slice(1).map(Number) as [number, number];
    const chapter = services.estateManager.getStageById(stageId)?.getRegionById(chapterId);
    if (chapter) item.setData(chapter);
    item.indicatorMapPosition = this.placeOf(item.indicatorPos);
    this.chapterPositionMap[stageId] ??= [];
    this.chapterPositionMap[stageId][chapterId] = item.indicatorMapPosition;
    if (this.current) return;
    if (item.isCurrentChapter) this.current = item;
    else this.previous = item;
  }
  private placeOf({ placeHolderPos, parentNode }: UITransformPlaceHolder): Point {
    return this.node.toLocal(parentNode!.toWorld(placeHolderPos));
  }

  /** Puts the current chapter into the middle of the screen, as far as the land reaches. */
  private focus(): void {
    const { node, current, previous } = this;
    if (!current) return;
    const half = node.parent!.height / 2;
    const lowest = node.height - half;
    if (previous) {
      const { y } = this.placeOf({ placeHolderPos: current.node, parentNode: current.indicatorPos.parentNode });
      node.y = Math.max(half, Math.min(lowest, -y));
    } else {
      node.x = 0;
      node.y = lowest;
    }
  }
  /** how far the view is scrolled when the current chapter is in the middle */
  getFocusOffset(): Point {
    return { x: 0, y: this.node.y - this.node.parent!.height / 2 };
  }

  // ---- a new chapter

  /** the chapter that was just completed, and the one that opens */
  private get step(): { from: EstateMapChapterItem; to: EstateMapChapterItem } | null {
    const { previous, current } = this;
    return previous && current ? { from: previous, to: current } : null;
  }
  /** Shows the map as it was before the new chapter opened. */
  setOpenNewChapterStatus(): void {
    const { step } = this;
    if (!step) return;
    step.from.isCurrentChapter = true;
    step.to.isUnlocked = false;
    Object.assign(this.indicator.node, step.from.indicatorMapPosition);
  }
  async playOpenNewChapter(): Promise<void> {
    this.focus();
    const { step } = this;
    if (!step) return;
    const { from, to } = step;
    const way = from.toNextPaths.map((point) => this.placeOf(point));
    await this.indicator.travel([from.indicatorMapPosition, ...way, to.indicatorMapPosition]);
    await this.waitSeconds(0.3);
    await to.playUnlockAnim();
    from.isCurrentChapter = false;
  }
}
