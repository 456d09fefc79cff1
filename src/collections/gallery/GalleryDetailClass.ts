/*
 * Lays a category's things out in lines of four. Each line is built from the prefab, and its
 * elements take the things in order.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { GALLERY_DETAIL_THING_STATUS } from './GalleryDetailElement.ts';
import { GalleryDetailLine } from './GalleryDetailLine.ts';
import type { ThingClass } from './ThingClass.ts';

/**
 * The outer loop steps by this while the inner one walks line.elems, so both must have the same
 * length, or things would be skipped or shown twice.
 */
const IN_LINE = 4;

/** A category with its things. */
export class GalleryDetailClass extends BaseComponent {
  static override readonly type = 'ui.GalleryDetailClass';
  title!: Label;
  container!: Node;
  linePf!: Prefab;

  setClass({ gThings, name }: ThingClass): void {
    this.title.text = name;
    const { VALID, TODO, INVALID } = GALLERY_DETAIL_THING_STATUS;
    // Six things make two lines: first = 0 takes indices 0 to 3, first = 4 takes 4 and 5 and
    // leaves two places INVALID. No things make no line.
    for (let first = 0; first < gThings.length; first += IN_LINE) {
      const line = this.linePf.build().getComponent(GalleryDetailLine)!;
      this.container.add(line.node);
      for (const [k, element] of line.elems.entries()) {
        const thing = gThings[first + k];
        if (thing) element.setThing(thing);
        // Comes after setThing, because it ends in a refresh that reads the thing.
        element.setStatus(thing ? (thing.isCollected ? VALID : TODO) : INVALID);
      }
    }
  }
}
