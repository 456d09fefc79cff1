import { Label } from '../../engine/Label.ts';
import { BasePop } from '../popups/BasePop.ts';
import type { PopupOpenData } from '../popups/PopupOpenOptions.ts';
import type { ScrollViewExAutoHide } from '../scroll/ScrollViewExAutoHide.ts';

export interface NoticeParam {
  title?: string;
  /** its lines are paragraphs */
  content?: string;
  height?: number;
}

/** how many paragraphs are laid out in one frame */
const AT_ONCE = 10;
const HEIGHT = 720;

/** A long text that scrolls. */
export class CommonNoticePop extends BasePop {
  static override readonly type = 'pop.CommonNoticePop';
  title!: Label;
  /** the first paragraph, in a box that is copied for the others */
  content!: Label;
  scroll!: ScrollViewExAutoHide;
  private height = HEIGHT;
  private readonly extras: Label[] = [];
  /** what is being filled in, so that an older text stops */
  private filling: readonly string[] = [];

  protected override onLoad(): void {
    super.onLoad();
    this.height = this.node.height || HEIGHT;
    this.scroll.autoHide = false;
  }

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const param = data?.param as NoticeParam | null | undefined;
    if (!param) return;
    if (param.title) this.title.text = param.title;
    if (param.content) {
      const lines = param.content.split('\n');
      this.makeRoom(lines.length);
      this.fill(lines);
    }
    this.node.height = param.height || this.height;
  }

  private makeRoom(count: number): void {
    for (const { node } of this.extras) node.parent!.active = false;
    const first = this.content.node.parent!;
    while (this.extras.length < count - 1) {
      const box = first.parent!.add(first.clone());
      box.active = false;
      this.extras.push(box.findComponent(Label)!);
    }
  }

  private async fill(lines: readonly string[]): Promise<void> {
    this.filling = lines;
    const labels = [this.content, ...this.extras];
    const isOver = () => !this.isValid || this.filling !== lines;
    const write = (from: number, to: number) => {
      for (const [i, line] of lines.slice(from, to).entries()) {
        const label = labels[from + i]!;
        label.text = line;
        label.node.parent!.active = true;
      }
    };
    const size = (from: number, to: number) => {
      for (const { node } of labels.slice(from, to)) node.parent!.height = node.height;
    };

    this.scroll.scrollToShare({ y: 1 });
    write(0, AT_ONCE);
    await this.nextFrame();
    if (isOver()) return;
    size(0, AT_ONCE);
    for (let from = AT_ONCE; from < lines.length; from += AT_ONCE) {
      await this.nextFrame();
      if (isOver()) return;
      write(from, from + AT_ONCE);
    }
    await this.nextFrame();
    if (isOver()) return;
    size(AT_ONCE, lines.length);
    await this.nextFrame();
    if (!isOver()) this.scroll.scrollToShare({ y: 1 });
  }
}
