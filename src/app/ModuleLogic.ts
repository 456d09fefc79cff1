import { PetModule } from '../collections/pets/PetModule.ts';
import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import { TIME_TYPE } from '../core/time/TIME_TYPE.ts';
import { everyHour } from './features.ts';
import { Midnight } from './Midnight.ts';

/** Starts the feature modules. */
export class ModuleLogicImpl {
  init(): void {
    const { eventMgr, moduleManager, timeManager } = services;
    moduleManager.addModule(PetModule);
    moduleManager.init();
    const midnight = new Midnight();
    timeManager.register(midnight, TIME_TYPE.SECOND);
    // or for a second taps would meet what was left of the day before
    eventMgr.on(EVT.GAME_BACK_TO_FOREGROUND, midnight.uniUpdate, midnight);
    const uniUpdate = () => {
      for (const ask of everyHour) ask();
    };
    timeManager.register({ uniUpdate }, TIME_TYPE.HOUR);
  }
}
