import { Emitter } from './Emitter.ts';

/** what is always wholly visible */
export const design = { width: 810, height: 1440 } as const;

/** What is visible, in design units. Emits "resized". */
class Screen extends Emitter {
  width: number = design.width;
  height: number = design.height;
  /** what a camera or the system covers at the upper and the lower edge */
  covered = { top: 0, bottom: 0 };

  /**
   * Takes the shape of a window: of the two sides, one shows more than the design when the shapes differ.
   * @param covered in the window's units
   */
  fit(windowWidth: number, windowHeight: number, covered = { top: 0, bottom: 0 }): void {
    if (!(windowWidth > 0 && windowHeight > 0)) return; // not laid out yet, or minimised
    const scale = Math.min(windowWidth / design.width, windowHeight / design.height);
    const width = windowWidth / scale;
    const height = windowHeight / scale;
    const [top, bottom] = [covered.top / scale, covered.bottom / scale];
    const { top: oldTop, bottom: oldBottom } = this.covered;
    if (width === this.width && height === this.height && top === oldTop && bottom === oldBottom) return;
    this.covered = { top, bottom };
    this.width = width;
    this.height = height;
    this.emit('resized');
  }
}

export const screen = new Screen();
