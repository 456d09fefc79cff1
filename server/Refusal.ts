import type { errcode } from '../src/net/schema/errcode.ts';

/** Thrown by a rule: the reply carries this code, and beside it what the client needs to go on. */
export class Refusal extends Error {
  constructor(
    readonly code: errcode,
    readonly body: object = {},
    /** what the rule changed before stays, or else the request has changed nothing */
    readonly keepsChanges = false,
  ) {
    super(`refused with ${code}`);
  }
}
