/*
 * Shows one group from the param it is opened with: name, progress and a block for each category,
 * with the group's picture in the header. onInit adds the blocks and the picture, update passes
 * the lines to showSeen, and onClosed destroys what was added, so that the next opening doesn't
 * pile up on it.
 */
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { ProgressWithNum } from '../../ui/progress/ProgressWithNum.ts';
import { GalleryDetailClass } from './GalleryDetailClass.ts';
import { showSeen } from './showSeen.ts';
import type { ThingClassGroup } from './ThingClassGroup.ts';

/**
 * The param that GalleryThingClass.open passes. Both parts are optional, as onInit also accepts
 * having no data.
 */
interface Shown {
  group?: ThingClassGroup;
  /** stands in the header */
  icon?: Node;
}

/** All things of a group of the gallery. */
export class GalleryDetailPop extends BasePop {
  static override readonly type = 'pop.GalleryDetailPop';
  title!: Label;
  item!: Node;
  progress!: ProgressWithNum;
  scroll!: ScrollView;
  container!: Node;
  clsPf!: Prefab;

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const { group, icon } = (data?.param ?? {}) as Shown;
    if (group) {
      this.title.text = group.name;
      this.progress.set(group.cur, group.total);
      for (const thingClass of group.classes) {
        const block = this.clsPf.build().getComponent(GalleryDetailClass)!;
        this.container.add(block.node);
        block.setClass(thingClass);
      }
    }
    if (icon) {
      // The picture comes with the place it had in its tile, so it is put at the header's origin.
      this.item.add(Object.assign(icon, { x: 0, y: 0 }));
      // In the tile this button opens this very popup; here it is only a picture.
      icon.getComponent(ButtonFixed)!.interactable = false;
    }
    this.scroll.scrollToShare({ y: 1 });
  }
  update(): void {
    // The lines lie two levels down: blocks in this container, lines in the container of each
    // block.
    const blocks = this.container.children.map((block) => block.getComponent(GalleryDetailClass)!);
    showSeen(
      this.scroll,
      blocks.flatMap(({ container }) => container.children),
    );
  }
  override onClosed(): void {
    // Walks a copy, since destroying a child can change the list it stands in.
    for (const child of [...this.container.children, ...this.item.children]) child.destroy();
  }
}
