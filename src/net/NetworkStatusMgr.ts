import { Singleton } from '../core/Singleton.ts';

/** Whether the device has a network. Nothing watches it, so it always says yes. */
export class NetworkStatusMgr extends Singleton<NetworkStatusMgr>() {
  isConnected = true;
}
