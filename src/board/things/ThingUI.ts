import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import type { Payload } from '../../core/events/Payloads.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import { Animation, type ClipEnd } from '../../engine/motion/Animation.ts';
import { curves } from '../../engine/motion/easing.ts';
import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Node, NodeEvent } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Flight } from '../actions/flights.ts';
import { getJigsawGuide } from '../actions/toolEffects.ts';
import { E_Guide } from '../guide/E_Guide.ts';
import type { CDTimeDown } from '../hints/CDTimeDown.ts';
import { PROD_TYPE } from '../producer/PROD_TYPE.ts';
import { ROW_GRID_COUNT } from '../questions/geometry.ts';
import { isCD } from '../questions/targets.ts';
import { GridCtrl } from '../screen/GridCtrl.ts';
import type { Thing } from '../Thing.ts';
import type { FlyTarget, ThingEvent, ThingView, ToolMark } from '../ThingView.ts';
import { AreaSpeedLines } from './AreaSpeedLines.ts';
import { flyCurrencies, flyToTarget, sinkIntoBag } from './collecting.ts';
import { type Effect, WATCH, WATCH_RUNS, WATCH_SECONDS, WATCH_WAITS } from './effects.ts';
import { Lean } from './Lean.ts';
import { ThingAnimImp } from './ThingAnimImp.ts';
import { ThingEff } from './ThingEff.ts';
import type { ThingPool } from './ThingPool.ts';
import {
  BOX_OPENS,
  BOX_REFUSES,
  BUBBLE_BURSTS,
  BUBBLE_IDLE,
  type PictureClip,
  POP_IN,
  READY,
  SPED_UP,
} from './thingClips.ts';

/** seconds until a thing that turned into another one looks like it */
const TURNS = 0.12;
const GREYED = 0xb4b4b4;
const HEDGES = ['ui/hedge_1', 'ui/hedge_2', 'ui/hedge_3'] as const;
/** like neighbours would look stamped */
const hedgeOf = (cell: number) => HEDGES[(cell + Math.floor(cell / ROW_GRID_COUNT)) % HEDGES.length]!;

/** Shows a thing on a board cell, in the air or in the bag. It only shows what the thing is; `ThingTouch` takes touches. */
export class ThingUI extends BaseComponent implements ThingView {
  static override readonly type = 'ThingUI';
  icon!: Sprite;
  /** what makes a producer that is ready shine */
  halo!: Node;
  clock!: Node;
  select!: Node;
  lock!: Node;
  /** behind a padlocked thing */
  veil!: Node;
  shadow!: Node;
  /** the thing is what an order asks for */
  hook!: Node;
  cdTimeDown!: CDTimeDown;
  fillTip!: Node;
  ani!: Animation;
  areaSpeed_Ani!: Animation;
  lock2!: Node;
  /** what covers a closed cell */
  hedge!: Sprite;
  lock2Anim!: Animation;
  bubble!: Node;
  bubbleAnim!: Animation;
  /** the seconds until a bubble bursts */
  bubbleTime!: Label;
  /** where things are that fly or are dragged */
  hoverLayer: Node | null = null;
  pool: ThingPool | null = null;
  /** a clip plays that has an end */
  isPlayAni = false;

  private _thing: Thing | null = null;
  /** what belongs to the cell that it stands on; none in the air and in the bag */
  private cell: GridCtrl | null = null;
  /** what the picture does when nothing happens */
  private idle: PictureClip | null = null;
  /** its cell shows what a tool can do to it, or does */
  private isMarked = false;
  private _lean: Lean | null = null;
  private readonly lines = new AreaSpeedLines(this);
  /** on its first way to a cell */
  private isArriving = false;

  get thing(): Thing | null {
    return this._thing;
  }
  set thing(thing: Thing | null) {
    this._thing = thing;
    this._updateDisp();
  }
  get eff(): ThingEff | null {
    return this.cell?.effNode?.getComponent(ThingEff) ?? null;
  }
  get under(): Node | null {
    return this.cell?.underNode ?? null;
  }
  private get glows(): ThingAnimImp | null {
    return this.ani.node.getComponent(ThingAnimImp);
  }
  /** the node that holds the picture */
  private get holder(): Node {
    return this.bubbleAnim.node;
  }

  protected onLoad(): void {
    this.onEvent(EVT.THING_SELECTED, this.whenSelected);
    this.onEvent(EVT.THING_MERGE, this.whenChanged);
    this.onEvent(EVT.PROD_FILL, this.whenChanged);
    this.onEvent(EVT.THING_COLLECT, this.whenCollected);
    services.timeManager.register(this, TIME_TYPE.SECOND);
    this.ani.node.on('clip-finished', this.whenAniOver, this);
    // neighbours that breathe in step would look like a machine
    this.ani.getState(READY)!.speed = 0.85 + 0.3 * Math.random();
  }
  /** once the effects of the cells are there too */
  override start(): void {
    this.thingUIActive();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
    this.stopTween();
  }
  uniUpdate(): void {
    if (this._thing?.isBubble) this.showBubbleTime();
  }

  // ---- the thing and its place

  /** Becomes the view of a thing, on its cell if it has one. */
  whenCreate(thing: Thing): void {
    this.thing = thing;
    thing.thingCtrl = this.node;
    thing.ctrl = this;
    this.cdTimeDown.setCallback(thing, null);
    this.land();
  }
  /** Stands on the thing's cell. */
  land(): void {
    const { node, _thing: thing } = this;
    const cell = thing?.isOnBoard && thing.grid?.gridCtrl;
    if (!thing || !cell) return;
    this.settle();
    if (node.parent !== cell) cell.add(node, 0);
    this.setEff();
    this.thingUIActive();
    if (!this.isArriving) return;
    this.isArriving = false;
    this.glows?.guangxiao();
    this.pointOut(thing);
  }
  /** Something was dropped on it while it was on its way. */
  private landNow(): void {
    if (!this._thing?.flight) return;
    this.pauseAni();
    this.land();
  }
  /** The player's finger is led to the first thing of a certain kind. */
  private pointOut({ id }: Thing): void {
    const { guideManager } = services;
    if (!guideManager || !getJigsawGuide(id)) return;
    guideManager._setFinger();
    guideManager.curGuideType = E_Guide.produce;
    guideManager._setFinger(guideManager.maskBtn, this.node.worldPosition);
  }
  /** Comes to rest in the middle of whatever holds it. */
  private settle(): void {
    stopTweens(this.node);
    Object.assign(this.node, { x: 0, y: 0, scale: 1, angle: 0 });
    this.shadow.active = false;
  }
  /** Takes what belongs to the cell that it stands on. */
  setEff(): void {
    const at = this._thing?.grid?.gridCtrl;
    const cell = at && this.node.parent === at ? at.getComponent(GridCtrl) : null;
    if (cell === this.cell) return;
    this._setOrderDisp(0);
    this.eff?.hide();
    this.cell = cell;
    this._setOrderDisp(this._thing?.linkedOrder.length ?? 0);
  }
  /** Leaves its cell for the layer over all cells, where it is seen. */
  hover(): void {
    const { node, hoverLayer } = this;
    stopTweens(node);
    this.stopTween();
    if (hoverLayer) node.setParent(hoverLayer);
    this.setEff();
    this.pauseAreaSpeedEffect();
    this.shadow.active = true;
    this.shadow.getComponent(Animation)?.reset();
  }
  /** In the bag it isn't seen until somebody shows it there. */
  hide(): void {
    const { node, hoverLayer } = this;
    if (hoverLayer && node.parent === hoverLayer) sinkIntoBag(this.icon, hoverLayer);
    node.removeFromParent();
    this.settle();
    this.select.active = false;
    this.setEff();
    this.thingUIActive();
  }

  fly({ from, seconds, isNew }: Flight): void {
    const { node, hoverLayer, _thing: thing } = this;
    const end = thing?.grid?.gridCtrl?.worldPosition;
    if (!end || !hoverLayer) return;
    this.hover();
    const start = typeof from === 'number' ? thing.board?.gridsOnBoard[from]?.gridCtrl?.worldPosition : from;
    if (start) node.worldPosition = start;
    this.isArriving = !!start && !thing.board?.thingsOnBoard.includes(thing);
    const { x, y } = hoverLayer.toLocal(end);
    this.shadow.getComponent(Animation)?.play(isNew ? 'thrown' : 'lands');
    if (isNew) {
      this.playAni(POP_IN);
      playSound(AudioName.THING_FLY);
    }
    tween(node)
      .to(seconds, { x, y, scale: 1, angle: 0 }, { easing: isNew ? curves.move : 'quadOut' })
      .start();
  }

  // ---- how it looks

  /** Draws its kind and status. */
  _updateDisp(): void {
    const { _thing: thing } = this;
    if (!thing || !this.isValid) return;
    const { isLock1, isLock2, isBubble, attr } = thing;
    this.fillTip.active = false;
    if (!this.lock2Anim.isPlaying) this.lock2.active = isLock2;
    if (isLock2) {
      this.hedge.frame = hedgeOf(thing.gridIndex);
      return;
    }
    services.dataManager.changeThingIcon(this.icon, thing.id);
    this.icon.color = isLock1 ? GREYED : 0xffffff;
    this.fillTip.active = attr.canFill;
    this.lock.active = this.veil.active = isLock1;
    this.ani.node.scale = isBubble ? 0.8 : 1;
    if (isBubble) {
      this.bubble.active = true;
      this.showBubbleTime();
      if (!this.bubbleAnim.isPlaying) this.bubbleAnim.play(BUBBLE_IDLE);
    } else if (!this.bubbleAnim.getState(BUBBLE_BURSTS)?.isPlaying) {
      this.bubble.active = false;
      this.bubbleAnim.reset();
    }
  }
  private showBubbleTime(): void {
    const text = String(this._thing?.cd ?? '');
    if (this.bubbleTime.text !== text) this.bubbleTime.text = text;
  }

  /** Draws what it holds and what it waits for. */
  thingUIActive(): void {
    const { _thing: thing } = this;
    if (!thing || !this.isValid) return;
    this.showTime(thing);
    this.areaSpeed_Ani.node.active = !!thing.linkItem && !!this.cell;
    this.refreshAreaSpeedProdThingLine();
    const { prod, isLocked, isBubble } = thing;
    if (!prod || isBubble || !this.cell) this._activeEffDisp(false);
    else if (!isLocked) {
      const has = (type: PROD_TYPE.PASSIVE | PROD_TYPE.ACTIVE) => prod.isValid(type) && prod.state[type].content > 0;
      if (has(PROD_TYPE.PASSIVE)) this._activeEffDisp(true, '1zhudongfenjie');
      else this._activeEffDisp(has(PROD_TYPE.ACTIVE), '2beidongfenjie');
    }
  }

  private showTime(thing: Thing): void {
    const { prod, attr, cd, isLocked, isBubble, isOnBoard } = thing;
    let time: [left: number, whole: number] | null = null;
    if (prod) {
      const waiting = prod.inUse.find(({ state }) => state.content === 0 && state.cd > 0);
      if (waiting) time = [waiting.state.cd, waiting.detail.cd];
    } else if (attr.lock) time = [cd, thing.unlockAttr?.time ?? cd];
    else if (thing.isSpeedingUp) time = [thing.speedUpLeft, cd];
    if (time && time[0] > 0 && isOnBoard && !isLocked && !isBubble) this.cdTimeDown.setCDTime(...time);
    else this.cdTimeDown.resetCD();
  }

  /** Lets a producer shine, or not. */
  private _activeEffDisp(isOn: boolean, effect?: Effect): void {
    const { eff, _thing: thing } = this;
    this.halo.active = isOn;
    const isSpedUp = !!thing && thing.accSince > 0 && !thing.isSpeedingUp && isCD(thing);
    this.setIdle(isSpedUp ? SPED_UP : isOn ? READY : null);
    // a burst draws this anew at its end, as does the end of a mark
    if (!eff || this.isMarked || (eff.isOnce && eff.playing)) return;
    if (isOn && effect) eff.play(effect, true);
    else eff.hide();
  }

  /** Marks the cell and the thing as what so many order elements ask for. */
  _setOrderDisp(count: number): void {
    const { under } = this;
    const isAsked = count > 0 && !!under;
    this.hook.active = isAsked;
    if (!under || under.active === isAsked) return;
    under.active = isAsked;
    if (isAsked) under.findComponent(Animation)?.play();
  }

  // ---- what happens to it

  show(event: ThingEvent): void {
    switch (event) {
      case 'tapped':
        this.playAni('anim_icons_006_fankui');
        break;
      case 'refused':
        playSound(AudioName.REFUSE);
        if (this.lock2.active) this.lock2Anim.play(BOX_REFUSES);
        else this.playAni('anim_icons_refused');
        break;
      case 'turned':
        this.landNow();
        this.playAni('anim_icons_003_hecheng');
        this.scheduleOnce(this.redraw, TURNS);
        break;
      case 'opened':
        this.playSpineFx('fx_jiesuo');
        this.glows?.diban();
        break;
      case 'appeared':
        this.playAni('anim_icon_001_chuxian');
        break;
      case 'charged':
        this.playAni('anim_thing_daoju_3jiakucun');
        break;
      case 'clocked':
        this.playAni('anim_icons_003_hecheng');
        this.isMarked = true;
        this.eff?.playAni(WATCH, WATCH_RUNS);
        this.scheduleOnce(this.whenClocked, WATCH_SECONDS);
        break;
      case 'box opened':
        this.openBox();
        break;
      case 'bubble burst':
        this.burstBubble();
        break;
      case 'produced': // the tap before has shown it
    }
  }
  private readonly redraw = () => this._updateDisp();
  private readonly whenClocked = () => {
    this.mark(null);
    this.thingUIActive();
  };
  private async openBox(): Promise<void> {
    this.playAni('anim_icon_001_chuxian');
    await this.lock2Anim.playAsync(BOX_OPENS);
    this.lock2.active = !!this._thing?.isLock2;
  }
  private async burstBubble(): Promise<void> {
    this.bubbleAnim.stop();
    await this.bubbleAnim.playAsync(BUBBLE_BURSTS);
    if (this.isValid) this._updateDisp();
  }

  private whenSelected([boardId, cell]: Payload<EVT.THING_SELECTED>): void {
    const { _thing: thing, select } = this;
    if (!thing || boardId !== thing.boardID) return;
    select.active = thing.isOnBoard && cell === thing.gridIndex && !thing.isLock2;
    if (!select.active) return;
    select.getComponent(Animation)?.play();
    playSound(AudioName.SELECT);
  }
  private whenChanged([boardId, cell]: [Thing['boardID'], number]): void {
    if (!this.isAt(boardId, cell)) return;
    this.landNow();
    this.playSpineFx('fx_lizibaokai');
    this.glows?.diban();
  }
  private whenCollected([boardId, cell]: Payload<EVT.THING_COLLECT>): void {
    if (!this.isAt(boardId, cell) || !this.node.parent) return;
    this.endThing();
    this.addProperty();
  }
  /** one that ends has left its cell to others */
  private isAt(boardId: Thing['boardID'], cell: number): boolean {
    const { _thing: thing } = this;
    return thing?.ctrl === this && thing.boardID === boardId && thing.gridIndex === cell;
  }

  // ---- a dragged tool

  mark(mark: ToolMark | null): void {
    const { eff } = this;
    this.isMarked = mark !== null;
    if (mark === 'watch') eff?.playAni(WATCH, WATCH_WAITS);
    else if (mark) eff?.play(mark, true);
    else eff?.hide();
  }
  playSplitThingEff(): void {
    this.ani.node.opacity = 255 * 0.4; // with its halo
    if (this._thing?.prod) this.eff?.hide();
  }
  recoverSplitThingEff(): void {
    this.ani.node.opacity = 255;
    this.thingUIActive();
  }
  reduceProduceThingCD(delay: number): void {
    this.scheduleOnce(this.showServed, delay / 1000);
  }
  private readonly showServed = () => {
    if (this.eff) this.playSpineFx('2lengque'); // in the air there's no cell to show it on
    this.playAni('anim_jineng_lengque1');
    this.glows?.diban();
  };

  // ---- clips and effects

  /** Plays a clip once; nothing disturbs a thing that pops in. */
  playAni(clip: PictureClip): void {
    if (!this.isValid || !this.node.parent || this.ani.getState(POP_IN)?.isPlaying) return;
    this.isPlayAni = true;
    this.ani.play(clip);
  }
  pauseAni(): void {
    this.isPlayAni = false;
    this.ani.reset();
    if (this.idle) this.ani.play(this.idle);
  }
  private whenAniOver({ detail }: NodeEvent<ClipEnd>): void {
    if (detail.name === this.idle) return;
    this.pauseAni();
    this.thingUIActive();
  }
  private setIdle(clip: PictureClip | null): void {
    if (clip === this.idle) return;
    this.idle = clip;
    if (!this.isPlayAni) this.pauseAni();
  }
  /** Plays an effect on its cell. At the end whoever stands there then shows what it is again. */
  playSpineFx(effect: Effect): void {
    const { eff, _thing: thing } = this;
    const grid = thing?.grid;
    if (!eff) this.logger.error('no eff!');
    eff?.play(effect, false, () => {
      eff.hide();
      grid?.thing?.ctrl?.thingUIActive();
    });
  }

  // ---- a pair that could be merged

  /** Leans towards a partner, with a clip each time. */
  playAniEx(clip: PictureClip, own: Node, partner: Node): void {
    const seconds = this.ani.getState(clip)?.duration ?? 0;
    this._lean ??= new Lean(this.holder, this.lock);
    this._lean.start(own.worldPosition, partner.worldPosition, seconds, () => this.playAni(clip));
  }
  stopTween(): void {
    this._lean?.stop();
  }
  reSetThing(): void {
    this.stopTween();
    this.pauseAni();
    this.thingUIActive();
  }

  // ---- the lines of an area-speed item

  refreshAreaSpeedProdThingLine(): void {
    this.lines.draw();
  }
  pauseAreaSpeedEffect(): void {
    this.lines.hide();
  }
  desAreaSpeedEffect(): void {
    this.lines.destroy();
  }

  // ---- its end

  /** Goes up in smoke; what was dropped into another thing is gone at once. */
  async endThing(): Promise<void> {
    const { node, hoverLayer } = this;
    playSound(AudioName.THING_END);
    const stands = node.activeInTree && node.parent !== hoverLayer;
    if (stands && hoverLayer) {
      this.playSpineFx('fx_xiaoshi');
      this.cell = null;
      node.setParent(hoverLayer);
      for (const part of node.children) part.active = part === this.holder;
      this.ani.stop();
      await this.ani.playAsync('anim_icons_016_xiaoshi');
    }
    this.removeThis();
  }
  private removeThis(): void {
    const { node, pool, _thing: thing } = this;
    this.desAreaSpeedEffect();
    if (thing?.thingCtrl === node) thing.thingCtrl = null;
    if (pool) pool.put(node);
    else node.destroy();
  }
  addProperty(): void {
    if (this._thing) flyCurrencies(this._thing, this.node.worldPosition, this.hoverLayer);
  }
  async flyAway(to: FlyTarget, pieceId?: number): Promise<void> {
    const flight = flyToTarget(this.icon, to, this.hoverLayer);
    this.removeThis();
    await flight;
    if (to === 'joker' && pieceId) await services.effectLayer?.playJigsawThingCollectAni(pieceId);
  }
}
