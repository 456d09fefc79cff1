/*
 * Builds the node tree of a first scene and hands its pieces to the component that drives it.
 * entryParts makes the pieces without a common parent, so that a caller can place them in a tree
 * and also give the same objects to its controller. releaseEntry does both: it adds a login button
 * and a version label, then puts an instance of the given class on the root.
 */
import { Camera } from '../../engine/Camera.ts';
import { make, node, type Part, prefab } from '../../engine/prefab.ts';
import { Canvas, Widget } from '../../engine/ui/Widget.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { ProgressBar } from '../../ui/progress/ProgressBar.ts';
import { backdrop } from '../../ui/widgets/backdrop.ts';
import { button, buttonSize, captionLook } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { butterfly, clouds } from '../../ui/widgets/outdoors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import type { NativeEntry } from '../entry/NativeEntry.ts';
import type { WXEntry } from '../entry/WXEntry.ts';

const BAR = 560;

/** What all first scenes look like: the garden, the game's name, a loading bar and a line of text. */
export function entryParts() {
  const boxBg = backdrop('scene/login');
  boxBg.add(node('house', { x: 18, y: -246, size: [500, 572], anchor: [0.5, 0] }, [picture('scene/house')]));
  boxBg.add(clouds(500));
  boxBg.add(butterfly(-120));
  // Anchored at its left edge, the fill grows to the right only. It starts at x = 6 - 280 = -274,
  // and a length of 560 - 12 = 548 ends at 274, which leaves 6 free at both ends of the track.
  const bar = node('bar', { x: 6 - BAR / 2, anchor: [0, 0.5], size: [0, 34] }, [sliced('ui/bar_fill')]);
  const progressTip = label('0%', { fontSize: 26, outline: colors.brown });
  const pbProgress = make(ProgressBar, { bar, progressTip, startLength: 34, endLength: BAR - 12 });
  const lbMsg = label('', { fontSize: 30, outline: colors.brown });
  const message = node('message', { y: -480 }, lbMsg);
  const progress = node('progress', { y: -545, size: [BAR, 46] }, [
    pbProgress,
    sliced('ui/bar_back'),
    bar,
    node('percent', { y: 1 }, progressTip),
  ]);
  const title = node('title', { y: 455 }, [
    node('first', { y: 54, angle: 2 }, label('Merge', { fontSize: 128, color: 0xfff3c4, outline: 0x9a4a1c })),
    node('second', { y: -62, angle: -2 }, label('Estate', { fontSize: 128, color: 0xffffff, outline: 0x2f7d3a })),
  ]);
  return { boxBg, pbProgress, lbMsg, message, progress, title };
}

/** The tree of a first scene. */
export const entryScene = (name: string, parts: readonly Part[]) =>
  node(name, {}, [make(Canvas), node('camera', {}, [make(Camera)]), ...parts]);

/** The first scene of a release: its player needs to do nothing, unless a login fails. */
export const releaseEntry = (type: typeof NativeEntry | typeof WXEntry) =>
  prefab(() => {
    const { boxBg, pbProgress, lbMsg, message, progress, title } = entryParts();
    // The label starts empty and goes to the controller with the other parts; nothing here writes
    // to it.
    const lbVersion = label('', { fontSize: 22, outline: colors.brown });
    const caption = text(i18nKeys.LOGIN_LOGIN_BTN_LABEL, captionLook('green'));
    const loginBtn = button('login', { y: -380, color: 'green', size: buttonSize.large }, caption);
    // Object.assign copies these by name, so the keys have to match the fields of both entry
    // classes; a renamed field would stay unset without a type error.
    const parts = { loginBtn, lbMsg, lbVersion, pbProgress, boxBg };
    return entryScene(type.type, [
      boxBg,
      title,
      message,
      progress,
      loginBtn.node,
      node('version', {}, [lbVersion, make(Widget, { left: 16, bottom: 12 })]),
      Object.assign(new type(), parts),
    ]);
  });
