import { Camera } from '../../engine/Camera.ts';
import type { Node } from '../../engine/Node.ts';
import { TaskDetailPanel } from '../../estate/tasks/TaskDetailPanel.ts';
import type { openSceneOf } from './openScene.ts';

/** seconds between two looks at the screen */
const LOOKS = 0.5;

/** Does on the screen what the hints say and nothing else, builds what they lead to, and taps away whatever comes. */
export class HintFollower {
  /** when he last did what a hint said */
  hintedAt = 0;

  constructor(private readonly opened: Awaited<ReturnType<typeof openSceneOf>>) {}

  async playFor(minutes: number): Promise<void> {
    const { world } = this.opened;
    for (const end = world.now() + minutes * 60_000; world.now() < end; ) {
      if (await this.follow()) this.hintedAt = world.now();
      else if (!(await this.build())) await this.opened.tapAway();
      await world.pass(LOOKS);
    }
  }
  get handedIn(): number {
    return Object.values(this.opened.game.account.orderPlaces).reduce((all, place) => all + place, 0);
  }

  private async follow(): Promise<boolean> {
    const { game, world } = this.opened;
    const { maskBtn, pair } = game.guideManager!;
    if (maskBtn.active) await world.tap(at(maskBtn));
    else if (pair) {
      const [from, to] = pair[0].isNormal ? pair : pair.toReversed(); // what is greyed stays where it is
      await world.drag(at(from!.thingCtrl!), at(to!.thingCtrl!));
    } else return false;
    return true;
  }
  private async build(): Promise<boolean> {
    const { scene, world } = this.opened;
    const panel = scene.findComponents(TaskDetailPanel).find(({ btnBuy }) => btnBuy.node.activeInTree);
    if (panel) await world.tap(at(panel.btnBuy.node));
    return !!panel;
  }
}

const at = (node: Node) => Camera.of(node)!.toScreen(node.worldPosition);
