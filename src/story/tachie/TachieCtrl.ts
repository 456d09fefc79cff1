import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { Widget } from '../../engine/ui/Widget.ts';
import { Roles } from '../../estate/stage/Roles.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE_120 } from '../../report/gen/PAGE_TYPE.ts';
import { TRIGGER_TIME_TYPE_3 } from '../../report/gen/TRIGGER_TIME_TYPE.ts';
import { USER_ACTION_TYPE_202 } from '../../report/gen/USER_ACTION_TYPE.ts';
import { ConversationPanelCtrl } from './ConversationPanelCtrl.ts';
import { TachieRoleCtrl } from './TachieRoleCtrl.ts';

export enum Side {
  None = 0,
  Left = 1,
  Right = 2,
}

interface TachieRoleEntry {
  readonly role: Roles;
  readonly prefab: Prefab;
}

/** how far the bars are out, and the seconds of their way */
const OUT = 600;
const BARS_SECONDS = 0.4;
/** seconds between the bars and the portraits, and between these */
const PAUSE = 0.2;
const LEAVING = 0.3;

/** Where the people of a talk stand, over the darkened estate. */
export class TachieCtrl extends BaseComponent {
  static override readonly type = 'story.TachieCtrl';
  maskBlackUp!: Node;
  maskBlackDown!: Node;
  /** darkens what lies behind while the bars are in */
  shade: Node | null = null;
  boxTachieLeft!: Node;
  boxTachieRight!: Node;
  boxPanel!: Node;
  panelPrefab!: Prefab;
  /** tells of taps beside the buttons */
  touchEmpty!: Node;
  conversationAnim!: Animation;
  btnSkip!: Node;
  tachiePrefabs: readonly TachieRoleEntry[] = [];
  private _canSkip = true;
  private readonly portraits = new Map<Roles, TachieRoleCtrl>();
  private left: TachieRoleCtrl | null = null;
  private right: TachieRoleCtrl | null = null;
  private panel: ConversationPanelCtrl | null = null;
  private readonly places = new Map<Node, { x: number; y: number }>();
  /** counts comings and goings, so that what comes late stays away */
  private visit = 0;

  protected onLoad(): void {
    this.btnSkip.on('click', this.skip, this);
    for (const box of this.boxes) this.places.set(box, { x: box.x, y: box.y });
    this.hideAll();
  }
  protected onEnable(): void {
    this.reset();
  }

  private get boxes(): readonly Node[] {
    return [this.boxTachieLeft, this.boxTachieRight, this.boxPanel];
  }
  private restore(box: Node): void {
    Object.assign(box, { ...this.places.get(box), opacity: 255 });
    box.getComponent(Widget)?.apply();
  }

  // ---- clearing up

  hideAll(): void {
    const { btnSkip, left, maskBlackDown, maskBlackUp, panel, right, shade, touchEmpty } = this;
    for (const node of [maskBlackUp, maskBlackDown, shade, touchEmpty, btnSkip, panel?.node, left?.node, right?.node])
      if (node) node.active = false;
  }
  reset(): void {
    this.hideAll();
    this.conversationAnim.stop();
    for (const box of this.boxes) this.restore(box);
    this.panelCtrl.lbConversation.text = '';
  }

  // ---- the panel

  get panelCtrl(): ConversationPanelCtrl {
    if (!this.panel) {
      const node = this.boxPanel.add(this.panelPrefab.build());
      Object.assign(node, { x: 0, y: 0, active: false });
      this.panel = node.getComponent(ConversationPanelCtrl)!;
    }
    return this.panel;
  }
  async playConversationAppearAsync(): Promise<void> {
    const { panel } = this;
    if (!panel) return;
    panel.node.active = true;
    await panel.playAppearAsync();
  }

  // ---- the portraits

  setTachieRoleLeft(role: Roles, frameId: string, active: boolean): void {
    if (this.left) this.left.node.active = false;
    this.left = this.put(role, this.boxTachieLeft, frameId, active);
    if (this.left && this.left === this.right) this.right = null;
  }
  setTachieRoleRight(role: Roles, frameId: string, active: boolean): void {
    if (this.right) this.right.node.active = false;
    this.right = this.put(role, this.boxTachieRight, frameId, active);
    if (this.right && this.right === this.left) this.left = null;
  }
  private put(role: Roles, box: Node, frameId: string, active: boolean): TachieRoleCtrl | null {
    const portrait = this.portraitOf(role);
    if (!portrait) return null;
    const { node } = portrait;
    box.add(node);
    Object.assign(node, { x: 0, y: 0, active: true });
    portrait.isTachieActive = active;
    portrait.curFrameId = frameId;
    portrait.applyTachieActive();
    this.restore(box);
    return portrait;
  }
  private portraitOf(role: Roles): TachieRoleCtrl | null {
    if (role === Roles.None) return null;
    const made = this.portraits.get(role);
    if (made) return made;
    const entry = this.tachiePrefabs.find((entry) => entry.role === role);
    const portrait = entry?.prefab.build().getComponent(TachieRoleCtrl) ?? null;
    if (portrait) this.portraits.set(role, portrait);
    else this.logger.error('there is no portrait of role', role);
    return portrait;
  }

  setRoleActive(role: Roles, active: boolean): void {
    const portrait = this.portraits.get(role);
    if (!portrait) return;
    portrait.isTachieActive = active;
    portrait.applyTachieActive();
  }
  setRoleFrame(role: Roles, frameId: string): void {
    const portrait = this.portraits.get(role);
    if (portrait) portrait.curFrameId = frameId;
  }
  /** One speaks, all others listen. */
  async playActiveRoleAnimationAsync(speaker: Roles): Promise<void> {
    await Promise.all(
      [...this.portraits].map(([role, portrait]) =>
        role === speaker ? portrait.playActiveAnimationAsync() : portrait.playDeactiveAnimationAsync(),
      ),
    );
  }
  async playRolesAppearAsync(): Promise<void> {
    await Promise.all([this.left?.playAppearAnimationAsync(), this.right?.playAppearAnimationAsync(PAUSE)]);
  }

  // ---- coming and going

  async playMaskAppearAsync(): Promise<void> {
    for (const [bar, side] of this.bars) Object.assign(bar, { x: 0, y: side * OUT, active: true });
    if (this.shade) Object.assign(this.shade, { opacity: 0, active: true });
    await this.moveBars(0);
  }
  async playMaskDisappearAsync(): Promise<void> {
    if (!(await this.moveBars(OUT))) return;
    for (const node of [this.maskBlackUp, this.maskBlackDown, this.shade]) if (node) node.active = false;
  }
  private get bars(): readonly (readonly [bar: Node, side: 1 | -1])[] {
    return [
      [this.maskBlackUp, 1],
      [this.maskBlackDown, -1],
    ];
  }
  /** Tells whether they arrived; others may have sent them elsewhere. */
  private async moveBars(distance: number): Promise<boolean> {
    const { shade } = this;
    const move = (node: Node, values: { x?: number; y?: number; opacity?: number }) => {
      stopTweens(node);
      return tween(node).to(BARS_SECONDS, values, { easing: 'quadOut' }).waitComplete();
    };
    const moves = this.bars.map(([bar, side]) => move(bar, { x: 0, y: side * distance }));
    if (shade) moves.push(move(shade, { opacity: distance ? 0 : 255 }));
    return (await Promise.all(moves)).every(Boolean);
  }

  /** Ends when the bars are in; portraits and skip button follow by themselves. */
  async playAppearAnimationAsync(): Promise<void> {
    const visit = ++this.visit;
    for (const node of [this.btnSkip, this.left?.node, this.right?.node]) if (node) node.active = false;
    for (const box of this.boxes) this.restore(box); // the last talk has faded them
    await this.playMaskAppearAsync();
    this.bringPortraits(visit);
  }
  private async bringPortraits(visit: number): Promise<void> {
    await this.waitSeconds(PAUSE);
    if (visit !== this.visit || !this.isValid) return;
    await this.playRolesAppearAsync();
    if (visit === this.visit && this.isValid) this.btnSkip.active = this.canSkip;
  }

  async playDisappearAnimationAsync(): Promise<void> {
    this.visit++;
    this.canSkip = false;
    this.conversationAnim.play('anim_Tachie_kuang03_out');
    await this.playMaskDisappearAsync();
    await this.waitSeconds(LEAVING);
    if (this.panel?.isValid) this.panel.node.active = false;
  }

  // ---- skipping

  get canSkip(): boolean {
    return this._canSkip;
  }
  set canSkip(canSkip: boolean) {
    this._canSkip = canSkip;
    this.btnSkip.active = canSkip;
  }
  private skip(): void {
    const { dataManager } = services;
    if (this.panel) this.panel.isSkipClicked = true;
    let info = '';
    if (dataManager.isGuide) {
      dataManager.guideSkip = true;
      info = `{"novice_cur_step" : ${dataManager.guideNoviceStep + 1}}`;
    }
    AutoGenReportManger.genUserTrackReportVariable({
      page_id: PAGE_TYPE_120,
      user_info_type: USER_ACTION_TYPE_202,
      trigger_time: TRIGGER_TIME_TYPE_3,
      conf_info: info,
    });
  }
}
