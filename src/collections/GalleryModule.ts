import { Module } from '../core/Module.ts';

/** The gallery of things. */
export class GalleryModule extends Module {}
