import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { GiftPackCategory } from '../../net/schema/configEnums.ts';
import type { ChapterCompletedRsp, GetUserGiftPackRsp, GiftPackInfo } from '../../net/schema/gen/gamesrv.ts';
import { tableMessages } from '../../net/schema/tables.ts';
import { CategoryGiftPack } from './CategoryGiftPack.ts';
import type { GiftPack } from './GiftPack.ts';

/**
 * All gift packs by id, with what they hold (`attr`) and how the server offers them now. AFTER_BONUS_USER_GIFT_PACK_RSP
 * tells that offers may have changed. To sell one: `services.storeModule.buyGiftPack2(pack.id, pack.attr.desc, scene)`.
 */
export class GiftPackManager extends Singleton<GiftPackManager>() {
  readonly giftPacks = new Map<number, GiftPack>();
  private readonly logger = new Logger('GiftPackManager');
  private readonly categories = new Map<GiftPackCategory, CategoryGiftPack>();

  override _init(): void {
    services.eventMgr.on(EVT.AFTER_TAG_INIT, this.setUpCategories, this, true);
    services.eventMgr.on(EVT.BONUS_USER_GIFT_PACK_RSP, this.take, this);
  }
  private async setUpCategories(): Promise<void> {
    if (!PlatformConfig.GIFT_PACK) return;
    const { tableManager, moduleManager } = services;
    tableManager.addCfg('GiftPackGear', tableMessages.GiftPackGear);
    let table = await tableManager.loadTable('GiftPackGear');
    if (!table) {
      await this.askForData(); // most packs don't need it
      table = await tableManager.loadOwn('GiftPackGear');
    }
    for (const { UserTag, Type, Cfg } of table?.Ary ?? [])
      if (UserTag === moduleManager.tagModule.tag)
        this.categories.set(Type, new CategoryGiftPack(Cfg.map(({ GiftPackId }) => GiftPackId)));
    await this.askForData();
  }

  set(id: number, pack: GiftPack): void {
    this.giftPacks.set(id, pack);
  }
  get(id: number): GiftPack | undefined {
    return this.giftPacks.get(id);
  }
  getCategoryPackInfo(category: GiftPackCategory): CategoryGiftPack | undefined {
    return this.categories.get(category);
  }
  /** The pack of a category that the server offers now. */
  getCurByCategory(category: GiftPackCategory): GiftPack | undefined {
    return this.get(this.getCategoryPackInfo(category)?.getCur() ?? 0);
  }
  getListByCategory(category: GiftPackCategory): GiftPack[] {
    return [...this.giftPacks.values()].filter(({ attr }) => attr.category === category);
  }

  /** Asks the server what it offers now; without an answer all stays as it is. */
  async askForData(): Promise<void> {
    if (!PlatformConfig.GIFT_PACK) return;
    const { networkManager, tableManager } = services;
    if (await networkManager.sendAsync(CMD.CMD_GET_USER_GIFT_PACK_REQ, {}))
      await tableManager.AfterTableReadFeature.waitDone(); // until then it isn't applied
    else this.logger.warn('no answer about gift packs');
  }
  /** The answer, also when it comes late. */
  private async take(reply: GetUserGiftPackRsp): Promise<void> {
    if (isRefused(reply)) return;
    await services.tableManager.AfterTableReadFeature.waitDone(); // before that no pack is known
    this.apply(reply.GiftPackInfo);
  }

  /** A chapter is complete, and the server may have begun to offer its pack. */
  refreshPacks(reply: ChapterCompletedRsp): void {
    services.unitAwardModule.isGetUintAward = true;
    this.apply(reply.GiftPacks);
  }

  /** An answer names every pack that is offered. */
  private apply(infos: readonly GiftPackInfo[]): void {
    const byId = new Map(infos.map((info) => [info.GiftPackId, info]));
    for (const pack of this.giftPacks.values()) {
      const info = byId.get(pack.id);
      if (!info) {
        pack.clearData();
        continue;
      }
      pack.fromCS(info);
      const category = this.categories.get(info.GiftType);
      if (category) category.curIndex = category.packIDs.indexOf(pack.id);
    }
    services.eventMgr.emit(EVT.AFTER_BONUS_USER_GIFT_PACK_RSP);
  }
}
