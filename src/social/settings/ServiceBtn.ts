import { services } from '../../core/services.ts';
import { platform } from '../../engine/platform.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { toast } from '../../ui/tips/toast.ts';

/** Opens the customer service, a mini program of its own, and tells it who asks. */
export class ServiceBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.ServiceBtn';

  protected override _openPop(): void {
    const { host } = platform;
    if (host?.openMiniProgram) this.openService();
    else toast(i18nKeys.COMMON_NOT_AVAILABLE_MSG);
  }
  private async openService(): Promise<void> {
    const { wxConfig, dataManager, estateManager } = services;
    const data = {
      game_appid: wxConfig.appid,
      game_openid: platform.storage.get('openid') ?? '',
      level: dataManager.property.star,
      check_point: estateManager.loadedStageId || estateManager.curStageId,
      zone_id: '0',
      role_id: dataManager.userInfo?.Uid ?? '',
      name: '',
    };
    const program = { appid: wxConfig.customServiceAppId, path: 'pages/index/index', data };
    try {
      await platform.host!.openMiniProgram!(program);
      this.logger.info('customer service opened');
    } catch (error) {
      this.logger.error('customer service', error);
    }
  }
}
