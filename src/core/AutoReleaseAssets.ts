import { type Asset, assets } from '../engine/assets/assets.ts';
import { Component } from '../engine/Component.ts';

/** Holds one reference to each asset that its node uses, until the node is destroyed. A copy of the node holds its own. */
export class AutoReleaseAssets extends Component {
  static override readonly type = 'tc.AutoReleaseAssets';
  static override readonly ownFields: readonly string[] = ['held'];
  private _dynamicAssets: readonly Asset[] = [];
  private readonly held = new Set<Asset>();

  addAutoReleaseAsset(asset: Asset | null | undefined): void {
    // one that isn't loaded can't be held, and must not be let go later
    if (!asset || this.held.has(asset) || assets.countOf(asset) === undefined) return;
    assets.retain(asset);
    this.held.add(asset);
    this._dynamicAssets = [...this.held];
  }
  protected onLoad() {
    for (const asset of this._dynamicAssets) this.addAutoReleaseAsset(asset);
  }
  /** Also on a node that was never shown, where onDestroy() doesn't come. */
  override _dispose(): void {
    super._dispose();
    for (const asset of this.held) assets.release(asset);
    this.held.clear();
  }
}
