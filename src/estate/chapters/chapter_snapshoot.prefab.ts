/*
 * Builds the popup with a chapter's large picture: a panel with a close button around a single
 * sprite.
 */
import '../../engine/frames/estate.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { panel } from '../../ui/widgets/panel.ts';
import { AssemblyEstateChapterSnapshootPop } from './AssemblyEstateChapterSnapshootPop.ts';

const PICTURE = [680, 510] as const;
/**
 * Leaves 30 on each side of the picture, which makes 740 by 570.
 */
const size = [PICTURE[0] + 60, PICTURE[1] + 60] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const snapshoot = make(Sprite);
  // The `PathSprite` shares the sprite's node, since the popup looks for it there to set the path.
  const root = panel({ size, closeBtn }, [
    make(AssemblyEstateChapterSnapshootPop, { closeBtn, snapshoot }),
    node('snapshoot', { y: 2, size: PICTURE }, [snapshoot, make(PathSprite)]),
  ]);
  root.name = 'chapter_snapshoot';
  return root;
});
