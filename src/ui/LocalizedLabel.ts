import { Component } from '../engine/Component.ts';
import { Label, RichText } from '../engine/Label.ts';
import { i18n } from './i18n/i18n.ts';
import type { TextKey } from './i18n/languages.ts';

/** Shows the text of a key in its node's rich text or label. */
export class LocalizedLabel extends Component {
  static override readonly type = 'LocalizedLabel';
  private _key: TextKey | '' = '';
  private _parameters: readonly string[] = [];

  get key(): TextKey | '' {
    return this._key;
  }
  set key(key: TextKey | '') {
    this._key = key;
    this.updateLabel();
  }
  get parameters(): readonly string[] {
    return this._parameters;
  }
  set parameters(parameters: readonly string[]) {
    this._parameters = parameters;
    this.updateLabel();
  }

  protected onLoad(): void {
    if (i18n.ready) this.updateLabel();
  }
  updateLabel(): void {
    if (!this._key || !this.node) return;
    const label = this.node.getComponent(RichText) ?? this.node.getComponent(Label);
    if (label) label.text = i18n.t(this._key, ...this._parameters);
  }
}
