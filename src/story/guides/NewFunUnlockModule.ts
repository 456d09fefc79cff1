import { Module } from '../../core/Module.ts';
import type { Node } from '../../engine/Node.ts';

/** Announces features as they unlock. */
export class NewFunUnlockModule extends Module {
  /** the estate's buttons by the popup that they open, to which an announcement flies */
  private readonly buttons = new Map<string, Node>();

  registEstateUIBtnNodes(popID: string, button: Node): void {
    this.buttons.set(popID, button);
  }
}
