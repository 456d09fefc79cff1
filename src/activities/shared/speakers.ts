import type { Node } from '../../engine/Node.ts';
import { make, node, type Part, type Prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { ConversationPanelCtrl } from '../../story/tachie/ConversationPanelCtrl.ts';
import conversationPanel from '../../story/tachie/conversation_panel.prefab.ts';
import { TachieRoleCtrl } from '../../story/tachie/TachieRoleCtrl.ts';
import { ScreenButton } from '../../ui/buttons/ScreenButton.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { layer, whole } from '../../ui/widgets/layer.ts';
import { label } from '../../ui/widgets/text.ts';
import type { SpeakersPop } from './SpeakersPop.ts';

interface Speaker {
  portrait: Prefab;
  face: string;
}
type Parts = Pick<SpeakersPop, 'btnSkip' | 'btnNext' | 'conversationNode' | 'conversation'>;

/** farther than any screen reaches */
const FAR = 3000;

/** The two portraits, what they say, and the ways on and out. `made` gets them for the popup's component. */
export function speakers(
  name: string,
  [left, right]: readonly [Speaker, Speaker],
  made: (parts: Parts, left: TachieRoleCtrl, right: TachieRoleCtrl) => SpeakersPop,
  others: readonly Part[] = [],
): Node {
  const role = ({ portrait, face }: Speaker, x: number) => {
    const built = Object.assign(portrait.build(), { x, y: -330, scale: 0.86 });
    const made = built.getComponent(TachieRoleCtrl)!;
    made.curFrameId = face;
    return made;
  };
  const [first, second] = [role(left, -200), role(right, 200)];
  const panel = Object.assign(conversationPanel.build(), { y: -460 });
  const conversation = panel.getComponent(ConversationPanelCtrl)!;
  const btnNext = make(ScreenButton);
  const conversationNode = layer('conversation', [
    node('dark', { size: [FAR, FAR] }, [
      make(Sprite, { frame: 'ui/white', kind: 'sliced', color: 0x000000, alpha: 128 }),
    ]),
    layer('next', [btnNext]),
    first.node,
    second.node,
    panel,
  ]);
  const btnSkip = button('skip', { x: 290, y: -650, color: 'blue', size: [170, 84] }, [
    label(textOf(['跳过', 'Skip']), captionLook('blue')),
  ]);
  return node(name, {}, [
    whole(),
    made({ btnSkip, btnNext, conversationNode, conversation }, first, second),
    conversationNode,
    ...others,
    btnSkip.node,
  ]);
}
