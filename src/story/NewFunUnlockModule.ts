import { Module } from '../core/Module.ts';

/** Announces features as they unlock. */
export class NewFunUnlockModule extends Module {}
