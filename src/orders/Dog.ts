import { E_Guide } from '../board/guide/E_Guide.ts';
import { AudioName } from '../core/audio/AudioName.ts';
import { playSound } from '../core/audio/playSound.ts';
import { BaseComponent } from '../core/BaseComponent.ts';
import { EVT } from '../core/EVT.ts';
import type { Payload } from '../core/events/Payloads.ts';
import { instances } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import type { Skeleton } from '../engine/motion/Skeleton.ts';
import type { Node } from '../engine/Node.ts';
import type { Button } from '../engine/ui/Button.ts';
import { SpineWrapper } from '../ui/animation/SpineWrapper.ts';
import { postToFriends } from '../ui/friends/friendsView.ts';
import { JigsawDisplay } from './JigsawDisplay.ts';
import { NewbieDisplay } from './NewbieDisplay.ts';

const IDLE = 'idle2';
const ASLEEP = 'sleep';
const GLAD = 'happy2';
const DEFAULT_SKIN = 1000;
const MIX = 0.25;
/** seconds of idling after which it falls asleep */
const TIRED = 60;

/** What stands beside the orders: the mascot by himself, or the way to an event that he leads to. */
enum E_DogDisplay {
  ORIGIN,
  JIGSAW,
  NEWBIE,
}

/**
 * The mascot beside the order bar: he falls asleep, wakes at a touch and is glad with every guest, unless he leads to an
 * event.
 */
export class Dog extends BaseComponent {
  static override readonly type = 'Dog';
  dog!: Skeleton;
  /** what is bought flies to it */
  anchor: Node | null = null;
  /** the way to the jigsaw: the mascot in his own coat, the picture before him, and both in any other coat */
  jigsaw_sp!: Skeleton;
  jigsaw_sp2!: Skeleton;
  jigsaw1001!: Skeleton;
  jigsawBtn!: Button;
  jigsawNode!: Node;
  /** where the mini-game runtime draws a dot when friends have sent something */
  jigsawBtn_redDot: Node | null = null;
  /** the way to the newcomers' bingo: the mascot with a card, in his own coat and in any other one */
  newbieSp!: Skeleton;
  newbieSp1001!: Skeleton;
  newbieBtn!: Button;
  newbieNode!: Node;
  newbieRed: Node | null = null;
  private spine!: SpineWrapper;
  private jigsaw!: JigsawDisplay;
  private newbie!: NewbieDisplay;
  private idle = 0;

  /** none before the merge screen has loaded */
  static get instance(): Dog | undefined {
    return instances.get(Dog);
  }

  protected onLoad(): void {
    instances.set(Dog, this);
    this.logger.info('size', this.node.width, this.node.height);
    this.spine = new SpineWrapper('gou', this.dog);
    this.spine.setMixAll(MIX, GLAD, IDLE, ASLEEP);
    this.jigsaw = new JigsawDisplay(this);
    this.newbie = new NewbieDisplay(this);
    const { jigsaw, newbie } = this;
    this.jigsawBtn.node.on('click', jigsaw._onJigsawClick, jigsaw);
    this.newbieBtn.node.on('click', newbie._onNewbieClick, newbie);
    services.guideManager?.addGuideNode(E_Guide.dog, this.newbieBtn.node);
    this.onEvent(EVT.ORDER_DOG_SPIN, this._changeDogState);
    this.onEvent(EVT.THING_COLLECT_JIGSAW, jigsaw._changeJigsawState, jigsaw);
    this.onEvent(EVT.JIGSAW_UPDATE_UI, jigsaw._updateDot, jigsaw);
    this.onEvent(EVT.JIGSAW_INFO_UPDATED, this.changeBtnState);
    for (const event of [EVT.BINGO_STATUS_CHANGED, EVT.BINGO_SUMMARY_CHANGED]) {
      this.onEvent(event, this._changeDogType);
      this.onEvent(event, newbie._onNewbieBingoStatusChanged, newbie);
    }
    this.onEvent(EVT.PET_SKIN_CHANGED, this._setDogSkin);
    this._setDogSkin();
  }
  protected onEnable(): void {
    this.changeBtnState();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    postToFriends({ type: 'destroy' });
    if (Dog.instance === this) instances.delete(Dog);
  }

  private _setDogSkin(): void {
    const skin = services.petModule?.petDog.curSkinID ?? DEFAULT_SKIN;
    for (const figure of [this.dog, this.jigsaw1001, this.newbieSp1001]) figure.setSkin(`skin_${skin}`);
    const isDefault = skin === DEFAULT_SKIN;
    for (const figure of [this.jigsaw_sp, this.jigsaw_sp2, this.newbieSp]) figure.node.active = isDefault;
    for (const figure of [this.jigsaw1001, this.newbieSp1001]) figure.node.active = !isDefault;
    this.jigsaw.idle();
    this.newbie.idle();
  }

  // ---- what stands there

  changeBtnState(): void {
    this._changeDogType();
    this.jigsaw._updateDot();
  }
  private _changeDogType(): void {
    const { gameManager, moduleManager } = services;
    const { isOpen, isNewbie } = moduleManager.bingoModule ?? {};
    const event = isOpen && isNewbie ? E_DogDisplay.NEWBIE : E_DogDisplay.ORIGIN;
    const display = gameManager?.jigsawModule?.isOpen ? E_DogDisplay.JIGSAW : event;
    this.dog.node.active = display === E_DogDisplay.ORIGIN;
    this.jigsawNode.active = display === E_DogDisplay.JIGSAW;
    this.newbieNode.active = display === E_DogDisplay.NEWBIE;
  }

  // ---- the mascot by himself

  override update(dt: number): void {
    if (!this.dog.node.active || this.dog.getCurrent() !== IDLE) return;
    this.idle += dt;
    if (this.idle < TIRED) return;
    this.spine.addAnimation(0, ASLEEP, true);
    this.idle = 0;
  }

  private _changeDogState([clip, loops, next, nextLoops]: Payload<EVT.ORDER_DOG_SPIN>): void {
    this.idle = 0;
    if (nextLoops === undefined) {
      if (this.dog.getCurrent() === ASLEEP) this.spine.setAnimation(0, clip, loops);
      return;
    }
    this.spine.setAnimation(0, clip, loops);
    if (clip === GLAD) playSound(AudioName.ORDER_DOG);
    if (next) this.spine.addAnimation(0, next, nextLoops);
  }
}
