/*
 * Fills a drop-down list with the server environments of two platforms and applies the one chosen.
 * On load it reads the stored choice, falls back to a default if that cannot be used, and passes
 * the result to the network manager. A press on a row takes the same path, so the names on screen
 * are refreshed in both cases.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { AllEnvNativeAndroid, AllEnvWx } from '../../net/Env.ts';
import { SrvItem } from './SrvItem.ts';

/**
 * The keys serve as platform names in storage and in each row, so renaming one makes stored
 * choices fall back to the default.
 */
const TABLES = { wx: AllEnvWx, android: AllEnvNativeAndroid };
type PlatformName = keyof typeof TABLES;

/** Chooses the server environment; the choice outlives the run. */
export class SrvChoose extends BaseComponent {
  static override readonly type = 'merge.SrvChoose';
  srvItem!: Prefab;
  drop!: Node;
  content!: Node;
  svrName!: Label;

  protected onLoad(): void {
    this.drop.active = false;
    this.node.on('click', () => {
      this.drop.active = !this.drop.active;
    });
    // Rows must exist before the first choice below, which also writes their names. ProdEnv gets
    // no row.
    for (const [platformName, table] of Object.entries(TABLES))
      for (const name of Object.keys(table)) if (name !== 'ProdEnv') this.addRow(platformName as PlatformName, name);

    const stored = platform.storage.get('srv_choose_platform') as PlatformName | null;
    const name = platform.storage.get('srv_choose_env_name') ?? '';
    // an environment that no longer exists gives way to the first
    const known = stored && TABLES[stored]?.[name] && name !== 'ProdEnv';
    // ProdEnv is refused even when stored: 'android' with 'ProdEnv' ends up as 'wx' with
    // 'TestEnv'.
    this.choose(known ? stored : 'wx', known ? name : 'TestEnv');
  }

  private addRow(platformName: PlatformName, env: string): void {
    const row = this.content.add(this.srvItem.build());
    // A row has to know its platform and environment before names are written, because its label
    // is looked up from them.
    Object.assign(row.getComponent(SrvItem)!, { platformName, env });
    row.on('click', () => {
      this.drop.active = false;
      this.choose(platformName, env);
    });
  }
  private choose(platformName: PlatformName, env: string): void {
    // The environment is set first, since the shown name is read from the current one. Storage is
    // not written in this class.
    services.networkManager.setEnv(platformName, env);
    this.showNames();
  }
  /** Writes them in the language of the moment. */
  showNames(): void {
    this.svrName.text = services.Env.DISP;
    for (const { svrName, platformName, env } of this.content.findComponents(SrvItem))
      svrName.text = TABLES[platformName][env]!.DISP;
  }
}
