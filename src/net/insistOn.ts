import { services } from '../core/services.ts';
import { TCContext } from '../core/TCContext.ts';

/** A line may be away for a while: this often it is tried, with so many seconds in between. */
const [ATTEMPTS, PAUSE] = [9, 2];

/**
 * Loads what the game can't go on without, and tells whether it came. In the end a new start is offered.
 * @param isWanted asked before each further attempt
 */
export async function insistOn(load: () => Promise<unknown>, isWanted: () => boolean): Promise<boolean> {
  for (let left = ATTEMPTS; left > 0; left--) {
    if (await load()) return true;
    await TCContext.waitSeconds(PAUSE);
    if (!isWanted()) return false;
  }
  services.networkManager.agent.reconnectTip();
  return false;
}
