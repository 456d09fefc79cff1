import type { Node } from '../../engine/Node.ts';
import { SpriteShadow } from '../../ui/pictures/SpriteShadow.ts';

/** How a part of a unit looks in one skin and level. */
export class EstateUnitElement {
  skinId = 1;
  level = 0;
  elementNode: Node | null = null;
  private found: readonly SpriteShadow[] | null = null;

  constructor(fields: Partial<Pick<EstateUnitElement, 'skinId' | 'level' | 'elementNode'>> = {}) {
    Object.assign(this, fields);
  }
  get spriteShadows(): readonly SpriteShadow[] {
    this.found ??= this.elementNode?.findComponents(SpriteShadow) ?? [];
    return this.found;
  }
}
