import { Camera } from '../../engine/Camera.ts';
import type { Component } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Canvas, Widget } from '../../engine/ui/Widget.ts';
import { ProgressBar } from '../../ui/progress/ProgressBar.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { scenery } from './scenery.ts';

const BAR = 560;

/** What all first scenes look like: the garden, the game's name, a loading bar and a line of text. */
export function entryParts() {
  const boxBg = scenery('scene/login');
  const bar = node('bar', { x: 6 - BAR / 2, anchor: [0, 0.5], size: [0, 34] }, [sliced('ui/bar_fill')]);
  const progressTip = label('0%', { fontSize: 26, outline: colors.brown });
  const pbProgress = make(ProgressBar, { bar, progressTip: progressTip[0], startLength: 34, endLength: BAR - 12 });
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
  return { boxBg, pbProgress, lbMsg: lbMsg[0], message, progress, title };
}

/** The tree of a first scene. */
export const entryScene = (name: string, parts: readonly (Component | Node)[]) =>
  node(name, {}, [make(Canvas), node('camera', {}, [make(Camera)]), ...parts]);

export const versionLabel = () => {
  const lbVersion = label('', { fontSize: 22, outline: colors.brown });
  return {
    lbVersion: lbVersion[0],
    version: node('version', {}, [...lbVersion, make(Widget, { left: 16, bottom: 12 })]),
  };
};
