import type { Surroundings } from '../outside/Surroundings.ts';

type Box = Parameters<Surroundings['layButton']>[0];

/** The page of a player who came by a link; a test changes the link, and answers what he is asked. */
export function openPage(link: Record<string, string> = {}, allowed: string[] = []) {
  const listeners: (() => void)[] = [];
  const answers: boolean[] = [];
  const choices: number[] = [];
  const asked: string[] = [];
  const shared: [string, string][] = [];
  const buttons: { box: Box; tapped: () => void }[] = [];
  const page = {
    link,
    allowed,
    answers,
    shared,
    buttons,
    ask: () => null,
    /** what he was asked to choose from */
    asked,
    choices,
    async choose([question = '']: readonly string[]) {
      asked.push(question);
      return choices.shift() ?? 0;
    },
    confirm: () => answers.shift() ?? false,
    onLink: (listener: () => void) => void listeners.push(listener),
    share: (title: string, query: string) => void shared.push([title, query]),
    size: { width: 405, height: 720 },
    layButton(box: Box, tapped: () => void) {
      buttons.push({ box, tapped });
      return () => void buttons.pop();
    },
    follow(next: Record<string, string>) {
      page.link = next;
      for (const listener of listeners) listener();
    },
  } satisfies Surroundings & Record<string, unknown>;
  return page;
}
