import type { DeepPartial } from '../../src/net/schema/messages.ts';
import type { Row, Tables } from '../../src/net/schema/tables.ts';

/** The rows of one table; fields left out are 0 or empty. */
export type Rows<Name extends keyof Tables> = DeepPartial<Row<Name>>[];
