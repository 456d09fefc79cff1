import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { MagicBottleGetStatusRsp } from '../../net/schema/gen/gamesrv.ts';

const show =
  (CurrPoints: number): Sample =>
  () => {
    const EndTimeTS = services.timeHolder.getTimeSec() + 400_000;
    const reply = MagicBottleGetStatusRsp.fromPartial({ EndTimeTS, CurrPoints, PointsArr: [300, 600, 1200] });
    services.eventMgr.emit(EVT.MAGIC_BOTTLE_GET_STATUS_ACK, { ...reply, IsOpen: true, GiftPackID: 2602, gear: 1 });
  };
export default show(750);
export const filling = show(90);
export const full = show(1200);
