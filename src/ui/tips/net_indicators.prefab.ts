import type { FrameName } from '../../engine/frames.gen.ts';
import { node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../i18n/i18nKeys.ts';
import type { TextKey } from '../i18n/languages.ts';
import { picture, sliced } from '../widgets/panel.ts';
import { text } from '../widgets/text.ts';

const indicator = (name: string, y: number, icon: FrameName, key: TextKey) =>
  node(name, { y, size: [640, 76], active: false }, [
    sliced('ui/toast'),
    node('icon', { x: -272, size: [48, 48] }, [picture(icon)]),
    node('text', { x: 28, size: [520, 60] }, text(key, { fontSize: 26, overflow: 'shrink' })),
  ]);

export default prefab(() =>
  node('net_indicators', {}, [
    indicator('weak_net', 0, 'icon/signal', i18nKeys.COMMON_BAD_NETWORK_MSG),
    indicator('sync_error', -88, 'icon/sync', i18nKeys.COMMON_BAD_NETWORK_AND_SYNCING_MSG),
  ]),
);
