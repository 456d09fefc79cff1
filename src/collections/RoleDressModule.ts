import { Module } from '../core/Module.ts';

/** The dress suits. */
export class RoleDressModule extends Module {
  /** Fills the wardrobe, which the view switcher has just shown. */
  async openView(): Promise<void> {}
}
