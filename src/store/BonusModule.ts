import { Module } from '../core/Module.ts';

/** The ice-break pack and the daily pack. */
export class BonusModule extends Module {}
