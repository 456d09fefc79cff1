import type { E_Guide } from '../../board/guide/E_Guide.ts';
import type { Tables } from '../../net/schema/tables.ts';

/** One hint that may show. */
interface GuideData {
  readonly GuideID: E_Guide;
  readonly Name: string;
  readonly Description: string;
  readonly TriggerScene: number;
  readonly Interval: number;
  /** the stars up to which this holds */
  readonly LimitedStar: number;
  /** its place in the list, the lowest first */
  readonly Index: number;
}
const OFF = -1;
const NEVER = -1;

/** The hints that the player's stars allow, and how long ago each was shown. */
export class HintList {
  GuideInfo: readonly GuideData[] = [];
  /** the stars at which the list must be made anew */
  starRequire = 0;
  /** how many others were shown since */
  private readonly others = new Map<E_Guide, number>();

  build(rows: readonly Tables['ExperienceGuide'][], stars: number): void {
    const inForce = rows.flatMap(({ GuideInfo, ...row }): GuideData[] => {
      const band = GuideInfo.find(({ StarRequire }) => StarRequire > stars);
      return band ? [{ ...row, LimitedStar: band.StarRequire, Index: band.Priority }] : [];
    });
    this.GuideInfo = inForce.filter(({ Index }) => Index !== OFF).sort((a, b) => a.Index - b.Index);
    this.starRequire = rows.length ? Math.min(...inForce.map(({ LimitedStar }) => LimitedStar)) : 0;
    this.others.clear();
    for (const { GuideID } of this.GuideInfo) this.others.set(GuideID, NEVER);
  }

  isDue({ GuideID, Interval }: GuideData): boolean {
    const others = this.others.get(GuideID)!;
    return others === NEVER || others >= Interval;
  }
  count(shown: E_Guide): void {
    for (const [hint, others] of this.others)
      if (hint === shown) this.others.set(hint, 0);
      else if (others !== NEVER) this.others.set(hint, others + 1);
  }
}
