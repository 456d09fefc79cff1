import { openServices } from '../core/services.ts';
import { openDevPage } from '../devtools/page/openDevPage.ts';
import { assets } from '../engine/assets/assets.ts';
import { assetLists } from './assetLists.ts';

assets.open(assetLists);
await openDevPage(async () => {
  const { serviceList } = await import('./serviceList.ts');
  openServices(serviceList);
});
