export abstract class TCModuleBase {
  onInitialize?(): void;
  onPostInitialized?(): void;
}

/** Makes modules by their keys. All exist before the first one begins. */
export class TCModuleManager {
  private readonly classes = new Map<string, new () => TCModuleBase>();
  private modules: ReadonlyMap<string, TCModuleBase> | null = null;

  register(key: string, type: new () => TCModuleBase): void {
    this.classes.set(key, type);
  }
  /** Runs once. */
  initialize(): void {
    if (this.modules) return;
    this.modules = new Map([...this.classes].map(([key, type]) => [key, new type()]));
    for (const module of this.modules.values()) module.onInitialize?.();
    for (const module of this.modules.values()) module.onPostInitialized?.();
  }
  get(key: string): TCModuleBase | undefined {
    return this.modules?.get(key);
  }
}
