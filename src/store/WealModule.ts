import { Module } from '../core/Module.ts';

/** The welfare centre. */
export class WealModule extends Module {}
