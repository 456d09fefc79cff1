import type { ComponentClass } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node, type Prefab } from '../../engine/prefab.ts';
import { ConversationPanelCtrl } from '../../story/tachie/ConversationPanelCtrl.ts';
import conversationPanel from '../../story/tachie/conversation_panel.prefab.ts';
import { TachieRoleCtrl } from '../../story/tachie/TachieRoleCtrl.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { button, captionLook } from '../../ui/widgets/button.ts';
import { whole } from '../../ui/widgets/layer.ts';
import { label } from '../../ui/widgets/text.ts';
import type { SpeakersPop } from './SpeakersPop.ts';

interface Speaker {
  portrait: Prefab;
  face: string;
}

/** The two portraits, what they say, and the ways on and out. */
export function speakers(name: string, type: ComponentClass<SpeakersPop>, one: Speaker, other: Speaker): Node {
  const role = ({ portrait, face }: Speaker, x: number) => {
    const built = Object.assign(portrait.build(), { x, y: -330, scale: 0.86 });
    const made = built.getComponent(TachieRoleCtrl)!;
    made.curFrameId = face;
    return made;
  };
  const [first, second] = [role(one, -200), role(other, 200)];
  const conversationNode = Object.assign(conversationPanel.build(), { y: -460 });
  const btnNext = make(ButtonFixed, { pressedScale: 1 });
  const btnSkip = button('skip', { x: 300, y: 560, color: 'blue', size: [170, 84] }, [
    ...label(textOf(['跳过', 'Skip']), captionLook('blue')),
  ]);
  return node(name, {}, [
    whole(),
    make(type, {
      ...{ btnSkip, btnNext, conversationNode, first, second },
      conversation: conversationNode.getComponent(ConversationPanelCtrl)!,
    }),
    node('next', {}, [whole(), btnNext]),
    ...[first.node, second.node, conversationNode, btnSkip.node],
  ]);
}
