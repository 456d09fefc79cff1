import { Component } from './Component.ts';

/** Draws a line around the letters of the label or rich text on its node. */
export class Outline extends Component {
  static readonly type: string = 'Outline';
  /** 0xrrggbb */
  color = 0x000000;
  /** 0 for one that suits the size of the text */
  width = 0;
}
