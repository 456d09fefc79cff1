import { platform } from '../../engine/platform.ts';
import { TCModuleBase, TCModuleManager } from './TCModuleManager.ts';

const say = (...values: unknown[]) => platform.print('info', ...values);

class LoginModule extends TCModuleBase {
  override onInitialize(): void {
    say('LoginModule onInitialize');
  }
  override onPostInitialized(): void {
    say('LoginModule onPostInitialized');
  }
  login(): boolean {
    say('LoginModule login');
    return false;
  }
}
class PurchaseModule extends TCModuleBase {
  override onInitialize(): void {
    say('PurchaseModule onInitialize');
  }
  override onPostInitialized(): void {
    say('PurchaseModule onPostInitialized');
  }
  async buyGiftPack(id: string): Promise<boolean> {
    say('PurchaseModule buyGiftPack', id);
    return false;
  }
}

/** Tells in the log whether the registry makes and starts its modules in their order. */
export async function testModuleManager(): Promise<void> {
  say('testModuleManager START------ ');
  const manager = new TCModuleManager();
  Object.assign(globalThis, { ModuleMgr: manager });
  manager.register('LoginModule', LoginModule);
  manager.register('PurchaseModule', PurchaseModule);
  manager.initialize();
  (manager.get('LoginModule') as LoginModule).login();
  say('isSuccess:', await (manager.get('PurchaseModule') as PurchaseModule).buyGiftPack('id'));
  say('testModuleManager END------ ');
}
