import { Animation } from '../engine/motion/Animation.ts';
import type { AnimationState } from '../engine/motion/AnimationState.ts';
import type { Node } from '../engine/Node.ts';
import { Logger } from './Logger.ts';
import { services } from './services.ts';

/** Plays the project's named clips on any node. */
export const ViewUtils = {
  createAnimationStateAtNode(node: Node, clipName: string, stateName = `${node.id}`): AnimationState | null {
    const clip = services.projectConfig.getClip(clipName);
    if (!clip) {
      new Logger('ViewUtils').warn('animation clip not found >', clipName);
      return null;
    }
    return node.getOrAddComponent(Animation).createState(clip, stateName);
  },
  async playAnimationAtNodeAsync(node: Node, clipName: string): Promise<void> {
    await ViewUtils.createAnimationStateAtNode(node, clipName)?.playAsync();
  },
};
