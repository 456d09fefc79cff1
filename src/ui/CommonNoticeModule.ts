import { Module } from '../core/Module.ts';

/** Shows notices in the order in which they come. */
export class CommonNoticeModule extends Module {}
