import { type Asset, assets } from '../engine/assets/assets.ts';
import { Component } from '../engine/Component.ts';

/** Holds one reference to each asset that its node uses, until the node is destroyed. */
export class AutoReleaseAssets extends Component {
  static override readonly type = 'tc.AutoReleaseAssets';
  private readonly _dynamicAssets = new Set<Asset>();

  addAutoReleaseAsset(asset: Asset | null | undefined): void {
    // one that isn't loaded can't be held, and must not be let go later
    if (!asset || this._dynamicAssets.has(asset) || assets.countOf(asset) === undefined) return;
    assets.retain(asset);
    this._dynamicAssets.add(asset);
  }
  protected onDestroy() {
    for (const asset of this._dynamicAssets) assets.release(asset);
    this._dynamicAssets.clear();
  }
}
