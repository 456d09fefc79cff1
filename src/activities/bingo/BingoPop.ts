import { E_Guide } from '../../board/guide/E_Guide.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { GoodsType } from '../../net/schema/enums.ts';
import type { SwitcherHost } from '../../ui/buttons/SwitcherHost.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { CountDown } from '../../ui/progress/CountDown.ts';
import { closeAtEnd } from '../shared/closeAtEnd.ts';
import type { BingoTabNode } from './BingoTabNode.ts';
import type { BingoTabView } from './BingoTabView.ts';
import { dress } from './twoLooks.ts';

/** The bingo with its missions, its card and its shop. */
export class BingoPop extends BasePop {
  static override readonly type = 'pop.BingoPop';
  cd!: CountDown;
  /** how many tickets the player has; new ones fly to it */
  ticketNum!: Label;
  /** on the shop's tab */
  gift_redDot!: Node;
  /** a title for each tab */
  txtNode!: Node;
  tabView!: BingoTabView;
  host!: SwitcherHost;
  nodes: readonly BingoTabNode[] = [];

  private get module() {
    return services.moduleManager.bingoModule;
  }

  protected override onLoad(): void {
    super.onLoad();
    dress(this.host);
    this.cd.init(TIME_TYPE.SECOND);
    this.cd.set(this.module.timeLeft, () => {
      closeAtEnd(this);
      this.module.loadSummary();
    });
    this.tabView.setCallback((tab) => {
      for (const [i, title] of this.txtNode.children.entries()) title.active = i === tab;
    });
    for (const tab of this.nodes)
      Object.assign(tab, { pop: this, swtichTab: (id: number) => this.tabView.simiClick(id) });
    this.showDot();
    this.onEvent(EVT.BINGO_GIFT_PACK_UPDATE, this.showDot);
    for (const event of [EVT.BINGO_SUMMARY_CHANGED, EVT.BINGO_TICKET_CHANGED]) this.onEvent(event, this.showTickets);
  }
  override start(): void {
    const [missions, card] = this.tabView.btnTabs;
    services.guideManager?.addGuideNode(E_Guide.bingo_mission, missions!.node);
    services.guideManager?.addGuideNode(E_Guide.bingo_lottery, card!.node);
  }
  override onBeforeOpen(): void {
    this.showTickets();
    this.tabView.curTabID = 0;
    this.module.loadSummary();
  }
  override onOpened(): void {
    this.module.mainPopOpendFeature.resolve();
  }

  private showTickets(): void {
    this.ticketNum.text = `${this.module.ticketCount}`;
  }
  private showDot(): void {
    this.gift_redDot.active = this.module.giftsPack.some(
      ({ GainType, CountLeft }) => GainType === GoodsType.GoodsTypeAdvert && CountLeft !== 0,
    );
  }
}
