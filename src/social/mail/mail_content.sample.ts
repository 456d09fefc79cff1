/*
 * Shows the mail popup with a made-up letter and two, eight or no rewards, by selecting a mail in
 * the data manager and then running the popup's opening hook.
 */
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { fillThings, sampleRewards } from '../../wallet/rewards/sampleRewards.ts';
import { MailContentPop } from './MailContentPop.ts';
import { MailData } from './MailData.ts';

const show =
  (rewards: number): Sample =>
  (root) => {
    fillThings();
    services.dataManager.selMail = Object.assign(new MailData(), {
      title: textOf(['云上来的明信片', 'Postcard from a cloud']),
      detail: {
        content: textOf([
          '亲爱的大家：我正在天上请客人。大雁说来，云说看天气。请把茶热着，我四点就回来！\n\n—— 梅子奶奶',
          "Dear all, I'm up in the sky, inviting people. The geese said yes. The clouds said it depends on the weather. Keep the tea warm, I'll be back by four!\n\n— Granny Plum",
        ]),
        props: sampleRewards.slice(0, rewards),
      },
    });
    // The hook is called by hand, and after selMail is set, so that the sample mail is already the
    // selected one.
    root.getComponent(MailContentPop)!.onBeforeOpen();
  };
export default show(2);
export const many = show(8);
/**
 * No rewards means an empty props list, not a missing one.
 */
export const plain = show(0);
