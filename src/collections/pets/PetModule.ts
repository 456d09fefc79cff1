/*
 * Keeps the skin counts and the worn skin, remembers the number for the red dot, and follows the
 * gift pack from unlock to sale. init loads the tables and asks for the pet info; take stores the
 * answer and, with enough stars, loads the offer. Star growth can load it later. Loading and
 * ending the offer both emit PET_GIFTPACK_STATUS_CHANGED, through which the button and the popup
 * follow. The offer object stays in place after the sale with CountLeft 0, which tells sold from
 * not yet offered.
 */
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { services } from '../../core/services.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import { platform } from '../../engine/platform.ts';
import { ask } from '../../net/ask.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { SCENARIO } from '../../net/schema/configEnums.ts';
import { PayScene, ShopShelfType, UniPropType, UserGuidesType } from '../../net/schema/enums.ts';
import type { GoodsInfo, PetInfoRsp, UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { Row } from '../../net/schema/tables.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';

export enum PET_ID {
  DOG = 1,
}
/** what the dog wears when it wears nothing special */
const DOG_DEFAULT_SKIN = 1000;
/** on this device, how many skins the player hasn't looked at */
const NEWS = 'pet_skin_reddot_num';

interface PetData {
  readonly petID: PET_ID;
  /** how many the player has of each skin */
  readonly skins: Map<number, number>;
  curSkinID: number;
}

/** The skins of the pet, and the pack that brings another one. */
export class PetModule extends Module {
  readonly skinConfigs = new Map<number, Row<'PetInfo'>>();
  readonly skinSkillConfigs = new Map<number, Row<'PetSkill'>>();
  private readonly allPets = new Map<PET_ID, PetData>();
  /** null until it could be read */
  private news: number | null = null;
  /** the stars with which the pack is offered, 0 for never */
  private unlockStar = 0;
  /** the pack, once it could be offered; with none left when it was bought */
  petGiftPackGoodsInfo: GoodsInfo | null = null;
  /**
   * Lasts for this run only; the completed guide step is what silences the announcement for good.
   */
  private isTold = false;

  constructor() {
    super();
    this.allPets.set(PET_ID.DOG, { petID: PET_ID.DOG, skins: new Map(), curSkinID: DOG_DEFAULT_SKIN });
  }
  override async init(): Promise<void> {
    const { eventMgr } = services;
    eventMgr.on(EVT.ESTATE_STAR_GROW_COMPLETE, this.whenStarsGrow, this);
    eventMgr.on(EVT.POP_BROKER_INITED, this.hookAnnouncement, this);
    eventMgr.on(EVT.PAY_SUCCESS, () => void (this.isPackOnSale && this.checkOffer()), this); // money may come late
    // The pet info is asked for only after this, so listeners to its event find the tables filled.
    await this.loadTables();
    this.loadPetInfo();
  }
  private async loadTables(): Promise<void> {
    const { tableManager } = services;
    const [skills, skins] = await Promise.all([tableManager.loadOwn('PetSkill'), tableManager.loadOwn('PetInfo')]);
    for (const row of skills?.Ary ?? []) this.skinSkillConfigs.set(row.ID, row);
    for (const row of skins?.Ary ?? []) this.skinConfigs.set(row.SkinID, row);
  }
  loadPetInfo(): void {
    services.networkManager.send(CMD.CMD_PET_INFO_REQ, {});
  }
  take(reply: PetInfoRsp): void {
    if (isRefused(reply)) {
      this.logger.error('load pet info failed.');
      return;
    }
    this.unlockStar = reply.UnlockStar;
    this.petDog.curSkinID = reply.CurSkinID;
    // Object keys are strings, so each ID becomes a number again; otherwise a lookup such as
    // skins.get(1000) would miss.
    for (const [skin, count] of Object.entries(reply.SkinMap)) this.petDog.skins.set(Number(skin), count);
    services.eventMgr.emit(EVT.PET_SKIN_CHANGED, PET_ID.DOG); // the mascot may have been there before
    if (this.isOfferDue) this.loadOffer();
  }

  // ---- skins

  get petDog(): PetData {
    return this.allPets.get(PET_ID.DOG)!;
  }
  getPetDataByID(id: PET_ID): PetData | undefined {
    return this.allPets.get(id);
  }
  setCurPetSkinID(id: PET_ID, SkinID: number): void {
    const pet = this.getPetDataByID(id);
    if (!pet) {
      this.logger.error('pet data not found. petID: ', id);
      return;
    }
    // The device switches at once and tells the server afterwards, without waiting for its
    // consent.
    pet.curSkinID = SkinID;
    services.eventMgr.emit(EVT.PET_SKIN_CHANGED, id);
    services.networkManager.send(CMD.CMD_PET_SELECT_REQ, { SkinID });
  }

  /** A skin that was won is worn at once. */
  onGainPetSkin({ ID, Num }: UniProp, totals: readonly UniProp[]): void {
    const pet = this.petOf(ID);
    if (!pet) return;
    const owned = pet.skins.get(ID) ?? 0;
    // The count is set, not added to: a first copy makes it 1, a duplicate makes it 0.
    this.petSkinRedDotNum = owned > 0 ? 0 : 1;
    // With 1 owned and 1 won this gives 2; a total in the list for the same skin then overwrites
    // it.
    pet.skins.set(ID, owned + Num);
    for (const total of totals)
      if (total.Type === UniPropType.UniPropTypePetSkin) this.petOf(total.ID)?.skins.set(total.ID, total.Num);
    // A skin that is already worn needs no event and no request.
    if (pet.curSkinID !== ID) this.setCurPetSkinID(pet.petID, ID);
  }
  /** whose skin it is */
  private petOf(skin: number): PetData | undefined {
    // An unknown skin or pet is logged and gives undefined, so the caller leaves the counts alone.
    const row = this.skinConfigs.get(skin);
    const pet = row && this.getPetDataByID(row.PetID);
    if (!row) this.logger.error('pet skin config not found. skinID:', skin);
    else if (!pet) this.logger.error('pet data not exist. petID: ', row.PetID);
    return pet;
  }

  /** a dot leads to the skins while it's above 0 */
  get petSkinRedDotNum(): number {
    // Storage is read until it yields a number; 0 counts as one, as ??= doesn't replace it.
    this.news ??= this.readNews();
    return this.news ?? 0;
  }
  private readNews(): number | null {
    try {
      const text = platform.storage.get(NEWS);
      // Nothing stored gives null, so the next access reads again. Text that isn't a number gives
      // 0.
      return text ? Number.parseInt(text, 10) || 0 : null;
    } catch (error) {
      this.logger.error(error);
      // An error settles the count at 0, so storage isn't tried again on each access.
      return 0;
    }
  }
  set petSkinRedDotNum(count: number) {
    // While news is null, even a count of 0 passes, is stored and emitted.
    if (count === this.news) return;
    this.news = count;
    platform.storage.set(NEWS, `${count}`);
    services.eventMgr.emit(EVT.PET_SKIN_REDDOT_NUM_CHANGED);
  }

  // ---- the pack

  /** whether there is one to buy */
  get isPackOnSale(): boolean {
    // During an audit the pack is hidden even with copies left.
    return (this.petGiftPackGoodsInfo?.CountLeft ?? 0) > 0 && !services.dataManager.audit;
  }
  private get isOfferDue(): boolean {
    // An offer that was sold still exists, so it isn't asked for again. With an unlockStar of 0 no
    // number of stars is enough; with 60, the 60th star is.
    return !this.petGiftPackGoodsInfo && this.unlockStar > 0 && services.dataManager.property.star >= this.unlockStar;
  }
  private loadOffer(): Promise<boolean> {
    return this.askForOffer((offer) => {
      // Without an offer the field stays null, so the next growth of stars asks again.
      if (!offer) return;
      this.petGiftPackGoodsInfo = offer;
      services.eventMgr.emit(EVT.PET_GIFTPACK_STATUS_CHANGED);
    });
  }
  private askForOffer(take: (offer: GoodsInfo | undefined) => void): Promise<boolean> {
    return ask(CMD.CMD_GET_GOODS_INFO_REQ, { Type: ShopShelfType.ShopShelfTypePetSkin }, ({ Goods }) => take(Goods[0]));
  }
  /** The pack is sold once the server offers another one, which waits for the game's next start, or none. */
  private checkOffer(): Promise<boolean> {
    return this.askForOffer((offer) => {
      // Undefined differs from the known ID too, so no offer ends the sale just as another offer
      // does. The ! holds because the PAY_SUCCESS handler checks isPackOnSale first.
      if (offer?.GiftPackId !== this.petGiftPackGoodsInfo!.GiftPackId) this.endOffer();
    });
  }
  private endOffer(): void {
    // Changed in place: null would make the offer due again.
    this.petGiftPackGoodsInfo!.CountLeft = 0;
    services.eventMgr.emit(EVT.PET_GIFTPACK_STATUS_CHANGED);
  }

  private get isNews(): boolean {
    const isDone = services.dataManager.userInfo?.UserGuidesCompleted[UserGuidesType.PetGiftPackUnlock];
    return !isDone && this.isPackOnSale;
  }
  private async whenStarsGrow(): Promise<void> {
    if (!this.isOfferDue) return;
    await this.loadOffer();
    // isNews looks at the offer, so the wait above has to come first.
    if (this.isNews) services.moduleManager.funUnlockModule.doUnlockCheck(UserGuidesType.PetGiftPackUnlock);
  }
  private hookAnnouncement(): void {
    // Either scenario may come first; isTold keeps the second from repeating the announcement.
    for (const scenario of [SCENARIO.ENTER_BUILD, SCENARIO.LOGIN])
      services.popupManager!.broker.interceptBefore(scenario, async () => {
        await this.tellOnce();
        return undefined;
      });
  }
  private async tellOnce(): Promise<void> {
    if (this.isTold || !this.isNews || services.dataManager.curView !== E_curView.Estate) return;
    // Set before the wait, so that a second scenario can't start the announcement while the first
    // is still showing. The checks above leave it false, so outside the estate the chance isn't
    // lost.
    this.isTold = true;
    await services.moduleManager.funUnlockModule.showNewFunUnlock(UserGuidesType.PetGiftPackUnlock);
  }

  /** Tells whether it was bought; the skin comes with the rewards. */
  async buyPetGiftPack(): Promise<boolean> {
    const offer = this.petGiftPackGoodsInfo;
    if (!offer) return false;
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_516, USER_ACTION_TYPE.USER_ACTION_TYPE_2);
    const { GiftPackId, Name } = offer;
    const isBought = await services.storeModule.buyGiftPack2(GiftPackId, textOrKey(Name), PayScene.PayScenePetSkin);
    // A false result keeps the pack on sale. If the money comes later, PAY_SUCCESS leads to
    // checkOffer, which ends it then.
    if (isBought) this.endOffer();
    return isBought;
  }
}
