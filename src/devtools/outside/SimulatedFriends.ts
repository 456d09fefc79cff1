import type { MiniGameHost } from '../../engine/MiniGameHost.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import { node } from '../../engine/prefab.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { wheel } from '../../ui/widgets/wheel.ts';
import type { Surroundings } from './Surroundings.ts';

type Message = Parameters<NonNullable<MiniGameHost['postToFriends']>>[0];

const NAMES = [
  ['小满', 'Poppy'],
  ['阿福', 'Felix'],
] as const;

const OTHERS = ['Mimi', 'Leo Tea', 'Coco', '小满', 'Nana Star', 'Felix', '阿乐', 'Luna 77', 'Momo'];

/** The part of a mini-game runtime that knows the player's friends. The real one draws them; this one asks by the page. */
export class SimulatedFriends {
  private about: Message = { type: 'init' };
  private readonly given: string[] = [];
  /** where the game shows what is drawn */
  private view: Node | null = null;

  /** @param changed hears the piece of a jigsaw that the player gives to a friend */
  constructor(
    private readonly page: Surroundings,
    private readonly changed: (key: string) => void,
  ) {}

  hear(message: Message): void {
    if (message.type === 'init') this.about = message;
    if (message.type === 'updateFriendList') this.offerPiece();
    if (message.type === 'updateRankList') this.drawRanking();
    if (message.type === 'updateHistory')
      this.page.choose(this.given.length ? this.given : [textOf(['还没有交换过', 'Nothing yet'])], [
        textOf(['好', 'OK']),
      ]);
  }

  show(into: Node): () => void {
    this.view = into;
    return () => {
      this.view = null;
    };
  }
  /** Some are ahead of the player and some behind. */
  private async drawRanking(): Promise<void> {
    if (!this.view?.find('friends')) this.view?.add(node('friends', {}, [wheel()])); // the file may come late
    const { friendsRanking } = await import('./friendsRanking.ts');
    const { view } = this;
    if (!view?.isValid) return;
    const { star = 0 } = JSON.parse(platform.storage.get('friends:base_info') ?? '{}') as { star?: number };
    const friends = OTHERS.map((name, i) => ({ name, star: Math.max(2, star + 3 * (4 - i)) }));
    view.find('friends')?.destroy();
    view.add(
      friendsRanking([view.width, view.height], [...friends, { name: textOf(['我', 'Me']), star, isOwn: true }]),
    );
  }

  private async offerPiece(): Promise<void> {
    const { sendItemId, canSendNum } = this.about;
    const names = canSendNum ? NAMES.map(textOf) : [];
    const lines = [textOf([`碎片 ${sendItemId}，可送 ${canSendNum} 片`, `Piece ${sendItemId}, ${canSendNum} to give`])];
    const name = names[await this.page.choose(lines, [...names, textOf(['算了', 'Nobody'])])];
    if (!name) return;
    this.given.push(`${name}: ${sendItemId}`);
    this.changed(`${sendItemId}`);
  }
}
