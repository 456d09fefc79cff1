import type { Surroundings } from '../../devtools/outside/Surroundings.ts';
import { font } from './textWidth.ts';

/** The page's address says who the player is and how he came: ?allow=SCOPE,SCOPE#QUERY */
export const surroundings = (canvas: HTMLCanvasElement): Surroundings => ({
  ask: (question) => prompt(question, 'guest'),
  confirm: (question) => confirm(question),
  choose,
  get link() {
    return Object.fromEntries(new URLSearchParams(location.hash.slice(1)));
  },
  onLink: (listener) => addEventListener('hashchange', listener),
  share(title, query) {
    const { origin, pathname, search } = location;
    prompt(title, `${origin}${pathname}${search}#${query}`);
  },
  allowed: new URLSearchParams(location.search).get('allow')?.split(',') ?? [],
  get size() {
    return canvas.getBoundingClientRect();
  },
  layButton({ left, top, width, height }, tapped) {
    const corner = canvas.getBoundingClientRect();
    const button = document.createElement('button');
    Object.assign(button.style, {
      position: 'fixed',
      left: `${corner.left + left}px`,
      top: `${corner.top + top}px`,
      width: `${width}px`,
      height: `${height}px`,
      opacity: '0',
    });
    button.onclick = tapped;
    document.body.append(button);
    return () => button.remove();
  },
});

function choose(lines: readonly string[], answers: readonly string[], seconds = 0): Promise<number> {
  const dialog = document.createElement('dialog');
  dialog.style.font = font(20);
  const add = (tag: 'p' | 'button', text: string) => {
    const made = document.createElement(tag);
    made.textContent = text;
    dialog.append(made);
    return made;
  };
  for (const line of lines) add('p', line);
  let left = seconds;
  const clock = seconds ? add('p', String(seconds)) : null;
  const timer =
    clock &&
    setInterval(() => {
      clock.textContent = String(--left);
      if (!left) dialog.close('-1');
    }, 1000);
  for (const [i, answer] of answers.entries()) add('button', answer).onclick = () => dialog.close(String(i));
  document.body.append(dialog);
  dialog.showModal();
  return new Promise((resolve) => {
    dialog.onclose = () => {
      clearInterval(timer ?? undefined);
      dialog.remove();
      resolve(Number(dialog.returnValue || answers.length - 1));
    };
  });
}
