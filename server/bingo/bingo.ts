import { CMD } from '../../src/net/schema/CMD.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { isOver } from '../activities/shares.ts';
import { opensAt } from '../content/opensAt.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { pay } from '../wallet/pay.ts';
import { cardStatus, draw, refreshCard } from './card.ts';
import { type BingoState, gameOf, heldTickets, levelsOf, openGame } from './game.ts';
import { claimMission, missionStatus } from './missions.ts';

export const bingo: ServerFeature<BingoState> = {
  newState: () => ({ bingo: null }),
  rules: {
    [CMD.CMD_BINGO_GET_STATUS_REQ](call) {
      const { account, now, runOf } = call;
      const run = runOf('bingo');
      if (!run) return {};
      const game = gameOf(call);
      const Config = { StartTimeTS: run.start, EndTimeTS: run.end, UnlockStar: opensAt.newbieBingo };
      if (!game || isOver(game, now)) return { Config };
      return {
        IsOpen: true,
        IsNewbie: game.isNewbie,
        Config,
        Tickets: heldTickets(account),
        LevelConfigs: levelsOf(game).map(([Num, Reward], i) => ({ Level: i + 1, Num, Reward })),
        LevelClaimed: game.levels,
        ...cardStatus(game),
        ...missionStatus(account, openGame(call)),
      };
    },

    [CMD.CMD_BINGO_BINGO_REQ]: draw,
    [CMD.CMD_BINGO_REFRESH_REQ]: refreshCard,

    [CMD.CMD_BINGO_CLAIM_LEVEL_REWARD_REQ](call, { Level }) {
      const game = openGame(call);
      const [draws, reward] = levelsOf(game)[Level - 1] ?? [];
      if (!draws || game.draws < draws) throw new Refusal(errcode.ERR_PASS_LEVEL_UNCOMPLETE);
      if (game.levels.includes(Level)) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
      game.levels.push(Level);
      return pay(call.account, [reward!]);
    },

    [CMD.CMD_BINGO_GET_TASK_REWARD_REQ]: (call, { TaskID }) => claimMission(call, TaskID),
  },
};
