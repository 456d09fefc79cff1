/*
 * Shows one unit's set of skins as a row: a cell for each skin, the progress in the title, and
 * either the rewards or the completed look. The first setData builds the cells, and later calls
 * only refresh them, so a row has to stay with the unit it was first given. The owner sets icons
 * before that first call, since the cells take it over while being built.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import type { UserEstateUnitInfo } from '../data/UserEstateUnitInfo.ts';
import { AssemblySuiteContentItem } from './AssemblySuiteContentItem.ts';
import { fillRewards } from './rewards.ts';
import type { SkinIcons } from './SkinIcons.ts';

/** A unit with all its skins, and what the whole set brings. */
export class AssemblySuiteContentGroupItem extends BaseComponent {
  static override readonly type = 'estate.AssemblySuiteContentGroupItem';
  lbPgComplete!: Label;
  lbPgNormal!: Label;
  completeBg!: Node;
  normalBg!: Node;
  completeNode!: Node;
  lbTips!: Label;
  rewardsNode!: Node;
  rewardItems!: readonly RewardItem[];
  /** the plus signs between them */
  addIcons!: readonly Node[];
  boxContent!: Node;
  assemblySuiteContentItemPrefab!: Prefab;
  curAni!: Animation;
  icons: SkinIcons | null = null;
  private unit!: UserEstateUnitInfo;
  private readonly cells: AssemblySuiteContentItem[] = [];

  setData(unit: UserEstateUnitInfo): void {
    this.unit = unit;
    if (this.cells.length) for (const cell of this.cells) cell.refresh();
    else this.makeCells();

    const { skins, obtainedSkinNum, isRewardClaimed } = unit;
    this.lbTips.text = i18n.t(i18nKeys.ESTATE_COLLECT_DECORATIONS_TO_GET, skins.length);
    // Both labels get the same text, such as "Name (2/3)", because the lines below show just one
    // of them.
    this.lbPgNormal.text = this.lbPgComplete.text = `${unit.unitName} (${obtainedSkinNum}/${skins.length})`;
    for (const node of [this.completeNode, this.lbPgComplete.node, this.completeBg]) node.active = isRewardClaimed;
    for (const node of [this.rewardsNode, this.lbPgNormal.node, this.normalBg, this.lbTips.node])
      node.active = !isRewardClaimed;
    const shown = fillRewards(this.rewardItems, unit.rewards, this.logger);
    // A plus stands only between two shown rewards: with 3 shown, the first two are active and the
    // third is hidden; with 0 or 1 none is.
    for (const [i, plus] of this.addIcons.entries()) plus.active = i < shown - 1;
  }
  /**
   * Reads the same unit object again, so changed counts and a claimed reward show without new data
   * being passed.
   */
  refresh(): void {
    this.setData(this.unit);
  }

  private makeCells(): void {
    for (const skin of this.unit.skins) {
      // A skin without level configs gets no cell but still counts in the title, so the total
      // there can exceed the number of cells.
      if (!skin.levelConfigs.length) continue;
      const cell = this.assemblySuiteContentItemPrefab.build().getComponent(AssemblySuiteContentItem)!;
      // The cell's onEnable needs both the shared pictures and the path that setData makes, so
      // they are set before the cell joins the box.
      cell.icons = this.icons;
      cell.setData(skin);
      this.boxContent.add(cell.node);
      this.cells.push(cell);
    }
  }
}
