import type { errcode } from '../src/net/schema/errcode.ts';

/** Thrown by a rule: the reply carries this code, and beside it what the client needs to go on. */
export class Refusal extends Error {
  constructor(
    readonly code: errcode,
    readonly body: object = {},
  ) {
    super(`refused with ${code}`);
  }
}
