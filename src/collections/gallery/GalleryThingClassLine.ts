import { BaseComponent } from '../../core/BaseComponent.ts';
import { GALLERY_THING_CLASS_STATUS, type GalleryThingClass } from './GalleryThingClass.ts';

const { VALID, TODO, INVALID } = GALLERY_THING_CLASS_STATUS;

/** Three groups side by side. */
export class GalleryThingClassLine extends BaseComponent {
  static override readonly type = 'ui.GalleryThingClassLine';
  thingClasses!: readonly GalleryThingClass[];

  /** Shows the first places, as many as asked for, and after them one for what is to come. */
  setCount(count: number, useTodo: boolean): void {
    const next = useTodo ? TODO : INVALID;
    for (const [k, tile] of this.thingClasses.entries())
      tile.setStatus(k < count ? VALID : k === count ? next : INVALID);
    this.node.active = count > 0 || useTodo; // an empty line would leave a hole
  }
}
