import { BaseComponent } from '../BaseComponent.ts';

interface DataEntry {
  name: string;
  value: string;
}

/** Sends an event that its prefab describes up through the nodes above. */
export class CustomEventProxy extends BaseComponent {
  static override readonly type = 'tc.CustomEventProxy';
  eventName = '';
  data: DataEntry[] = [];

  /** Several entries of one name make a list. */
  dispatch(): void {
    const data: Record<string, string | string[]> = {};
    for (const { name, value } of this.data) {
      const held = data[name];
      data[name] = held ? [held, value].flat() : value;
    }
    this.dispatchCustomEvent(this.eventName, { target: this.node, data });
  }
}
