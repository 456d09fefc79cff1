import type { Tables } from '../../net/schema/tables.ts';
import { Logger } from '../Logger.ts';

export type TableName = keyof Tables;

/** The rows of the tables that were read, by the table's name. */
export class TableHolder {
  private readonly logger = new Logger('TableHolder');
  private readonly tables = new Map<TableName, unknown[]>();

  get size(): number {
    return this.tables.size;
  }
  set<Name extends TableName>(name: Name, rows: Tables[Name][]): void {
    if (this.tables.has(name)) this.logger.warn('table overwritten!', name);
    this.tables.set(name, rows);
  }
  get<Name extends TableName>(name: Name): Tables[Name][] | undefined {
    return this.tables.get(name) as Tables[Name][] | undefined;
  }
}
