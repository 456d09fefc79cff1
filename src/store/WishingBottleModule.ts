import { Module } from '../core/Module.ts';

/** The wishing bottle. */
export class WishingBottleModule extends Module {}
