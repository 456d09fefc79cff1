import { PetModule } from '../collections/pets/PetModule.ts';
import { services } from '../core/services.ts';
import { TIME_TYPE } from '../core/time/TIME_TYPE.ts';
import { Midnight } from './Midnight.ts';

/** Starts the feature modules. */
export class ModuleLogicImpl {
  init(): void {
    const { moduleManager, timeManager } = services;
    moduleManager.addModule(PetModule);
    moduleManager.init();
    timeManager.register(new Midnight(), TIME_TYPE.SECOND);
  }
}
