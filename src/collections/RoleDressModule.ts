import { Module } from '../core/Module.ts';

/** The dress suits. */
export class RoleDressModule extends Module {}
