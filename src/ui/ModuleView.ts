import { BaseComponent } from '../core/BaseComponent.ts';
import type { Module } from '../core/Module.ts';

/** A view of one feature module. */
export abstract class ModuleView<M extends Module = Module> extends BaseComponent {
  private _module!: M;

  get module(): M {
    return this._module;
  }
  /** nothing leaves the one it has */
  set module(module: M | null | undefined) {
    if (module) this._module = module;
  }
}
