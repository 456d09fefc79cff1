/*
 * Holds the state of the gallery and tells the others when it changes. init builds things, classes
 * and groups from the tables, then listens, then asks the server what is open and claimed; the
 * build comes first because the reply is written into its objects. A change in the collection
 * leads to recount and AFTER_GALLERY_UPDATED, a status request to AFTER_GALLERY_STATUS. Classes
 * and groups share the same GalleryThing objects, so a claim marked on one is seen everywhere.
 */
import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { services } from '../../core/services.ts';
import { ask } from '../../net/ask.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID, type GalleryRewardType, UserGuidesType } from '../../net/schema/enums.ts';
import type { GalleryClaimRewardRsp, GalleryGetStatusRsp } from '../../net/schema/gen/gamesrv.ts';
import type { Row } from '../../net/schema/tables.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import { GalleryThing } from './GalleryThing.ts';
import { GalleryTotalCheckData } from './GalleryTotalCheckData.ts';
import { ThingClass } from './ThingClass.ts';
import { ThingClassGroup } from './ThingClassGroup.ts';

const TABLE = 'Gallery';

/** The gallery, which pays for every kind of thing that the collection book shows as unlocked. */
export class GalleryModule extends Module {
  /** the collected things of the main board's groups */
  checked = 0;
  /**
   * In rising order, which others rely on: index i goes with the server's number i + 1, the first
   * one matters to the guide, and the last one is the full length of the progress bar.
   */
  readonly checkPoints = [80, 180, 280].map((count) => new GalleryTotalCheckData(count));
  private isUnlocked = false;
  /**
   * Stars from which a closed gallery asks for its status again; 0 until a reply has come.
   */
  private unlockStar = 0;
  private readonly groups: ThingClassGroup[] = [];
  /**
   * Has only categories that a row of the table names, so it also decides which things are in the
   * book.
   */
  private readonly classes = new Map<number, ThingClass>();
  private readonly things = new Map<number, GalleryThing>();

  override async init(): Promise<void> {
    // Where the platform has no gallery, nothing is built and isOpen stays false.
    if (!PlatformConfig.GALLERY) return;
    const { eventMgr, tableManager } = services;
    const table = await tableManager.loadOwn(TABLE);
    if (!table) return; // without pictures there is nothing to open
    // The build reads the thing attributes from dataManager, so the tables must have been read
    // first.
    await tableManager.AfterTableReadFeature.waitDone();
    this.build(table.Ary);
    eventMgr.on(EVT.AFTER_THING_MANUAL_UPDATED, this.recount, this);
    eventMgr.on(EVT.ESTATE_STAR_GROW_COMPLETE, this.whenStarsGrow, this);
    await this._askForStatus();
  }

  /**
   * Makes a GalleryThing for each entry of thingAttrTable and sorts them into classes and groups.
   * A row whose Category is [3, 5] becomes one group of two classes, each with the things of its
   * category.
   */
  build(rows: readonly Row<'Gallery'>[]): void {
    for (const attr of services.dataManager.thingAttrTable) this.things.set(attr.id, new GalleryThing(attr));
    const things = [...this.things.values()];
    for (const row of rows) {
      const classes = row.Category.map(
        (category) =>
          new ThingClass(
            category,
            things.filter(({ attr }) => attr.category === category),
          ),
      );
      for (const thingClass of classes) this.classes.set(thingClass.category, thingClass);
      this.groups.push(new ThingClassGroup(row, classes));
    }
    for (const thing of things) {
      // Needs the finished classes map. A thing outside the book never has a reward, even when it
      // is collected.
      thing.inbook = this.classes.has(thing.attr.category);
      if (!thing.inbook) this.logger.debug(`thing not in gallery! cat=${thing.attr.category}, id=${thing.attr.id}`);
    }
    this.recount();
  }

  // ---- what there is

  get isOpen(): boolean {
    return this.isUnlocked;
  }
  getGroup(board: BOARD_ID): ThingClassGroup[] {
    return this.groups.filter((group) => group.board === board);
  }
  /**
   * True if a title, a complete group or a single thing can be claimed. Classes need no look of
   * their own, as their rewards are those of their things.
   */
  get hasReward(): boolean {
    const { checkPoints, groups, things } = this;
    return [...checkPoints, ...groups, ...things.values()].some(({ hasReward }) => hasReward);
  }
  findClass(category: number): ThingClass | undefined {
    return this.classes.get(category);
  }

  /** Counts anew what the collection book shows. */
  private recount(): void {
    // The order counts: checked sums up the groups' cur, and check compares that sum with the
    // points. Main board groups with 50 and 35 collected give 85, which reaches the point at 80.
    for (const group of this.groups) group.count();
    this.checked = this.getGroup(BOARD_ID.MAIN).reduce((sum, { cur }) => sum + cur, 0);
    this.check();
    const [first] = this.checkPoints;
    // it sends the player to a button that isn't there before
    services.moduleManager.guideModule.checkLightGuide(UserGuidesType.GalleryGuides, this.isOpen && first!.checked);
    services.eventMgr.emit(EVT.AFTER_GALLERY_UPDATED);
  }
  private check(): void {
    // A point that has been reached stays reached, even if a later count is lower.
    for (const point of this.checkPoints) point.checked ||= point.count <= this.checked;
  }

  // ---- the server

  private whenStarsGrow(): void {
    // Reaching the stars doesn't open the gallery here; it only asks, and the reply's IsOpen
    // decides.
    if (!this.isOpen && services.dataManager.property.star >= this.unlockStar) this._askForStatus();
  }
  /**
   * Listeners are told after the reply has been taken over, and also when ask resolves to a falsy
   * value, so that they can go on with the state at hand.
   */
  private async _askForStatus(): Promise<void> {
    const tell = () => services.eventMgr.emit(EVT.AFTER_GALLERY_STATUS);
    const isSoon = await ask(CMD.CMD_GALLERY_GET_STATUS_REQ, {}, (reply) => {
      this.take(reply);
      tell();
    });
    if (!isSoon) tell();
  }
  /**
   * Takes over what the reply says. What it doesn't mention keeps its present value, while an
   * explicit false does overwrite a claim.
   */
  private take({ CategoryClaimed, IsOpen, ThingClaimed, TotalClaimed, TotalConfig, UnlockStar }: GalleryGetStatusRsp) {
    this.isUnlocked = IsOpen;
    this.unlockStar = UnlockStar;
    for (const thing of this.things.values()) thing.got = ThingClaimed[thing.attr.id] ?? thing.got;
    for (const group of this.groups) group.got = CategoryClaimed[group.id] ?? group.got;
    for (const [i, point] of this.checkPoints.entries()) {
      // The server counts from 1: the point for 80 has index 0 and reads TotalClaimed[1] and the
      // config entry with ID 1.
      point.got = TotalClaimed[i + 1] ?? point.got;
      point.reward = TotalConfig.find(({ ID }) => ID === i + 1)?.Reward ?? point.reward;
    }
    this.check();
    if (IsOpen) services.moduleManager.funUnlockModule.doUnlockCheck(UserGuidesType.GalleryUnlock);
  }

  /** Claims a reward. Whoever claims it marks it as claimed once it has come. */
  async claimReward(
    Type: GalleryRewardType,
    Index: number,
    onSuccess: (reply: GalleryClaimRewardRsp) => unknown,
  ): Promise<void> {
    const reply = await sendForTap(CMD.CMD_GALLERY_CLAIM_REWARD_REQ, { Type, Index });
    // Without a reply, or with a refusal, onSuccess isn't called and the promise still resolves,
    // so that callers can unlock their buttons. An async onSuccess is awaited, which keeps the
    // caller waiting for its animation too.
    if (reply && !isRefused(reply)) await onSuccess(reply);
  }
}
