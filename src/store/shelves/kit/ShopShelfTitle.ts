import { BaseComponent } from '../../../core/BaseComponent.ts';
import { Formatter } from '../../../core/Formatter.ts';
import { services } from '../../../core/services.ts';
import { TIME_TYPE } from '../../../core/time/TIME_TYPE.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Picture, Sprite } from '../../../engine/Sprite.ts';
import type { ShopShelfType } from '../../../net/schema/enums.ts';
import { i18n } from '../../../ui/i18n/i18n.ts';
import type { TextKey } from '../../../ui/i18n/languages.ts';
import type { ViewStack } from '../../../ui/views/ViewStack.ts';

/** What names a shelf. */
export interface ShopShelfTitleSpriteConfig {
  readonly shelfType: ShopShelfType;
  readonly spriteFrame: Picture;
  readonly name: TextKey;
}

/** The title of a shelf, with the time until it fills up again. */
export class ShopShelfTitle extends BaseComponent {
  static override readonly type = 'ui.ShopShelfTitle';
  /** "can_refresh" or "no_refresh" */
  vsIfRefresh!: ViewStack;
  spTitleCanRefresh!: Sprite;
  spTitleNoRefresh!: Sprite;
  lbRefreshTime!: Label;
  lbName!: Label;
  titleSpriteFrameConfig: readonly ShopShelfTitleSpriteConfig[] = [];
  private end = 0;

  init(shelfType: ShopShelfType, canRefresh: boolean, nextRefreshTime: number): void {
    const { timeManager } = services;
    this.end = nextRefreshTime;
    this.vsIfRefresh.currentViewStack = canRefresh ? 'can_refresh' : 'no_refresh';
    const found = this.titleSpriteFrameConfig.find((config) => config.shelfType === shelfType);
    (canRefresh ? this.spTitleCanRefresh : this.spTitleNoRefresh).frame = found?.spriteFrame ?? null;
    this.lbName.text = found ? i18n.t(found.name) : '';
    if (!canRefresh) {
      timeManager.unregister(this, TIME_TYPE.SECOND);
      return;
    }
    timeManager.register(this, TIME_TYPE.SECOND);
    this.uniUpdate();
  }
  uniUpdate(): void {
    this.lbRefreshTime.text = Formatter.formatTime_day(Math.max(0, this.end - services.timeHolder.getTimeSec()));
  }
  protected override onDestroy(): void {
    super.onDestroy();
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }
}
