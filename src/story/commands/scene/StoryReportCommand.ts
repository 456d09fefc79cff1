import { services } from '../../../core/services.ts';
import { platform } from '../../../engine/platform.ts';
import { AutoGenReportManger } from '../../../report/AutoGenReportManger.ts';
import { InstantCommand } from '../InstantCommand.ts';

/** the event log counts the same steps from here */
const NOVICE_STEPS = 300;

/** Tells how far a new player has listened. */
export class StoryReportCommand extends InstantCommand {
  static override readonly type = 'cmd.StoryReportCommand';
  ConfigID = 0;

  override execute(): void {
    platform.host?.publisher?.reportStep?.(services.wxConfig.appid, this.ConfigID);
    AutoGenReportManger.noviceStepReport(NOVICE_STEPS + this.ConfigID);
  }
}
