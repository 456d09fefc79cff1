import { type Asset, assets } from '../engine/assets/assets.ts';
import { Component, type ComponentClass } from '../engine/Component.ts';
import { AutoReleaseAssets } from './AutoReleaseAssets.ts';
import type { EVT } from './EVT.ts';
import type { EventCallback } from './events/EventManager.ts';
import { TCEvent } from './events/TCEvent.ts';
import { Logger } from './Logger.ts';
import { getClassName } from './Module.ts';
import { services } from './services.ts';
import { TCContext } from './TCContext.ts';

/** Returns false to leave the asset uncounted. */
type Loaded<A> = (error: unknown, asset: A | null) => unknown;

/** Base of nearly all views. What it listens to and loads ends with it. */
export abstract class BaseComponent extends Component {
  static override readonly ownFields: readonly string[] = [
    'logger',
    '_eventMgrListeners',
    '_bindValidate',
    '_dirtyFlags',
    '_isValidateScheduled',
    '_isValidatePaused',
  ];
  readonly logger = new Logger((this.constructor as ComponentClass).type ?? getClassName(this));
  private readonly _eventMgrListeners: (() => void)[] = [];
  private _dirtyFlags = 0;
  private _isValidateScheduled = false;
  private _isValidatePaused = false;

  /** Listens to the application bus until it is destroyed. */
  onEvent<E extends EVT>(event: E, handler: EventCallback<E>, target: unknown = this, once = false): void {
    const { eventMgr } = services;
    eventMgr.on(event, handler, target, once);
    this._eventMgrListeners.push(() => eventMgr.off(event, handler, target));
  }
  protected onDestroy(): void {
    for (const stop of this._eventMgrListeners.splice(0).reverse()) stop();
  }

  /** Sends an event up through the nodes above. */
  dispatchCustomEvent(type: string, detail?: unknown): void {
    const event = TCEvent.fromPool(type, true, detail);
    this.node.dispatch(event);
    event.recycle();
  }

  // ---- waits

  async waitSeconds(seconds: number): Promise<void> {
    if (seconds > 0) await TCContext.waitSeconds(seconds);
  }
  nextFrame(): Promise<void> {
    return TCContext.waitForUpdate();
  }
  waitFrames(count: number): Promise<void> {
    return TCContext.waitFrames(count);
  }

  getOrAddComponent<C extends Component>(type: ComponentClass<C>): C {
    return this.node.getOrAddComponent(type);
  }
  safeInvoke<A extends unknown[]>(run: (...args: A) => unknown, ...args: A): void {
    try {
      run(...args);
    } catch (error) {
      this.logger.error(error);
    }
  }

  // ---- assets that live as long as the node

  addAutoReleaseAsset(...given: (Asset | null | undefined)[]): void {
    this.addAutoReleaseAssets(given);
  }
  addAutoReleaseAssets(given?: readonly (Asset | null | undefined)[]): void {
    const holder = this.getOrAddComponent(AutoReleaseAssets);
    for (const asset of given ?? []) holder.addAutoReleaseAsset(asset);
  }

  /** Loads by path or id. A view that was destroyed meanwhile hears nothing. */
  loadResource<A extends Asset>(path: string, callback: Loaded<A>): void {
    if (!this.isValid) return;
    const answer = (error: unknown, asset: A | null) => {
      if (!this.isValid) return;
      let keep: unknown;
      this.safeInvoke(() => {
        keep = callback(error, asset);
      });
      // the callback may have destroyed the view
      if (keep !== false && this.isValid) this.addAutoReleaseAsset(asset);
    };
    assets.load<A>(path).then(
      (asset) => answer(null, asset),
      (error) => answer(error, null),
    );
  }
  /** Gives none where there is no such asset, and doesn't go on for a view that was destroyed. */
  loadResourceAsync<A extends Asset>(path: string): Promise<A | null> {
    return new Promise((resolve) => this.loadResource<A>(path, (_, asset) => resolve(asset)));
  }
  loadUUID<A extends Asset>(id: string, callback: Loaded<A>): void {
    this.loadResource(id, callback);
  }
  loadUUIDAsync<A extends Asset>(id: string): Promise<A | null> {
    return this.loadResourceAsync(id);
  }

  // ---- many changes, one refresh in the next frame

  onValidate(_flags: number): void {}

  isDirty(flags: number, bits: number): boolean {
    return (flags & bits) !== 0;
  }
  setDirtyFlag(bits: number): void {
    this._dirtyFlags |= bits;
    this._schedule();
  }
  private _schedule(): void {
    if (this._isValidateScheduled || this._isValidatePaused) return;
    this._isValidateScheduled = true;
    this.scheduleOnce(this._bindValidate);
  }
  private readonly _bindValidate = () => this.validateNow();

  validateNow(): void {
    if (this._isValidatePaused) return;
    this._isValidateScheduled = false;
    const flags = this._dirtyFlags;
    this._dirtyFlags = 0;
    if (flags) this.safeInvoke(() => this.onValidate(flags));
  }
  pauseValidate(): void {
    this._isValidatePaused = true;
    this._isValidateScheduled = false;
    this.unschedule(this._bindValidate);
  }
  resumeValidate(): void {
    this._isValidatePaused = false;
    if (this._dirtyFlags) this._schedule();
  }
}
