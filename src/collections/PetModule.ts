import { Module } from '../core/Module.ts';

/** The skins of the pet. */
export class PetModule extends Module {}
