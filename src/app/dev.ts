import { openServices } from '../core/services.ts';
import { openDevPage } from '../devtools/page/openDevPage.ts';

await openDevPage(async () => {
  const { serviceList } = await import('./serviceList.ts');
  openServices(serviceList);
});
