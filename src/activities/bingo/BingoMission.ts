import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { ScrollViewExAutoHide } from '../../ui/scroll/ScrollViewExAutoHide.ts';
import { BingoMissionElementBase } from './BingoMissionElementBase.ts';
import { BingoTabNode } from './BingoTabNode.ts';
import { type BingoMissionElementBaseData, BingoMissionElementThingData } from './missions.ts';

/** The missions of the bingo, one below the other. */
export class BingoMission extends BingoTabNode {
  static override readonly type = 'ui.BingoMission';
  thingPf!: Prefab;
  otherPf!: Prefab;
  container!: Node;
  scroll!: ScrollViewExAutoHide;
  private readonly rows: BingoMissionElementBase[] = [];

  protected onLoad(): void {
    for (const event of [EVT.AFTER_BINGO_UPDATED, EVT.BINGO_SUMMARY_CHANGED, EVT.BINGO_STATUS_CHANGED])
      this.onEvent(event, this.showAll);
    this.showAll();
  }
  protected onEnable(): void {
    this.scroll.scrollToShare({ y: 1 });
    this.scroll.onScroll();
  }

  /** Each mission keeps its row; new ones come below. */
  private showAll(): void {
    const { missions } = services.moduleManager.bingoModule;
    for (const mission of missions) {
      const row = this.rows.find(({ data }) => data.id === mission.id) ?? this.addRow(mission);
      row.data = mission;
      row.refresh();
    }
  }
  private addRow(data: BingoMissionElementBaseData): BingoMissionElementBase {
    const prefab = data instanceof BingoMissionElementThingData ? this.thingPf : this.otherPf;
    const row = prefab.build().getComponent(BingoMissionElementBase)!;
    Object.assign(row, { data, pop: this.pop, switchTab: this.swtichTab });
    this.rows.push(row);
    this.container.add(row.node);
    return row;
  }
}
