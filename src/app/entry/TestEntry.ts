import { services } from '../../core/services.ts';
import type { SrvChoose } from '../../devtools/login/SrvChoose.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import type { EditBox } from '../../engine/ui/EditBox.ts';
import type { Toggle, ToggleGroup } from '../../engine/ui/Toggle.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { refuse } from '../../ui/tips/refuse.ts';
import { EntryScene } from './EntryScene.ts';

const USER_INFO_SECONDS = 10;
const LANGUAGES = ['zh', 'en'];

/** The developers' first scene: whoever types an id is that player. */
export class TestEntry extends EntryScene {
  static override readonly type = 'game.TestEntry';
  inputTxt!: EditBox;
  boxMsg!: Node;
  /** all that the developer fills in */
  form!: Node;
  /** one toggle for each language, in the order of LANGUAGES */
  langToggleGroup!: ToggleGroup;
  auditModeToggle!: Toggle;
  servers!: SrvChoose;

  protected onLoad(): void {
    for (const [i, toggle] of this.langToggleGroup.toggles.entries()) {
      toggle.isOn = LANGUAGES[i] === i18n.language;
      toggle.node.on('toggled', () => toggle.isOn && this.changeLanguage(LANGUAGES[i]!), this);
    }
    this.listen();
    this.boxMsg.active = false;
    this.inputTxt.text = platform.storage.get('openid') ?? '';
    this.inputTxt.node.on('entered', () => this.loginBtn.interactable && this.loginBtn.node.emit('click'));
    if (services.wxConfig.automaticTest) services.autoMaticTestCtrl?.start();
    this.auditModeToggle.isOn = false;
    this.auditModeToggle.node.on('toggled', () => {
      services.loginModule.forceAuditMode = this.auditModeToggle.isOn;
    });
  }
  private changeLanguage(language: string): void {
    platform.print('info', language);
    i18n.init(language);
    i18n.updateSceneRenderers();
    this.servers.showNames();
  }

  protected async login(): Promise<void> {
    const { Env, loginModule } = services;
    AutoGenReportManger._addr = Env.REPORTURL;
    const openid = this.inputTxt.text;
    if (!openid) {
      this.logger.debug('请输入账号...');
      refuse(this.inputTxt.node);
      this.inputTxt.edit();
      return;
    }
    this.beginLogin(i18n.t(i18nKeys.LOGIN_LOGIN_STEP_IN_LOGIN));
    this.boxMsg.active = true;
    this.safeInvoke(() => platform.storage.set('openid', openid));
    await loginModule.prepare();
    loginModule.sendLoginReq(openid);
  }

  protected override offerLogin(): void {
    super.offerLogin();
    this.form.active = true;
  }

  protected async whenConnected(): Promise<void> {
    if (!(await this.loadPlayer(USER_INFO_SECONDS))) return;
    if (services.dataManager.isNewPlayer) this.attempt(this.loadStory());
    else this.skipStory();

    this.form.active = false;
    this.beginLoading(i18n.t(i18nKeys.LOGIN_LOGIN_STEP_LOGIN_SUCC_MSG));
    await this.loadClips();
    await this.loadGameScene();
  }
  private async loadStory(): Promise<void> {
    await this.loadFilm(i18n.language === 'zh' ? 'guide/cg' : 'guide/cg-en');
    await this.loadFirstStage();
  }

  protected get openingMessage(): string {
    return i18n.t(i18nKeys.LOGIN_LOGIN_STEP_LOAD_SUCC_MSG);
  }
}
