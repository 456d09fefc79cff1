import { Singleton } from '../core/Singleton.ts';
import type { Component } from '../engine/Component.ts';

/** Brings the stages of the estate. */
export class EstateLoader extends Singleton<EstateLoader>() {
  /** the first stage of a new player, made while the game loaded */
  createdStageInstance: Component | null = null;
}
