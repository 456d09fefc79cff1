import { LazyLoadAsset } from '../../core/LazyLoadAsset.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { NetTips } from './NetTips.ts';

export default prefab(() => {
  const loader = make(LazyLoadAsset, { _assetUUID: 'ui/tips/net_indicators' });
  return node('net_tips', {}, [loader, make(NetTips, { loader })]);
});
