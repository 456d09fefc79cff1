import { prefab } from '../../engine/prefab.ts';
import { GoldPop } from './CurrencyPackPop.ts';
import { currencyPack } from './currencyPack.ts';

export default prefab(() =>
  currencyPack('gold', GoldPop, {
    title: ['满满金币箱', 'Chest of Coins'],
    words: ['金币不够了？这些够花好一阵子。', 'Short of coins? These last for a good while.'],
    frame: 'offer/gold',
    color: 0xffb648,
  }),
);
