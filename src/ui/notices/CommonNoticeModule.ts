import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import type { Tables } from '../../net/schema/tables.ts';
import type { NoticeParam } from './CommonNoticePop.ts';

const TABLE = 'CommonNotice';
const [SHORT, LONG] = [720, 1020];

/** Opens the notices of a table: what the player agrees to, or the rules of a feature. */
export class CommonNoticeModule extends Module {
  private readonly notices = new Map<string, Tables['CommonNotice']>();

  override async init(): Promise<void> {
    const { eventMgr, tableManager } = services;
    eventMgr.on(EVT.COMMON_NOTICE_SHOW, this.show, this);
    const table = await tableManager.loadOwn(TABLE);
    for (const row of table?.Ary ?? []) this.notices.set(row.PopID, row);
  }

  private show(key: string): void {
    const notice = this.notices.get(key);
    if (!notice) return;
    const param: NoticeParam = {
      title: textOrKey(notice.Title?.Default ?? ''),
      content: textOrKey(notice.Content?.Default ?? ''),
      height: notice.Long ? LONG : SHORT,
    };
    services.popupManager?.open(PopupId.COMMON_NOTICE, { data: { param } });
  }
}
