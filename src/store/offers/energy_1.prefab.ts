import { prefab } from '../../engine/prefab.ts';
import { Energy1Pop } from './CurrencyPackPop.ts';
import { currencyPack } from './currencyPack.ts';

export default prefab(() =>
  currencyPack('energy_1', Energy1Pop, {
    title: ['活力补给', 'Energy Boost'],
    words: ['体力用完啦？喝一口，继续合成！', 'Low on energy? Merge on!'],
    frame: 'offer/energy',
    color: 0x58b8f0,
  }),
);
