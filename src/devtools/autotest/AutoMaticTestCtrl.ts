import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { assets } from '../../engine/assets/assets.ts';
import { Camera } from '../../engine/Camera.ts';
import type { Point } from '../../engine/math.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import { Touch } from '../../engine/Touch.ts';
import { Button } from '../../engine/ui/Button.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { registerReplies } from './cannedReplies.ts';
import { NetworkMocker } from './NetworkMocker.ts';
import { nodeByPath } from './nodeByPath.ts';
import { playFirstMinutes } from './playFirstMinutes.ts';

/** seconds */
const LOOKS_EVERY = 0.1;
const HOLDS = 0.2;
const SWITCH = 100;

/**
 * Plays the first minutes of a new player's game by itself. It finds nodes by their paths from the scene's root, and its
 * touches reach whatever lies there, as a finger's do.
 */
export class AutoMaticTestCtrl {
  /** plays against a game server in place of the canned replies */
  hasServer = false;
  /** the last step is done */
  hasEnded = false;
  readonly _network = new NetworkMocker();
  private readonly logger = new Logger('AutomaticTest');

  static get instance(): AutoMaticTestCtrl {
    return TCContext.singletonPlainClass(AutoMaticTestCtrl);
  }
  constructor() {
    platform.print('info', Touch.current);
  }

  /** Ends when the last step is done, and fails where one can't be. The replies stay for the rest of the run. */
  async start(): Promise<void> {
    if (!this.hasServer) {
      this._network.enable();
      registerReplies(this._network, platform.now() / 1000);
    }
    await playFirstMinutes(this);
    this.hasEnded = true;
  }

  // ---- looking and waiting

  getNodeByPath(path: string): Node | null {
    return assets.scene && nodeByPath(assets.scene, path);
  }
  async _waitNode(path: string): Promise<Node> {
    this.logger.info('waiting node ...', path);
    for (;;) {
      const node = this.getNodeByPath(path);
      if (node) return node;
      await TCContext.waitSeconds(LOOKS_EVERY);
    }
  }
  async _takeBreak(seconds = 1): Promise<void> {
    this.logger.info(`take a break ... ${seconds}s`);
    await TCContext.waitSeconds(seconds);
  }
  /** Ends with the next change of the main view. */
  _waitView(): Promise<unknown> {
    return services.eventMgr.waitForEventAsync(EVT.TRANSITION_COMPLETE, SWITCH);
  }

  // ---- taps and drags

  /** the thing that stands on a cell of the main board */
  private thingOn(cell: number): Node | undefined {
    const grid = services.dataManager.getBoardDataByID(BOARD_ID.MAIN)?.gridsOnBoard[cell];
    return grid?.gridCtrl?.children.find((node) => node.getComponent('ThingUI'));
  }
  async _clickGrid(cell: number): Promise<void> {
    this.logger.info('click grid', cell);
    const thing = this.thingOn(cell);
    if (thing) await this._clickNode(thing);
    else this.logger.info('grid not found');
  }
  async _dragGrid(from: number, to: number): Promise<void> {
    this.logger.info('drag grid', from, '->', to);
    await this._dragNode(this.thingOn(from)!, this.thingOn(to)!);
  }
  async _clickNodeByPath(path: string): Promise<void> {
    this.logger.info('click node by path', path);
    const node = this.getNodeByPath(path);
    if (node) await this._clickNode(node);
    else platform.print('error', 'node not found');
  }
  /** Taps a button that can be pressed. */
  async _clickIfInteractable(path: string): Promise<boolean> {
    const node = this.getNodeByPath(path)!;
    const { interactable } = node.getComponent(Button)!;
    if (interactable) await this._clickNode(node);
    return interactable;
  }

  async _clickNode(node: Node): Promise<void> {
    this.logger.info('click node', node.name);
    const { x, y } = Camera.of(node)!.toScreen(node.worldPosition);
    this._dispatchTouch('start', x, y);
    await TCContext.waitSeconds(HOLDS);
    this._dispatchTouch('end', x, y);
  }
  async _dragNode(from: Node, to: Node, seconds = 1): Promise<void> {
    this.logger.info('drag node', from.name, 'to', to.name);
    const camera = Camera.of(from)!;
    const begin = from.worldPosition;
    const onWay = (ratio: number) => {
      const end = to.worldPosition;
      return { x: begin.x + (end.x - begin.x) * ratio, y: begin.y + (end.y - begin.y) * ratio };
    };
    const touch = (phase: 'start' | 'move' | 'end', at: Point, ...about: number[]) => {
      const { x, y } = camera.toScreen(at);
      this.logger.info(`[drag] simulate touch-${phase}`, ...about, x, y);
      this._dispatchTouch(phase, x, y);
    };
    touch('start', begin);
    await tween({})
      .to(seconds, {}, { onUpdate: (ratio) => touch('move', onWay(ratio), ratio) })
      .waitComplete();
    touch('end', to.worldPosition);
    this.logger.info('drag done');
  }
  /** @param x,y on the screen, from its lower left corner */
  _dispatchTouch(phase: 'start' | 'move' | 'end', x: number, y: number): void {
    Touch.current.take(phase, { x, y });
  }
}
