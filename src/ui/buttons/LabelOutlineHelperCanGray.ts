import { ColorUtil } from '../../core/values/ColorUtil.ts';
import { Outline } from '../../engine/Outline.ts';

/** A text's outline that can turn grey with its button. */
export class LabelOutlineHelperCanGray extends Outline {
  static override readonly type = 'ex.LabelOutlineHelperCanGray';
  private colors: { normal: number; gray: number } | null = null;

  protected onLoad(): void {
    this.colors = { normal: this.color, gray: ColorUtil.toGray(this.color) };
  }
  setGray(gray: boolean): void {
    if (this.colors) this.color = gray ? this.colors.gray : this.colors.normal;
  }
}
