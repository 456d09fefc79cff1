import type { Node, NodeProps } from '../../engine/Node.ts';
import { make } from '../../engine/prefab.ts';
import { ImageLoader } from '../pictures/ImageLoader.ts';
import { OwnHead } from '../pictures/OwnHead.ts';
import { avatar } from './avatar.ts';

/** The player's own head; `side` is that of the frame. */
export function ownHead(side: number, props: NodeProps = {}): Node {
  const { frame, node, scaler } = avatar(side, props);
  const loader = make(ImageLoader);
  node.attach(loader);
  node.attach(make(OwnHead, { loader, head: scaler, frame }));
  return node;
}
