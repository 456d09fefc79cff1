import { BaseComponent } from '../../core/BaseComponent.ts';
import type { SwitcherSlave } from './SwitcherSlave.ts';

/** Hands one index to several slaves, each of which shows it its own way. Nothing is handed on before the first write. */
export class SwitcherHost extends BaseComponent {
  static override readonly type = 'ui.SwitcherHost';
  slaves: readonly SwitcherSlave[] = [];
  private _index = 0;

  get index(): number {
    return this._index;
  }
  set index(index: number) {
    this._index = (this.slaves[0]?.count ?? 0) > index ? index : 0;
    for (const slave of this.slaves) slave.change(this._index);
  }
}
