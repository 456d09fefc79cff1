import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { AllEnvNativeAndroid, AllEnvWx } from '../../net/Env.ts';
import { SrvItem } from './SrvItem.ts';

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
    for (const [platformName, table] of Object.entries(TABLES))
      for (const [name, { DISP }] of Object.entries(table))
        if (name !== 'ProdEnv') this.addRow(platformName as PlatformName, name, DISP);

    const stored = platform.storage.get('srv_choose_platform') as PlatformName | null;
    const name = platform.storage.get('srv_choose_env_name') ?? '';
    // an environment that no longer exists gives way to the first
    const known = stored && TABLES[stored]?.[name] && name !== 'ProdEnv';
    this.choose(known ? stored : 'wx', known ? name : 'TestEnv');
  }

  private addRow(platformName: PlatformName, env: string, display: string): void {
    const row = this.content.add(this.srvItem.build());
    row.getComponent(SrvItem)!.show(display, platformName, env);
    row.on('click', () => {
      this.drop.active = false;
      this.choose(platformName, env);
    });
  }
  private choose(platformName: PlatformName, env: string): void {
    this.svrName.text = TABLES[platformName][env]!.DISP;
    services.networkManager.setEnv(platformName, env);
  }
}
