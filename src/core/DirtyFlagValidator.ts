import type { Component } from '../engine/Component.ts';
import { platform } from '../engine/platform.ts';

/** Gives a component that can't derive from BaseComponent the same folding of many changes into one refresh. */
// biome-ignore lint/suspicious/noExplicitAny: TypeScript requires it of a mixin's base
export function DirtyFlagValidator<C extends abstract new (...args: any[]) => Component>(Base: C) {
  abstract class Validator extends Base {
    static readonly ownFields: readonly string[] = ['_dirtyFlags', '_isValidateScheduled', '_bindValidate'];
    private _dirtyFlags = 0;
    private _isValidateScheduled = false;

    onValidate(_flags: number): void {}

    isDirty(flags: number, bits: number): boolean {
      return (flags & bits) !== 0;
    }
    setDirtyFlag(bits: number): void {
      this._dirtyFlags |= bits;
      if (this._isValidateScheduled) return;
      this._isValidateScheduled = true;
      this.scheduleOnce(this._bindValidate);
    }
    private readonly _bindValidate = () => {
      this._isValidateScheduled = false;
      const flags = this._dirtyFlags;
      this._dirtyFlags = 0;
      try {
        if (flags) this.onValidate(flags);
      } catch (error) {
        platform.print('error', error);
      }
    };
  }
  return Validator;
}
