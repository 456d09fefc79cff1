import { PopupId } from '../../core/PopupId.ts';
import { assets } from '../../engine/assets/assets.ts';
import { Camera } from '../../engine/Camera.ts';
import type { Node } from '../../engine/Node.ts';
import { NoviceGuideManager } from '../../story/tutorial/NoviceGuideManager.ts';
import { startGame, type TestGame } from './startGame.ts';

const USED = [PopupId.GUIDE, 'app/scenes/merge_view', 'estate/estate_view_01', 'story/story-script-1001'];

/** Somebody who has never played: he taps on while people talk, and does what the finger shows. */
export class Beginner {
  /** how often he taps where once is enough */
  taps = 1;
  /** drags the second of two things onto the first, not the way that the finger shows */
  isLeftHanded = false;

  private constructor(readonly game: TestGame) {}

  /**
   * Opens the game, on a server that may know him.
   * @param prepare gives the game what it needs before its scene opens
   */
  static async start(
    server?: TestGame['server'],
    prepare: (game: TestGame) => unknown = () => assets.loadAll(USED),
  ): Promise<Beginner> {
    const game = await startGame({ isNew: true, ...(server ? { server } : {}) });
    await prepare(game);
    await assets.openScene('Game');
    return new Beginner(game);
  }

  private get finger() {
    const { fingerRoot, finger } = NoviceGuideManager.instance ?? {};
    return fingerRoot?.activeInTree ? { node: fingerRoot, clip: finger!.getCurrent() } : null;
  }
  private at(node: Node) {
    return Camera.of(node)!.toScreen(node.worldPosition);
  }

  /** Taps through the first build, until the finger comes. */
  async listen(): Promise<void> {
    const { effectLayer, gameManager, world } = this.game;
    const waitsForTap = () => effectLayer!.inPlayingRewardAni || gameManager!.tachieUI.touchEmpty.active;
    while (!this.finger) {
      await world.until(() => this.finger || waitsForTap(), 60);
      if (!this.finger) await world.tap(Camera.all[0]!.toScreen({ x: 0, y: 0 }));
    }
  }
  /** Does what the finger shows until a step is reached; tells what it was about. */
  async followTo(end: number, before: () => unknown = () => {}): Promise<number[]> {
    const { dataManager, world } = this.game;
    const steps: number[] = [];
    while (dataManager.guideStepCur < end) {
      await world.until(() => this.finger, 60);
      await before();
      await world.until(() => this.finger, 60);
      const step = dataManager.guideStepCur;
      steps.push(step);
      await this.follow();
      for (let frames = 120; frames > 0 && dataManager.guideStepCur === step; frames--) await world.frames(1);
    }
    return steps;
  }
  /** Does what the finger shows now, if it's there. */
  async follow(): Promise<void> {
    if (!this.finger) return;
    const { world } = this.game;
    const { node, clip } = this.finger;
    if (clip === 'dianji' || clip === 'Flip_dianji') {
      const place = this.at(node);
      for (let taps = this.taps; taps > 0; taps--) await world.tap(place);
      return;
    }
    // he watches until it begins anew, unless another step comes first
    const { dataManager } = this.game;
    const step = dataManager.guideStepCur;
    const isOther = () => dataManager.guideStepCur !== step;
    const shows = (part: string) => world.until(() => this.finger?.clip === part || isOther());
    await shows('fang');
    await shows('dian');
    const from = this.at(node);
    await shows('fang');
    if (isOther()) return;
    const to = this.at(node);
    await (this.isLeftHanded ? world.drag(to, from) : world.drag(from, to));
  }
}
