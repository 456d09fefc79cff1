import { Emitter } from './Emitter.ts';

/** what is always wholly visible */
export const design = { width: 810, height: 1440 } as const;

/** What is visible, in design units. Emits "resized". */
class Screen extends Emitter {
  width: number = design.width;
  height: number = design.height;

  /** Takes the shape of a window: of the two sides, one shows more than the design when the shapes differ. */
  fit(windowWidth: number, windowHeight: number): void {
    if (!(windowWidth > 0 && windowHeight > 0)) return; // not laid out yet, or minimised
    const scale = Math.min(windowWidth / design.width, windowHeight / design.height);
    const width = windowWidth / scale;
    const height = windowHeight / scale;
    if (width === this.width && height === this.height) return;
    this.width = width;
    this.height = height;
    this.emit('resized');
  }
}

export const screen = new Screen();
