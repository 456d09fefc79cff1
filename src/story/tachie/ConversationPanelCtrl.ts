import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Clip } from '../../engine/motion/Clip.ts';
import type { Node } from '../../engine/Node.ts';

/** with which a line ends that the player skips */
export const SKIP = 'skip';
/** frames for each letter */
const PACE = 2;
const SMALLEST = 24;

/** Types what somebody says, and waits for the player. */
export class ConversationPanelCtrl extends BaseComponent {
  static override readonly type = 'story.ConversationPanelCtrl';
  lbTitleLeft!: Label;
  boxTitleLeft!: Node;
  lbTitleRight!: Label;
  boxTitleRight!: Node;
  lbConversation!: Label;
  /** how high a text may be; a longer one is written smaller */
  room = Number.POSITIVE_INFINITY;
  /** invites to tap on */
  nextAnim!: Animation;
  animationClips: readonly { name: string; clip: Clip }[] = [];
  /** the player has asked to skip the line; forgotten when the next one begins */
  isSkipClicked = false;
  private _isLeft = true;
  private fontSize = 0;
  private lineHeight = 0;

  protected onLoad(): void {
    this.isLeft = this._isLeft;
    ({ fontSize: this.fontSize, lineHeight: this.lineHeight } = this.lbConversation);
  }

  /** whether the speaker's name stands on the left */
  get isLeft(): boolean {
    return this._isLeft;
  }
  set isLeft(isLeft: boolean) {
    this._isLeft = isLeft;
    this.boxTitleLeft.active = isLeft;
    this.boxTitleRight.active = !isLeft;
  }

  init(title: string, isLeft: boolean): void {
    this.isLeft = isLeft;
    (isLeft ? this.lbTitleLeft : this.lbTitleRight).text = title;
    this.lbConversation.text = '';
    this.isSkipClicked = false;
  }

  async playAppearAsync(): Promise<void> {
    const appear = this.animationClips.find(({ name }) => name === 'appear');
    if (appear) await this.getOrAddComponent(Animation).playAsync(appear.clip);
    if (this.isValid) this.nextAnim.play();
  }

  /** Ends when the player taps on, and fails with "skip" when they skip the line. */
  async playConversationTyping(text: string): Promise<true> {
    const taps = new Taps();
    try {
      await this.type(text, taps, () => this.checkSkip());
      while (this.isValid) {
        await this.nextFrame();
        this.checkSkip();
        if (taps.take() || services.wxConfig.automaticTest) break;
      }
      return true;
    } finally {
      taps.stop();
    }
  }
  /** Ends as soon as the whole line is there. */
  async playConversationTypingNoWait(text: string): Promise<void> {
    const taps = new Taps();
    try {
      await this.type(text, taps);
    } finally {
      taps.stop();
    }
  }

  private async type(text: string, taps: Taps, check?: () => void): Promise<void> {
    this.fit(text);
    const lines = this.broken(text);
    this.lbConversation.text = '';
    for (let letters = 1; letters <= text.length; letters++) {
      this.lbConversation.text = letters < text.length ? lines.slice(0, letters) : text;
      for (let frame = 0; frame < PACE; frame++) {
        await this.nextFrame();
        if (!this.isValid) return;
        if (taps.take()) {
          this.lbConversation.text = text;
          return;
        }
        check?.();
      }
    }
  }
  private fit(text: string): void {
    const { lbConversation, lineHeight, room } = this;
    lbConversation.text = text;
    for (let fontSize = this.fontSize; ; fontSize -= 2) {
      Object.assign(lbConversation, { fontSize, lineHeight: (lineHeight * fontSize) / this.fontSize });
      if (fontSize <= SMALLEST || lbConversation.measure().height <= room) return;
    }
  }
  /** The text with its line breaks, so that no word begins at the end of a line and then jumps to the next. */
  private broken(text: string): string {
    const { lbConversation } = this;
    const heightOf = (part: string) => {
      lbConversation.text = part;
      return lbConversation.measure().height;
    };
    const oneLine = heightOf('I');
    return text.split(' ').reduce((before, word) => {
      const line = `${before} ${word}`;
      // Chinese breaks anywhere
      return heightOf(line) > heightOf(before) && heightOf(word) === oneLine ? `${before}\n${word}` : line;
    });
  }
  private checkSkip(): void {
    if (!this.isSkipClicked) return;
    this.isSkipClicked = false;
    throw SKIP;
  }
}

/** Whether the player has tapped beside all buttons since the last look. */
class Taps {
  private wasTapped = false;
  private readonly heard = () => {
    this.wasTapped = true;
  };

  constructor() {
    services.eventMgr.on(EVT.TOUCH_BLANK, this.heard, this);
  }
  take(): boolean {
    const { wasTapped } = this;
    this.wasTapped = false;
    return wasTapped;
  }
  stop(): void {
    services.eventMgr.off(EVT.TOUCH_BLANK, this.heard, this);
  }
}
