import { BaseComponent } from '../core/BaseComponent.ts';
import { services } from '../core/services.ts';
import { getRandomItem } from '../core/values/lists.ts';
import type { Label } from '../engine/Label.ts';
import type { Animation } from '../engine/motion/Animation.ts';
import type { Particles } from '../engine/motion/Particles.ts';
import type { Node } from '../engine/Node.ts';
import type { Sprite } from '../engine/Sprite.ts';
import { textOf } from '../ui/i18n/textOf.ts';
import { type Guest, guestFor } from './guests.ts';

/** Who looks over the fence behind an order card. */
export class OrderGuest extends BaseComponent {
  static override readonly type = 'OrderGuest';
  figure!: Sprite;
  /** hops while all that he wants is there */
  hop!: Animation;
  /** covers the card with what he says */
  speech!: Node;
  lbName!: Label;
  lbThanks!: Label;
  /** the hearts that rise when the things have come */
  joy!: Particles;
  private who: Guest | null = null;

  /** Comes for a thing, beside those who stand there already. */
  come(kindId: number, others: readonly OrderGuest[]): void {
    const [chain = 0] = services.dataManager.findThingCatNLevel(kindId);
    this.who = guestFor(
      chain,
      others.flatMap(({ who }) => who ?? []),
    );
    this.figure.frame = this.who.picture;
  }
  set isGlad(isGlad: boolean) {
    if (isGlad) this.hop.play();
    else this.hop.reset();
  }
  thank(): void {
    if (!this.who) return;
    this.lbName.text = textOf(this.who.name);
    this.lbThanks.text = textOf(getRandomItem(this.who.thanks)!);
    this.speech.active = true;
  }
}
