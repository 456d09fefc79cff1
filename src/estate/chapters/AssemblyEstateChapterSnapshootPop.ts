/*
 * Shows one picture in a popup, by handing the path from the opening data to the `PathSprite`
 * beside the sprite.
 */
import type { Sprite } from '../../engine/Sprite.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';

/** The picture of a chapter, large. */
export class AssemblyEstateChapterSnapshootPop extends BasePop {
  static override readonly type = 'estate.AssemblyEstateChapterSnapshootPop';
  snapshoot!: Sprite;

  /** @param data its `param` is the picture's path */
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    // Missing data, a missing `param` and an empty path all end in the error below, and the
    // picture stays as it was.
    const path = (data?.param as string | undefined) ?? '';
    if (path) this.snapshoot.node.getComponent(PathSprite)!.path = path;
    else this.logger.error('load snapshoot asset fail. snapshootPath:', path);
  }
}
