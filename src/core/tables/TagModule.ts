import { CMD } from '../../net/schema/CMD.ts';
import type { GetUserTagRsp } from '../../net/schema/gen/gamesrv.ts';
import { EVT } from '../EVT.ts';
import { Module } from '../Module.ts';
import { services } from '../services.ts';
import type { TableName } from './TableHolder.ts';

const WITH_TAGS = 30001;
const WITHOUT_TAGS = 50001;

/** The tags by which the server sorts players; they choose among the variants of some tables. */
export class TagModule extends Module {
  tag = WITH_TAGS;
  tagList: number[] = [];

  get defaultTag(): number {
    return this.tagList.length ? WITH_TAGS : WITHOUT_TAGS;
  }

  override async init(): Promise<void> {
    const { eventMgr, networkManager } = services;
    eventMgr.on(EVT.CS_GET_USER_TAG, this.take, this); // it counts from when it comes, however late
    try {
      networkManager.send(CMD.CMD_GET_USER_TAG_REQ, {});
      await eventMgr.waitForEventAsync(EVT.CS_GET_USER_TAG);
    } catch (error) {
      this.logger.error('[BROKER] no tag:', error);
    }
    eventMgr.emit(EVT.AFTER_TAG_INIT);
  }

  private take({ Head, Tag, Tags }: GetUserTagRsp): void {
    if (Head?.Code) {
      this.logger.error('[BROKER] tag msg err code:', Head.Code);
      return;
    }
    this.logger.info('[BROKER] got tag:', Tag);
    if (Tag) this.tag = Tag;
    if (Tags) this.tagList = Tags;
    this.logger.info('[BROKER] tag value:', this.tag);
  }

  /** The tags whose rows of a table are meant for this player: the highest one, or all. */
  getValidTagByTable(table: TableName, column = 'Tag', all = false): number[] {
    const rows = (services.tableManager.get(table) ?? []) as unknown as Record<string, number>[];
    const tags = [...new Set(rows.map((row) => row[column]!))].filter((tag) => this.tagList.includes(tag));
    if (!tags.length) tags.push(this.defaultTag);
    return all ? tags : [Math.max(...tags)];
  }
}
