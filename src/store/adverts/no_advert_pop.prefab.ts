import { make, node, prefab } from '../../engine/prefab.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, inset, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { NoAdvertPop } from './NoAdvertPop.ts';

const size = [640, 680] as const;
const TITLE = ['影片还没到', 'No Video Yet'] as const;
const WAY_OUT = [
  '放映机还在找片子。\n想现在就领，可以用这些：',
  'The projector needs a moment.\nTo claim now, use one of these:',
] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const price = (frame: 'money/advert' | 'money/diamond', x: number, caption: ReturnType<typeof text>) => {
    const number = label('0', { fontSize: 48, outline: colors.brown });
    const color = frame === 'money/advert' ? 'green' : 'blue';
    const made = priceButton(`${color}`, { color, x, y: -200, size: [260, 112] }, [caption]);
    const held = node('price', { x, y: 66, size: [190, 130] }, [
      node('icon', { x: -34, size: [96, 96] }, [picture(frame)]),
      node('number', { x: 50 }, number),
    ]);
    const helper = make(ButtonHelperCanGray, { forGnd: [made.face] });
    made.node.attach(helper);
    return { made, number, helper, held };
  };
  const ticket = price('money/advert', -140, text(i18nKeys.AD_USE_AD_TICKET, captionLook('green', 32)));
  const buy = price('money/diamond', 140, text(i18nKeys.COMMON_CLAIM, captionLook('blue', 32)));
  return node('no_advert_pop', { size }, [
    make(NoAdvertPop, {
      closeBtn,
      buy: buy.made,
      buyCount: buy.number,
      buyBtnHelper: buy.helper,
      ticket: ticket.made,
      ticketNum: ticket.number,
      ticketBtnHelper: ticket.helper,
    }),
    panel({ size, title: label(textOf(TITLE), titleLook), closeBtn }, [
      node('projector', { y: 196, size: [130, 130] }, [picture('icon/video')]),
      node('text', { y: 78, size: [540, 90] }, label(textOf(WAY_OUT), { ...bodyLook, fontSize: 30, wrap: 540 })),
      inset('prices', { y: -136, size: [570, 280] }, [ticket.held, buy.held]),
      ticket.made.node,
      buy.made.node,
    ]),
  ]);
});
