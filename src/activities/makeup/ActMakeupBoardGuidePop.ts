import { services } from '../../core/services.ts';
import type { TachieRoleCtrl } from '../../story/tachie/TachieRoleCtrl.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { SpeakersPop } from '../shared/SpeakersPop.ts';
import { MAKEUP_BOARD_THEME } from './ActMakeupBoardModule.ts';

type Lines = readonly (readonly [chinese: string, english: string])[];
const lines: { readonly [theme: number]: Lines } = {
  [MAKEUP_BOARD_THEME.MAYDAY]: [
    ['美好的下午时间~( •̀ ω •́ )y', 'What a lovely afternoon!'],
    ['好像..是时候来一杯下午茶了？', 'Is it... time for a cup of tea?'],
    ['欸？制作下午茶是从种树开始的吗？？', 'Wait, making tea begins with planting a tree?'],
    [
      '绿色生态纯天然无添加，淑女的饮食，当然要从第一步就开始嘛♥',
      'All natural, nothing added! A lady begins her tea at the very first step.',
    ],
  ],
  [MAKEUP_BOARD_THEME.CHILDRENS_DAY]: [
    ['这个地方，是小时候我的秘密基地！', 'This was my secret hideout when I was small!'],
    ['秘密基地？藏了很多小玩具那种？', 'A hideout? The kind with toys hidden in it?'],
    ['涂色画板和神奇工具箱！都是我童年那会儿藏在这里的！？', 'My paints and the wonder box! Did I hide all this here?'],
    ['看起来仿佛回到了从前啊~', 'It feels like going back in time.'],
  ],
};

/** Introduces the makeup board to those who come there for the first time. */
export class ActMakeupBoardGuidePop extends SpeakersPop {
  static override readonly type = 'ActMakeupBoardGuidePop';
  dog!: TachieRoleCtrl;
  girl!: TachieRoleCtrl;

  protected get roles(): [TachieRoleCtrl, TachieRoleCtrl] {
    return [this.dog, this.girl];
  }
  protected get lines(): readonly string[] {
    const own = lines[services.moduleManager.actMakeupBoardModule.themeID];
    return own?.map(textOf) ?? i18n.t(i18nKeys.ACT_MAKEUP_BOARD_GUIDE_CONTENT);
  }
  protected get speaker(): string {
    return i18n.t(i18nKeys.ACT_MAKEUP_BOARD_AVATAR_NAME);
  }
}
