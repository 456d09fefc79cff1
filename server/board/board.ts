import { BOARD_ID } from '../../src/net/schema/enums.ts';
import { joined } from '../../src/net/schema/joined.ts';
import { BAG_CELLS } from '../content/board/Bagexpand.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import type { BoardState } from './BoardState.ts';
import { boardOf } from './boards.ts';
import { emptyCell } from './cells.ts';
import { firstBoard, firstProducts } from './firstBoard.ts';
import { manualRules } from './manual.ts';
import { fillAllQueues } from './products.ts';
import { stepRules } from './steps.ts';
import { thingRules } from './things.ts';

export const board: ServerFeature<BoardState> = {
  rules: joined(stepRules, thingRules, manualRules),

  newState: () => ({
    boards: { [BOARD_ID.MAIN]: firstBoard() },
    bag: Array.from({ length: BAG_CELLS }, emptyCell),
    bagExtensionsBought: 0,
    scripted: firstProducts(),
    manual: {},
    sold: null,
    freeRestores: 3,
    producersMerged: {},
    merged: 0,
    nonce: 0,
    stepsPaused: false,
  }),

  userInfo({ account, random }) {
    account.nonce = 0; // a client counts its steps anew in each run
    account.stepsPaused = false;
    const main = boardOf(account, BOARD_ID.MAIN);
    fillAllQueues([...main.cells, ...account.bag], random);
    return {
      grid: main.cells,
      Bag: account.bag,
      CtrlProdList: Object.fromEntries(
        Object.entries(account.scripted).map(([category, ProdList]) => [category, { ProdList }]),
      ),
      BuyExtendBagNum: account.bagExtensionsBought,
      InfPowerUnix: main.infinitePowerUntil,
    };
  },
};
