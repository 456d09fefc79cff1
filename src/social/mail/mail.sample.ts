import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { MailMessageType } from '../../net/schema/enums.ts';
import { MailInfo } from '../../net/schema/gen/gamesrv.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { sampleRewards } from '../../wallet/rewards/sampleRewards.ts';
import { MailPop } from './MailPop.ts';

const mail = (title: string, changes: Partial<MailInfo>) =>
  MailInfo.fromPartial({ Title: title, Expire: 28, Props: sampleRewards.slice(0, 1), ...changes });

/** A new mail, one that was read, one that was claimed and one without a gift; none of the player's own. */
const sample: Sample = (root) => {
  const titles = [
    textOf(['欢迎回家！', 'Welcome home!']),
    textOf(['下雨啦', "It's raining"]),
    textOf(['你回来啦！', "You're back!"]),
    textOf(['来自远方的一封很长很长的信', 'A very long letter from very far away']),
  ] as const;
  services.dataManager.gotMailList([
    mail(titles[0], { MailMessageType: MailMessageType.ANNOUNCEMENT }),
    mail(titles[1], { Read: true }),
    mail(titles[2], { Read: true, received: true, Expire: 3 }),
    mail(titles[3], { Read: true, Props: [], Expire: 1 }),
  ]);
  root.getComponent(MailPop)!.onBeforeOpen();
};
export default sample;
