import { prefab } from '../../engine/prefab.ts';
import { DiamondPop } from './CurrencyPackPop.ts';
import { currencyPack } from './currencyPack.ts';

export default prefab(() =>
  currencyPack('diamond', DiamondPop, {
    title: ['闪亮钻石匣', 'Casket of Diamonds'],
    words: ['差几颗钻石？打开匣子就有。', 'A few diamonds short? Open the casket.'],
    frame: 'offer/diamond',
    color: 0xa06be0,
  }),
);
