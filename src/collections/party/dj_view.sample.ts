import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { platform } from '../../engine/platform.ts';
import { KTVBoxInfo, KTVUserInfo } from '../../net/schema/gen/gamesrv.ts';
import { DjView } from './DjView.ts';

/** A full floor at some hour of the day; the gift opens at once. */
const party =
  (hour: number): Sample =>
  async (root) => {
    const { djModule } = services;
    const names = [
      'Mimi',
      'Luna',
      'Leo Chen',
      'Milo',
      'Coco 77',
      'Ivy',
      'Bobo',
      'Theo',
      'Kiki Star',
      'Nora',
      'Lulu',
      'Kai',
    ];
    Object.assign(djModule, {
      isFinishNewbie: true,
      detailLoaded: true,
      boxInfoTime: services.timeHolder.getTime(),
      boxInfo: KTVBoxInfo.fromPartial({ BoxLeftTime: 8 }),
      userList: names.map((Name, i) =>
        KTVUserInfo.fromPartial({ UID: i === 3 ? '' : `${i}`, Name, CurrentDressSuitID: (i * 5 + 13) % 14 }),
      ),
      loadDetail: async () => true,
    });
    const { now } = platform;
    platform.now = () => new Date(now()).setHours(hour);
    try {
      await root.getComponent(DjView)!.prepare();
    } finally {
      platform.now = now;
    }
  };
export default party(12);
export const night = party(22);
