import { assets } from '../engine/assets/assets.ts';
import type { Node } from '../engine/Node.ts';
import { platform } from '../engine/platform.ts';
import type { Prefab } from '../engine/prefab.ts';
import { Feature } from './async/Feature.ts';
import { BaseComponent } from './BaseComponent.ts';

/** Makes a large view when it is first asked for, and can drop it again. */
export class LazyLoadAsset extends BaseComponent {
  static override readonly type = 'tc.LazyLoadAsset';
  _assetUUID = '';
  /** whether the view switcher drops the instance when it hides this view */
  isDestroyLazyOnDeactive = false;
  private _assetPrefab: Prefab | null = null;
  private _prefabInstance: Node | null = null;
  private _feature = new Feature<Node | null>();
  private _isLoading = false;

  get assetUUID(): string {
    return this._assetUUID;
  }
  get prefabInstance(): Node | null {
    return this._prefabInstance;
  }
  get isLoaded(): boolean {
    return this._prefabInstance !== null;
  }
  isLoading(id: string): boolean {
    return this._isLoading && id === this._assetUUID;
  }

  async loadAsync(): Promise<Node | null> {
    this.logger.info('Load async..');
    if (!this._assetUUID) return null;
    const { _feature } = this; // one that fails at once is followed by a new one
    this.load();
    return _feature.get();
  }
  load(): void {
    if (!this._assetUUID || this._prefabInstance || this._isLoading) return;
    if (this._assetPrefab) this.instantiate();
    else this.fetch(this._assetUUID);
  }
  private async fetch(id: string): Promise<void> {
    this._isLoading = true;
    let prefab: Prefab | null = null;
    try {
      prefab = await assets.load<Prefab>(id);
    } catch (error) {
      platform.print('error', error);
    }
    this._isLoading = false;
    if (prefab && this.isValid && id === this._assetUUID) {
      this._assetPrefab = prefab;
      assets.retain(prefab);
      this.instantiate();
      return;
    }
    this.giveUp();
  }
  private instantiate(): void {
    try {
      this._prefabInstance = this.node.add(this._assetPrefab!.build());
    } catch (error) {
      platform.print('error', error);
      this.giveUp();
      return;
    }
    this._feature.resolve(this._prefabInstance);
  }
  /** Those who wait go on with none; the next one starts anew. */
  private giveUp(): void {
    this._feature.resolve(null);
    this._feature = new Feature();
  }

  /** Drops the instance and keeps its prefab. */
  destroyLazy(): void {
    this._prefabInstance?.destroy();
    this._prefabInstance = null;
    if (!this._isLoading) this._feature = new Feature(); // else those who wait get the instance that is on its way
  }
  destroyAndReleaseAsset(): void {
    this.destroyLazy();
    if (this._assetPrefab) assets.release(this._assetPrefab);
    this._assetPrefab = null;
  }
  protected override onDestroy(): void {
    super.onDestroy();
    this.destroyAndReleaseAsset();
  }
}
