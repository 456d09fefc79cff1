import { BaseComponent } from '../../core/BaseComponent.ts';
import { Label } from '../../engine/Label.ts';

/** A label whose colour follows its text. */
export class ColoredLabel extends BaseComponent {
  static override readonly type = 'ui.ColoredLabel';
  private label: Label | null = null;
  private colors: ReadonlyMap<string, number> = new Map();
  private gray = 0;

  /** Does nothing before this. Colours are 0xrrggbb. */
  init(colors: ReadonlyMap<string, number>, gray = 0xacacac): void {
    this.label = this.node.getComponent(Label);
    this.colors = colors;
    this.gray = gray;
  }
  setText(text: string): void {
    if (!this.label) return;
    this.label.text = text;
    this.color(true);
  }
  /** Its text's colour, or grey; a text without one keeps the colour there is. */
  color(on: boolean): void {
    if (this.label) this.label.color = on ? (this.colors.get(this.label.text) ?? this.label.color) : this.gray;
  }
}
