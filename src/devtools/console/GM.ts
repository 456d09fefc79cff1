/*
 * Lets a developer type values into fields and apply them to the main board or the wallet with
 * three buttons. Board changes go through the sync manager's step body, which is then sent, while
 * currency changes go through the property data. Input is read only when a button is pressed, and
 * unusable input leaves everything as it was. Log events add lines to a label in the same panel.
 */
import { THING_POS_TYPE } from '../../board/THING_POS_TYPE.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { DevSwitches } from '../../core/DevSwitches.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { EditBox } from '../../engine/ui/EditBox.ts';
import { THING_STATUS } from '../../net/schema/configEnums.ts';
import { BOARD_ID, PropertyType } from '../../net/schema/enums.ts';

const MAIN = BOARD_ID.MAIN;
const { THING_STATUS_NORMAL } = THING_STATUS;

/** The developer console: changes the main board and the wallet as the player's own moves do, so that the server follows. */
export class GM extends BaseComponent {
  static override readonly type = 'GM';
  GMBtn!: Button;
  BG!: Node;
  innerLog!: Label;
  /** the kind of the thing to create, its cell and its status */
  id!: EditBox;
  createIdx!: EditBox;
  createStat!: EditBox;
  create!: Button;
  /** the cell to clear, -1 for all */
  delIdx!: EditBox;
  delete!: Button;
  /** a currency, and how much more of it there shall be */
  type!: EditBox;
  count!: EditBox;
  change!: Button;

  protected onLoad(): void {
    // The switch is read once, on load; changing it later does not show or hide the button.
    this.GMBtn.node.active = DevSwitches.SHOW_GM_CONSOLE;
    this.BG.active = false;
    this.GMBtn.node.on('click', () => {
      this.BG.active = !this.BG.active;
    });
    this.create.node.on('click', this.createThing, this);
    this.delete.node.on('click', this.deleteThings, this);
    this.change.node.on('click', this.changeProperty, this);
    this.onEvent(EVT.GM_LOG, (text) => {
      this.innerLog.text += `${text}\n`;
    });
  }
  private get board() {
    return services.dataManager.getBoardDataByID(MAIN)!;
  }

  private createThing(): void {
    const { syncManager, thingManager, dataManager } = services;
    const kind = numberIn(this.id);
    // An empty field gives -1, which asks for the first free cell; text that is no number gives
    // NaN, which finds no cell.
    const asked = numberIn(this.createIdx, -1);
    const status = numberIn(this.createStat, THING_STATUS_NORMAL);
    const grids = this.board.gridsOnBoard;
    const grid = asked === -1 ? grids.find(({ isFree }) => isFree) : grids[asked];
    // Nothing is made on a missing or occupied cell, on a full board, or for a kind without
    // attributes.
    if (!grid?.isFree || !dataManager.findThingAttr(kind)) return;
    // An unknown status falls back to normal: 7 is not in the enum, so the thing is created with
    // THING_STATUS_NORMAL.
    const stands = status in THING_STATUS ? status : THING_STATUS_NORMAL;
    const thing = thingManager.createThingFortest(MAIN, kind, grid.index, 0, 0, THING_POS_TYPE.GRID, stands);
    if (!thing) return;
    // The step is recorded only after the thing exists, because it carries the thing itself.
    syncManager.getStepBody().update(grid.index).to(thing);
    syncManager.send(MAIN);
  }

  private deleteThings(): void {
    const { board } = this;
    // An empty field means the cell of the first thing. On an empty board that is undefined, so
    // the default NaN applies and matches no cell.
    const cell = numberIn(this.delIdx, board.thingsOnBoard[0]?.gridIndex);
    // With -1 each cell is cleared in turn, and each sends a step of its own.
    for (const { index } of board.gridsOnBoard) if (cell === -1 || cell === index) this.clear(index);
  }
  private clear(cell: number): void {
    const { syncManager, thingManager } = services;
    syncManager.getStepBody().remove(cell);
    syncManager.send(MAIN);
    thingManager.destroyThing(MAIN, cell);
  }

  private changeProperty(): void {
    const [type, amount] = [numberIn(this.type), numberIn(this.count)];
    // NaN and 0 both count as no amount, while a negative amount passes and lowers the currency.
    if (type in PropertyType && amount) services.dataManager.property.increaseProperty(type, amount);
  }
}

/** What is no number does nothing. */
const numberIn = ({ text }: EditBox, whenEmpty = Number.NaN): number =>
  text.trim() === '' ? whenEmpty : Number.parseInt(text, 10);
