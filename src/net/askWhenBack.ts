import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';

/** Has a question that found no answer asked once more when the line is back, or its feature would lack its data. */
export function askWhenBack(ask: () => unknown, asker: object): void {
  services.eventMgr.on(EVT.CS_LOGIN_SUCCESS, ask, asker, true);
}
