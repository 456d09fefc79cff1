import { WXSubscribeType } from '../../net/schema/enums.ts';

/** A kind of message to which a player can subscribe. */
export interface SubscribeTemplate {
  readonly kind: WXSubscribeType;
  readonly name: string;
  /** only these are offered */
  readonly isEnabled: boolean;
  /** the id under which the mini-game's owner has registered it, or the runtime's own name of it */
  readonly id: string;
}

/** From this version on the runtime itself tells players what is new. */
const SYSTEM_MESSAGES = [2, 32, 1];

export function hasSystemMessages(sdkVersion: string): boolean {
  const parts = sdkVersion.split('.').map(Number);
  const at = SYSTEM_MESSAGES.findIndex((part, i) => (parts[i] ?? 0) !== part);
  return at < 0 || (parts[at] ?? 0) > SYSTEM_MESSAGES[at]!;
}

const template = (kind: WXSubscribeType, name: string, id: string, isEnabled = true): SubscribeTemplate => ({
  kind,
  name,
  id,
  isEnabled,
});
const { WXSubscribeTypeVerUpdate, WXSubscribeTypePowerRecovery, WXSubscribeTypeMail } = WXSubscribeType;
const { WXSubscribeTypeAct, WXSubscribeTypeJigsaw } = WXSubscribeType;

/** In the order in which their states are read. */
export const templates = (isSystem: boolean): readonly SubscribeTemplate[] => [
  isSystem
    ? template(WXSubscribeTypeVerUpdate, 'SYS_VER_UPDATE', 'SYS_MSG_TYPE_WHATS_NEW')
    : template(WXSubscribeTypeVerUpdate, 'VER_UPDATE', 'Yt5Gn-Kp8Wx2-Zq7Rc4Vm9Bh3Ls6Dj1Fw0Nu5Ea8OkM'),
  template(WXSubscribeTypePowerRecovery, 'POWER_RECOVERY', 'Qm3Zr8TqLp2Wc7Nv-Hx5Bk9Jd4Fs6Gy1Ta0Pe_Uo2Rw', false),
  template(WXSubscribeTypeMail, 'MAIL', 'Vn7Kx2Pd9Lq4Zb6Mt-Wr3Ys8Jc1Hf5Ge0Ua7Ti2Oe4K'),
  template(WXSubscribeTypeAct, 'ACT', 'Ju4Wo9Ec2Rn7Tk5Ly-Pb8Qz3Md6Xs1Fv0Hg4Ca9Sw2B'),
  template(WXSubscribeTypeJigsaw, 'JIGSAW', '', false),
];
