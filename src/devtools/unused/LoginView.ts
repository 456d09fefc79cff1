import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { assets } from '../../engine/assets/assets.ts';
import { platform } from '../../engine/platform.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { EditBox } from '../../engine/ui/EditBox.ts';

const USER_INFO_SECONDS = 10;

/** The barest way into the game: an id and a button. */
export class LoginView extends BaseComponent {
  static override readonly type = 'LoginView';
  inputTxt!: EditBox;
  loginBtn!: Button;
  audioPrefab!: Prefab;
  private isEntering = false;

  protected onLoad(): void {
    TCContext.persistNode.add(this.audioPrefab.build());
    services.tableManager.load();
    this.onEvent(EVT.CS_LOGIN_SUCCESS, this.enter);
  }
  override start(): void {
    this.inputTxt.text = platform.storage.get('openid') ?? '';
    this.loginBtn.node.on('click', this.login, this);
  }

  private async login(): Promise<void> {
    playSound(AudioName.BUTTON_CLICK);
    const openid = this.inputTxt.text;
    if (!openid) {
      this.logger.debug('请输入账号...');
      return;
    }
    platform.storage.set('openid', openid);
    services.loginModule.sendLoginReq(openid);
  }

  private async enter(): Promise<void> {
    const record = services.eventMgr.waitForEventAsync(EVT.CS_USERINFO_UPDATED, USER_INFO_SECONDS);
    services.loginModule.sendGetUserInfoReq();
    try {
      await Promise.all([record.then(() => this.prepare()), assets.preloadScene('Game')]);
      if (this.isEntering) return; // the connection was opened anew meanwhile, and both have waited
      this.isEntering = true;
      await assets.openScene('Game');
    } catch (error) {
      this.isEntering = false;
      this.logger.error(error); // the button is still there
    }
  }
  private async prepare(): Promise<void> {
    const { dataManager, cgCtrl } = services;
    if (!dataManager.isNewPlayer) return;
    dataManager.curView = E_curView.Estate;
    await cgCtrl.load('guide/cg');
  }
}
