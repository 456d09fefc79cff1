import { tableText } from '../../core/tables/tableText.ts';
import { ThingManualUnlockStatus } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { Tables } from '../../net/schema/tables.ts';

/** What all things of one kind have in common. */
export class ThingAttr {
  readonly id: number;
  /** a merge chain; its kinds are its levels */
  readonly category: number;
  readonly level: number;
  /** seconds of a producer's cool-down */
  cd = 0;
  readonly price: number;
  /** sealed until its timer ends */
  readonly lock: boolean;
  readonly rare: boolean;
  readonly activePrice: number;
  readonly bubblePrice: number;
  /** merging two of them may drop one more thing */
  fall = false;
  /** the top of the chain that goes on in this one */
  from: ThingAttr | null = null;
  readonly produce: boolean;
  readonly can_use: boolean;
  readonly fillChangeTo: number;
  galleryStatus = ThingManualUnlockStatus.Locked;

  constructor(private readonly row: Partial<Tables['Thing']>) {
    this.id = row.ID ?? 0;
    this.category = row.Category ?? 0;
    this.level = row.Level ?? 1;
    this.price = row.Price ?? 0;
    this.lock = row.Lock === 1;
    this.rare = row.Rare === 1;
    this.activePrice = row.ActivePrice ?? 0;
    this.bubblePrice = row.BallPrice ?? 0;
    this.produce = row.Produce === 1;
    this.can_use = row.Use === 1;
    this.fillChangeTo = row.FillChangeTo ?? 0;
  }

  get descTitle(): string | undefined {
    return tableText(this.row.NameKey, this.row.Name);
  }
  get descContent(): string | undefined {
    return tableText(this.row.DescriptionKey, this.row.Description);
  }
  /** what the collection book pays for it */
  get reward(): UniProp | null {
    const { CollectReward } = this.row;
    return CollectReward ? { Mark: 0, ParentMark: 0, ...CollectReward } : null;
  }
  get canFill(): boolean {
    return this.fillChangeTo > 0;
  }

  /** a silk bag, sealed or (with false) opened */
  isSilk(sealed = true): boolean {
    const first = sealed ? 800 : 850;
    return this.id >= first && this.id < first + 50;
  }
  /** the piggy bank */
  isPig(): boolean {
    return this.category === 101;
  }
  changeGalleryStatus(status: ThingManualUnlockStatus): void {
    this.galleryStatus = status;
  }
}
