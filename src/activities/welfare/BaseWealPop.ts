import { services } from '../../core/services.ts';
import { WEAL_TYPE } from '../../estate/hud/WEAL_TYPE.ts';
import { WealPosType } from '../../net/schema/configEnums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { BaseWealElement } from './BaseWealElement.ts';
import { WealPopAv } from './WealPopAv.ts';

/** of all columns, of a row, and between two tiles */
const [WIDTH, PITCH, GAP] = [666, 222, 16];

/** Collects the entries of small features, as the server's tables place them. */
export class BaseWealPop extends BasePop {
  static override readonly type: string = 'pop.BaseWealPop';
  elements: readonly BaseWealElement[] = [];
  wealType = WEAL_TYPE.CENTER;

  protected override onLoad(): void {
    super.onLoad();
    const order = ({ popID }: BaseWealElement) => services.moduleManager.wealModule.getSeq(this.wealType, popID);
    const sorted = [...this.elements].sort((a, b) => order(a) - order(b));
    for (const [i, tile] of sorted.entries()) {
      tile.node.parent!.add(tile.node, i);
      tile.setCallback(() => this.close());
    }
  }
  protected onEnable(): void {
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_123, USER_ACTION_TYPE.USER_ACTION_TYPE_4);
  }

  /** Three rows without gaps for those that are hidden; where two columns are enough, the tiles are wider. */
  place(): void {
    const shown = this.elements.map(({ node }) => node).filter(({ active }) => active);
    shown.sort((a, b) => a.siblingIndex - b.siblingIndex);
    const columns = shown.length > 6 ? 3 : 2;
    const rows = Math.ceil(shown.length / columns);
    const pitch = WIDTH / columns;
    for (const [i, node] of shown.entries()) {
      node.width = pitch - GAP;
      node.x = ((i % columns) - (columns - 1) / 2) * pitch;
      node.y = ((rows - 1) / 2 - Math.floor(i / columns)) * PITCH;
    }
  }

  override onBeforeOpen(): void {
    const { wealModule } = services.moduleManager;
    for (const { node, popID } of this.elements) {
      const isHere = wealModule.getPos(this.wealType, popID) === WealPosType.InnerPop;
      node.active = isHere && !!popID && !!WealPopAv[popID]?.();
    }
    this.place();
  }
}
