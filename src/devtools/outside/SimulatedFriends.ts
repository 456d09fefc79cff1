import type { MiniGameHost } from '../../engine/MiniGameHost.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import type { Surroundings } from './Surroundings.ts';

type Message = Parameters<NonNullable<MiniGameHost['postToFriends']>>[0];

const NAMES = [
  ['小满', 'Poppy'],
  ['阿福', 'Felix'],
] as const;

/** The part of a mini-game runtime that knows the player's friends. The real one draws them; this one asks by the page. */
export class SimulatedFriends {
  private about: Message = { type: 'init' };
  private readonly given: string[] = [];

  /** @param changed hears the piece of a jigsaw that the player gives to a friend */
  constructor(
    private readonly page: Surroundings,
    private readonly changed: (key: string) => void,
  ) {}

  hear(message: Message): void {
    if (message.type === 'init') this.about = message;
    if (message.type === 'updateFriendList') this.offerPiece();
    if (message.type === 'updateHistory')
      this.page.choose(this.given.length ? this.given : [textOf(['还没有交换过', 'Nothing yet'])], [
        textOf(['好', 'OK']),
      ]);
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
