import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { Label } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { within } from '../../engine/within.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { CardBoxReward } from '../../wallet/rewards/boxes.ts';
import { CARD_UI_STATE, type CardUI } from './CardUI.ts';
import type { OpenCardBoxItem } from './OpenCardBoxItem.ts';

/** seconds between two stars of a card, and until a star is gone */
const BETWEEN_STARS = 0.1;
const STAR_FLIES = 1;
/** and for which the cards wait for the box that brings them, and for their pictures */
const PATIENCE = 5;

/**
 * Opens card boxes one after another: the box bursts, its cards fly out and turn over, and a tap goes on. The skeletons'
 * events say when each thing happens.
 */
export class CardBoxOpenView extends BasePop {
  static override readonly type = 'CardBoxOpenView';
  button!: ButtonFixed;
  boxParent!: Node;
  /** moves the cards: "3ka" for three of them; its events are a card's number when that turns over, and "sg" with one */
  cardSpine!: Skeleton;
  infoNode!: Node;
  lbInfo!: Label;
  boxIconParent!: Node;
  starFlyPrefab!: Prefab;
  cardUIs: readonly CardUI[] = [];
  boxIcon!: Prefab;
  private boxDatas: readonly CardBoxReward[] = [];
  private current = 0;
  private isBusy = false;
  private boxSpine: Skeleton | null = null;
  /** ends when the pictures of the box's cards are there, or too late to wait for */
  private pictures: Promise<unknown> = Promise.resolve();
  private readonly stars: Node[] = [];

  protected override onLoad(): void {
    super.onLoad();
    this.button.node.on('click', this.tap, this);
    this.cardSpine.node.on('card', ({ detail }) => this.whenCardEvent(String(detail)));
    this.cardSpine.completeListener = () => {
      this.isBusy = false;
    };
  }

  override onInit(data?: (PopupOpenData & { boxDatas?: readonly CardBoxReward[] }) | null): void {
    super.onInit(data);
    if (!data?.boxDatas?.length) {
      this.logger.error('data not exist.');
      return;
    }
    this.boxDatas = data.boxDatas;
    this.current = 0;
    this.cardSpine.node.active = false;
    this.showWaiting();
    this.openBox();
  }
  override onClosed(): void {
    for (const box of [...this.boxParent.children]) box.destroy();
  }

  // ---- the boxes that wait

  private get icons(): OpenCardBoxItem[] {
    return this.boxIconParent.children.map((icon) => icon.getComponent<OpenCardBoxItem>('OpenCardBoxItem')!);
  }
  private showWaiting(): void {
    const left = this.boxDatas.length - 1;
    this.infoNode.active = left > 0;
    this.tellLeft();
    while (this.boxIconParent.children.length < left) this.boxIconParent.add(this.boxIcon.build());
    for (const [i, icon] of this.icons.entries()) {
      const box = this.boxDatas[i + 1];
      icon.node.active = !!box;
      if (!box) continue;
      icon.reset();
      icon.setIconByImgID(box.ImageID);
    }
  }
  private tellLeft(): void {
    const left = `${this.boxDatas.length - this.current - 1}/${this.boxDatas.length}`;
    this.lbInfo.text = textOf([`剩余宝箱:${left}`, `Boxes left: ${left}`]);
  }

  // ---- one box

  private async openBox(): Promise<void> {
    this.isBusy = true;
    const { Cards, ImageID } = this.boxDatas[this.current]!;
    const { cards } = services.moduleManager.cardCollectModule;
    for (const [i, slot] of this.cardUIs.entries()) {
      const drawn = Cards[i];
      const known = drawn && cards.get(drawn.ID);
      if (drawn && !known) this.logger.error('cardData not exist. cardID:', drawn.ID);
      slot.node.active = !!known;
      if (!known) continue;
      slot.setData(Object.assign(known.clone(), { count: 1, isNew: drawn.AwardStar > 0 }));
      slot.setState(CARD_UI_STATE.BACK);
    }
    const shown = this.cardUIs.filter(({ node }) => node.active);
    this.pictures = within(PATIENCE, assets.loadAll(shown.map(({ iconLoader }) => iconLoader.path)));
    try {
      const prefab = await within(PATIENCE, assets.load<Prefab>(`box_ani/box_spine_${ImageID}`));
      if (!this.isValid) return;
      if (!prefab) return this.throwCards();
      const box = this.boxParent.add(prefab.build());
      this.playBox(box.getComponent(Skeleton)!);
    } catch (error) {
      this.logger.error('load box spine fail. err:', error);
      if (this.isValid) this.throwCards();
    }
  }
  private playBox(spine: Skeleton): void {
    this.boxSpine = spine;
    spine.node.on('kapian', this.throwCards, this);
    spine.setAnimation(0, 'show');
    spine.addAnimation(0, 'loop', true);
    playSound(AudioName.STAR_REWARD_ANIM);
  }
  private async throwCards(): Promise<void> {
    await this.pictures;
    if (!this.isValid) return;
    const name = `${this.boxDatas[this.current]!.Cards.length}ka`;
    this.cardSpine.node.active = true;
    if (this.cardSpine.findAnimation(name)) this.cardSpine.setAnimation(0, name);
    else this.isBusy = false;
  }
  private whenCardEvent(event: string): void {
    const [, isStar, number] = /^(sg)?(\d+)$/.exec(event) ?? [];
    const slot = this.cardUIs[Number(number) - 1];
    if (!slot) this.logger.error('cardUI not exist. cardIndex:', event);
    else if (isStar) this.throwStars(slot, this.boxDatas[this.current]!.Cards[Number(number) - 1]?.AwardStar ?? 0);
    else slot.setState(CARD_UI_STATE.FRONT);
  }
  private async throwStars(slot: CardUI, count: number): Promise<void> {
    for (let i = 0; i < count; i++) {
      const star = this.stars.pop() ?? this.starFlyPrefab.build();
      this.node.add(star);
      const { x, y } = this.node.toLocal((slot.stars[i] ?? slot.node).worldPosition);
      Object.assign(star, { x, y, active: true });
      star.getComponent(Animation)!.play();
      this.scheduleOnce(() => {
        star.active = false;
        this.stars.push(star);
      }, STAR_FLIES);
      await this.waitSeconds(BETWEEN_STARS);
      if (!this.isValid) return;
    }
  }

  // ---- taps

  private tap(): void {
    if (this.isBusy) return;
    if (this.current >= this.boxDatas.length - 1) this.close();
    else this.goOn();
  }
  private async goOn(): Promise<void> {
    this.isBusy = true;
    this.current++;
    const { boxSpine } = this;
    this.boxSpine = null;
    this.cardSpine.node.active = false;
    if (boxSpine) {
      boxSpine.setAnimation(0, 'exit');
      await this.waitSeconds(boxSpine.findAnimation('exit')?.length ?? 0);
      if (!this.isValid) return;
      boxSpine.node.active = false;
    }
    this.icons[this.current - 1]?.playHideAnim();
    this.tellLeft();
    this.openBox();
  }
}
