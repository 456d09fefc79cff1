import type { UserInfo } from '../src/net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../src/net/schema/messages.ts';
import type { Call, Rules } from './Call.ts';

/** One feature's share of the server. */
export interface ServerFeature<State extends object> {
  rules: Rules;
  /** its part of a new player's account; an account from before the feature gets it too */
  newState(): State;
  /** its part of the player's record, which a client fetches when it starts */
  userInfo?(call: Call): DeepPartial<UserInfo>;
  /** what a day brings; comes with its first request, and an open game asks at midnight what it has now */
  newDay?(call: Call): void;
}
