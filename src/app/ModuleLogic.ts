import { PetModule } from '../collections/pets/PetModule.ts';
import { services } from '../core/services.ts';

/** Starts the feature modules. */
export class ModuleLogicImpl {
  init(): void {
    const { moduleManager } = services;
    moduleManager.addModule(PetModule);
    moduleManager.init();
  }
}
