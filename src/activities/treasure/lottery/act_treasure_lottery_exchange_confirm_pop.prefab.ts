import type { FrameName } from '../../../engine/frames.gen.ts';
import { make, node, prefab } from '../../../engine/prefab.ts';
import { Sprite } from '../../../engine/Sprite.ts';
import { Layout } from '../../../engine/ui/Layout.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../../ui/i18n/textOf.ts';
import { buttonSize, captionLook, closeButton } from '../../../ui/widgets/button.ts';
import { colors } from '../../../ui/widgets/colors.ts';
import { bodyLook, inset, panel, picture, titleLook } from '../../../ui/widgets/panel.ts';
import { priceButton } from '../../../ui/widgets/price.ts';
import { label, text } from '../../../ui/widgets/text.ts';
import { counter } from '../counter.ts';
import { ActTreasureLotteryExchangeConfirmPop } from './ActTreasureLotteryExchangeConfirmPop.ts';

const size = [680, 780] as const;
const TICKET = 'prop_icon/prop_4_2_1';

function side(name: string, x: number, frame: FrameName) {
  const number = label('', { fontSize: 50, color: colors.violet });
  const made = node(name, { x }, [
    node('icon', { y: 28, size: [130, 130] }, [picture(frame)]),
    node('number', { y: -66 }, number),
  ]);
  return { made, number };
}

export default prefab(() => {
  const closeBtn = closeButton();
  const [tickets, diamonds] = [counter('tickets', TICKET), counter('diamonds', 'property/5-1')];
  tickets.made.x = -100;
  diamonds.made.x = 100;
  const [given, got] = [side('given', -170, 'property/5-1'), side('got', 170, TICKET)];
  const lack = label('', { fontSize: 40, color: colors.violet });
  const confirm = priceButton('confirm', { y: -290, color: 'green', size: buttonSize.large }, [
    text(i18nKeys.ACT_TREASURE_EXCHANGE, captionLook('green', 44)),
  ]);
  return node('act_treasure_lottery_exchange_confirm_pop', { size }, [
    make(ActTreasureLotteryExchangeConfirmPop, {
      closeBtn,
      lbConfirm: confirm,
      lbCurLotteryNum: tickets.number,
      lbCurDiamond: diamonds.number,
      lbUseDiamondNum: given.number,
      lbExchangeLotteryNum: got.number,
      lbLackLotteryNum: lack,
    }),
    panel({ size, title: label(textOf(['兑换寻宝券', 'More Tickets']), titleLook), closeBtn }, [
      node('owned', { y: 268 }, [tickets.made, diamonds.made]),
      node('words', { y: 184, size: [600, 84] }, [
        text(i18nKeys.ACT_TREASURE_NO_ENOUGH, { ...bodyLook, fontSize: 32, wrap: 600, overflow: 'shrink' }),
      ]),
      node('lack', { y: 110 }, [
        make(Layout, { kind: 'row', gap: 6, grows: true }),
        node('ticket', { size: [64, 64] }, [picture(TICKET)]),
        node('times', {}, label('×', { fontSize: 34, color: colors.violet })),
        node('count', {}, lack),
      ]),
      inset('exchange', { y: -70, size: [600, 250] }, [
        given.made,
        node('arrow', { size: [52, 74], angle: 180 }, [make(Sprite, { frame: 'ui/arrow', color: 0xe8973f })]),
        got.made,
      ]),
      confirm.node,
    ]),
  ]);
});
