import { PetModule } from '../collections/pets/PetModule.ts';
import { services } from '../core/services.ts';

/** Starts the feature modules. */
export class ModuleLogicBase {
  protected readonly manager = services.moduleManager;

  init(): void {
    this.loadModules();
    this.manager.init();
  }
  protected loadModules(): void {}
}

export class ModuleLogicImpl extends ModuleLogicBase {
  protected override loadModules(): void {
    this.manager.addModule(PetModule);
  }
}
