import { Module } from '../../core/Module.ts';

/** The daily blind box. */
export class BlindBoxModule extends Module {
  readonly isOnline: boolean = false;
}
