import { BaseComponent } from '../../core/BaseComponent.ts';

/** One step of a story. Its node only says where it stands among the others. */
export abstract class Command extends BaseComponent {}
