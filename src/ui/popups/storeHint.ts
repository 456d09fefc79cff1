import { PropertyType } from '../../net/schema/enums.ts';
import { i18n } from '../i18n/i18n.ts';
import { openStore, StorePlace } from '../openStore.ts';
import type { TipsParam } from './TipsParam.ts';

/** What the hint dialog shows when a currency is short: its button leads to the store, and `onGo` runs after that. */
export function storeHint(title: string, tip: string, lacking: PropertyType, onGo: () => void): TipsParam {
  const goToStore = () => {
    openStore(lacking === PropertyType.Diamond ? StorePlace.DIAMONDS : StorePlace.GOLD);
    onGo();
  };
  return [
    title,
    { type: 1, tip, iconType: lacking },
    { active: true, icon: '', name: i18n.t('common.goto'), func: goToStore },
    { active: false },
  ];
}
