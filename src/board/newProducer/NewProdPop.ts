import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { ScrollViewHelperResize } from '../../ui/scroll/ScrollViewHelperResize.ts';
import { showProducer } from '../producer/showProducer.ts';
import type { Thing } from '../Thing.ts';
import type { NewProdList } from './NewProdList.ts';
import type { NewProdThing } from './NewProdThing.ts';
import { progressOf } from './progress.ts';

/** Introduces a producer that the player has made for the first time. */
export class NewProdPop extends BasePop {
  static override readonly type = 'pop.NewProdPop';
  list!: NewProdList;
  resizer!: ScrollViewHelperResize;
  thing!: NewProdThing;
  thingName!: Label;
  thingLevel!: Label;
  lightAnim!: Animation;
  starAnim!: Animation;
  private producer: Thing | null = null;
  private board = BOARD_ID.MAIN;

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const { thing = null, boardId = BOARD_ID.MAIN } = (data?.param ?? {}) as { thing?: Thing; boardId?: BOARD_ID };
    this.producer = thing;
    this.board = boardId;
    if (thing?.prod) this.introduce(thing);
    playSound(AudioName.STAR_REWARD_ANIM);
    this.lightAnim.play();
    this.starAnim.play();
  }
  private introduce({ attr }: Thing): void {
    const { holdsMore, isFaster, products } = progressOf(attr);
    showProducer(this.thing, attr.id);
    this.thing.setStatus(holdsMore, isFaster);
    this.thingName.text = attr.descTitle ?? '';
    this.thingLevel.text = i18n.t(i18nKeys.NEW_PROD_LEVEL_NUM, attr.level);
    this.list.init(products);
    this.resizer.autoResize();
    this.resizer.node.getComponent(ScrollView)!.scrollToOffset({ x: 0 });
  }
  /** An offer for producers waits until it is closed. */
  override onClosed(): void {
    if (this.producer) services.moduleManager.buyProdModule.mergeTriggerThing(this.board, this.producer);
  }
}
