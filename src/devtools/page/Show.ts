/*
 * Animates the show scene: some motion runs by itself from onLoad or update, the rest answers a
 * click or the duck's 'landed' event. The fields must be set before onLoad.
 */
import type { Camera } from '../../engine/Camera.ts';
import { Component } from '../../engine/Component.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';

/** Moves what the show scene shows. */
export class Show extends Component {
  button!: Button;
  clicks!: Label;
  star!: Node;
  clock!: Sprite;
  garden!: Camera;
  duck!: Node;
  splash!: Animation;
  private count = 0;

  protected onLoad() {
    this.button.node.on('click', this.clicked, this);
    this.duck.on('landed', () => this.splash.play(), this);
    tween(this.star)
      .to(0.9, { y: 24 }, { easing: 'sineInOut' })
      .to(0.9, { y: 0 }, { easing: 'sineInOut' })
      .repeat()
      .start();
  }
  private clicked() {
    this.clicks.text = `${++this.count}`;
    // Counts from the present angle, so from 0 it turns to -360 and next to -720. It touches only
    // the angle, while the endless tween moves y.
    tween(this.star)
      .to(0.6, { angle: this.star.angle - 360 }, { easing: 'backOut' })
      .start();
  }

  update(dt: number) {
    // A round takes four seconds, and the remainder carries over: 0.9 with dt = 0.5 gives 1.025,
    // so 0.025.
    this.clock.fillRange = (this.clock.fillRange + dt / 4) % 1;
    // Swings between 703 and 727, one sine per round of the clock, so nothing jumps when fillRange
    // wraps.
    this.garden.orthoHeight = 715 - Math.sin(this.clock.fillRange * 2 * Math.PI) * 12;
  }
}
