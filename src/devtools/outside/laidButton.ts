import type { LaidButton } from '../../engine/MiniGameHost.ts';
import type { Surroundings } from './Surroundings.ts';

/** A button of the runtime that lies over the game. @param answer what a tap brings */
export function laidButton<Result>(
  page: Surroundings | undefined,
  box: Parameters<Surroundings['layButton']>[0],
  answer: () => Result | Promise<Result>,
): LaidButton<Result> {
  let remove: (() => void) | undefined;
  let tapped = (_result: Result) => {};
  const hide = () => {
    remove?.();
    remove = undefined;
  };
  return {
    show() {
      remove ??= page?.layButton(box, async () => tapped(await answer()));
    },
    hide,
    destroy: hide,
    onTap(listener) {
      tapped = listener;
    },
  };
}
