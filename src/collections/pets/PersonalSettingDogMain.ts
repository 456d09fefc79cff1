import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { PetRank } from '../../net/schema/configEnums.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { PersonalSettingDogItem } from './PersonalSettingDogItem.ts';
import { PET_ID } from './PetModule.ts';

/** The tab of the pet: all skins, and what the selected one is like. */
export class PersonalSettingDogMain extends BaseComponent {
  static override readonly type = 'ui.PersonalSettingDogMain';
  /** holds the cells */
  content!: Node;
  itemPf!: Prefab;
  /** the selected skin */
  item!: RewardItem;
  skinName!: Label;
  skinDesc!: Label;
  rankName!: Label;
  skillNode!: Node;
  skillName!: Label;
  skillDesc!: Label;
  /** leads to the pack of a skin that is missing */
  getBtn!: ButtonFixed;
  useBtn!: ButtonFixed;
  private cells: readonly PersonalSettingDogItem[] = [];
  private selected = -1;
  private isSeen = false;

  private get module() {
    return services.petModule!;
  }
  /** the skins in the order of their cells */
  private get skins(): readonly number[] {
    return [...this.module.skinConfigs.keys()];
  }

  protected onLoad(): void {
    this.getBtn.node.on('click', this.goToPack, this);
    this.useBtn.node.on('click', this.wear, this);
    this.getBtn.node.active = false;
    this.cells = this.skins.map((skin, i) => {
      const cell = this.content.add(this.itemPf.build()).getComponent(PersonalSettingDogItem)!;
      cell.init(i, skin, (index, skin) => this.selectCloth(index, skin));
      cell.unlock(this.owns(skin));
      return cell;
    });
  }
  protected onEnable(): void {
    if (!this.isSeen) this.module.petSkinRedDotNum = 0;
    this.isSeen = true;
    const { curSkinID } = this.module.petDog;
    const worn = this.skins.indexOf(curSkinID);
    if (worn >= 0) this.selectCloth(worn, curSkinID);
    this.markWorn(worn);
  }
  private owns(skin: number): boolean {
    return (this.module.petDog.skins.get(skin) ?? 0) > 0;
  }
  private markWorn(index: number): void {
    for (const [i, cell] of this.cells.entries()) cell.use(i === index);
    this.useBtn.node.active = false;
  }

  selectCloth(index: number, skin: number): void {
    this.selected = index;
    for (const [i, cell] of this.cells.entries()) cell.select(i === index);
    this.describe(skin);
    this.item.setPetSkin(skin);
    const isOwned = this.owns(skin);
    this.useBtn.node.active = isOwned && skin !== this.module.petDog.curSkinID;
    this.getBtn.node.active = !isOwned;
  }
  private describe(skin: number): void {
    const { skinConfigs, skinSkillConfigs } = this.module;
    const row = skinConfigs.get(skin);
    if (!row) return;
    this.skinName.text = `${textOrKey(row.Name)}${textOf(['：', ':'])}`;
    this.skinDesc.text = textOrKey(row.Desc);
    this.rankName.text = row.Rank === PetRank.PetRankEpic ? textOf(['史诗级萌宠', 'Epic pet']) : '';
    const [first] = row.SkillList;
    this.skillNode.active = first !== undefined;
    const skill = first === undefined ? undefined : skinSkillConfigs.get(first);
    if (!skill) return;
    const name = textOrKey(skill.Name);
    this.skillName.text = textOf([`【${name}】：`, `${name}:`]);
    this.skillDesc.text = textOrKey(skill.Desc);
  }

  private goToPack(): void {
    const { dataManager, gm, popupManager } = services;
    playSound(AudioName.BUTTON_CLICK);
    if (dataManager.audit) gm.lightTips?.show(textOf(['功能未开启。', 'This is not open yet.']));
    else if (this.module.isPackOnSale) {
      popupManager?.closeById(PopupId.AVATAR_FRAME_SETTING_POP);
      popupManager?.open(PopupId.PET_GIFTPACK_POP);
    } else gm.lightTips?.show(textOf(['宠物礼包未开启。', 'There is no pet pack at the moment.']));
  }
  private wear(): void {
    playSound(AudioName.BUTTON_CLICK);
    this.module.setCurPetSkinID(PET_ID.DOG, this.skins[this.selected]!);
    this.markWorn(this.selected);
  }
}
