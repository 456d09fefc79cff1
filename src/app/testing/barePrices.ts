import { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Button } from '../../engine/ui/Button.ts';
import { PriceButton } from '../../ui/buttons/PriceButton.ts';

/** The first leads to the popup that asks for the crystals, the second gives a reward. */
const FREE = ['task_bubble', 'common_rewards'];
const CURRENCY = /^(property|money)\/|^icon\/(gold|diamond)$|^prop_icon\/prop_4_/;

/** The node with all below it that belongs to no further button. */
const partsOf = (node: Node): Node[] => [
  node,
  ...node.children.filter((child) => !child.getComponent(Button)).flatMap(partsOf),
];

function showsPrice(button: Node): boolean {
  const parts = partsOf(button);
  const pictures = parts.map((part) => `${part.getComponent(Sprite)?.frame}`);
  const texts = parts.map((part) => part.getComponent(Label)?.plainText ?? '');
  if (pictures.includes('ui/counter')) return false; // it tells what one has
  const isInCurrency =
    pictures.some((picture) => CURRENCY.test(picture)) && texts.some((text) => /^[x×]?\d/i.test(text));
  return isInCurrency || pictures.includes('icon/video') || texts.some((text) => /[$￥]|\d元/.test(text));
}

/** The buttons of a view that show a price and weren't made by priceButton(), so that hasty taps would pay it. */
export const barePrices = (shown: Node): string[] =>
  shown
    .findComponents(Button)
    .filter((button) => !(button instanceof PriceButton) && showsPrice(button.node))
    .filter(({ node }) => !FREE.includes(node.name))
    .map(({ node }) => node.path);
