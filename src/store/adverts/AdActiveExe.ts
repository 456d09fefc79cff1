import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';

/** What one can do about a kind of advert. */
export enum AD_ACTIVE_EXE_TYPE {
  PLAY,
  GOTO,
  TICKET,
  FINISHED,
  DESC,
}

/** The end of a row of the advert collection: a button, a tick or a few words. */
export class AdActiveExe extends BaseComponent {
  static override readonly type = 'ui.AdActiveExe';
  exeBtn!: Node;
  jmpBtn!: Node;
  play!: Node;
  goto!: Node;
  ticket!: Node;
  finished!: Node;
  desc!: Node;

  setDisp(kind: AD_ACTIVE_EXE_TYPE): void {
    const { PLAY, TICKET, GOTO } = AD_ACTIVE_EXE_TYPE;
    this.exeBtn.active = kind === PLAY || kind === TICKET;
    this.jmpBtn.active = kind === GOTO;
    for (const [i, node] of [this.play, this.goto, this.ticket, this.finished, this.desc].entries())
      node.active = i === kind;
  }
}
