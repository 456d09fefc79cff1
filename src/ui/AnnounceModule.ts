import { Module } from '../core/Module.ts';

/** Announces activities. */
export class AnnounceModule extends Module {}
