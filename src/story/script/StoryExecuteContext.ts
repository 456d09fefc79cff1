import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { EstateCameraCtrl } from '../../estate/camera/EstateCameraCtrl.ts';
import type { EstateStageCtrl } from '../../estate/stage/EstateStageCtrl.ts';
import { Roles } from '../../estate/stage/Roles.ts';
import type { EstateHud } from '../../estate/view/neighbours.ts';
import { people } from '../roles/people.ts';
import { RoleCtrl } from '../roles/RoleCtrl.ts';
import type { TachieCtrl } from '../tachie/TachieCtrl.ts';

const FADE = 0.3;

/** What the commands of all stories act on. */
export class StoryExecuteContext extends BaseComponent {
  static override readonly type = 'story.StoryExecuteContext';
  cameraCtrl!: EstateCameraCtrl;
  tachieCtrl!: TachieCtrl;
  /** where the characters stand, behind the estate's markers */
  rolesParent!: Node;
  uiCtrl: EstateHud | null = null;
  estateStageCtrl: EstateStageCtrl | null = null;
  /** whose story runs */
  taskId: string | null = null;
  /** figures that wait to be used again */
  readonly poolMap = new Map<Prefab | SkeletonData, Node>();
  /** the player has had enough of this talk; whatever comes after it begins anew */
  isSkip = false;
  /** a tester runs the script, without a task */
  isInEditor = false;
  private readonly roles = new Map<Roles, RoleCtrl>();

  protected override onDestroy(): void {
    super.onDestroy();
    for (const node of this.poolMap.values()) this.safeInvoke(() => node.destroy());
    this.poolMap.clear();
  }

  /** Whoever stands nearer covers the others. */
  override update(): void {
    const people = this.rolesParent.find('roles')?.children ?? [];
    for (const [i, node] of people.toSorted((a, b) => b.y - a.y).entries()) node.siblingIndex = i;
  }

  /** Ends the talk and gives the screen back. */
  async leave(isRestoreUI = true): Promise<void> {
    this.isSkip = false;
    await this.tachieCtrl.playDisappearAnimationAsync();
    if (!isRestoreUI || services.dataManager.isGuide) return; // a beginner gets the screen with his guide
    this.uiCtrl?.showUI();
    services.propertyUI?.playMainIn();
  }

  isRoleExists(role: Roles): boolean {
    return this.roles.has(role);
  }
  get theBoy(): RoleCtrl {
    return this.role(Roles.Boy);
  }
  get theGirl(): RoleCtrl {
    return this.role(Roles.Girl);
  }
  get theDog(): RoleCtrl {
    return this.role(Roles.Dog);
  }
  /** Somebody by role; made when first asked for. */
  role(role: Roles): RoleCtrl {
    let made = this.roles.get(role);
    if (!made) {
      const { projectConfig } = services;
      projectConfig.roles = people; // who come with the stories, not with the program's start
      const config = projectConfig.getRoleInfo(role);
      if (!config) throw new Error(`nobody plays role ${role}`);
      const node = config.prefab.build();
      made = node.getComponent(RoleCtrl)!;
      this.roles.set(role, made);
      this.getBoxRoles().add(node);
      node.setLayerRecursive(this.rolesParent.layer);
    }
    return made;
  }
  /** They fade while they would stand before what the player looks at. */
  showPeople(isShown: boolean): void {
    const box = this.getBoxRoles();
    stopTweens(box);
    tween(box)
      .to(FADE, { opacity: isShown ? 255 : 0 })
      .start();
  }
  getBoxRoles(): Node {
    const { rolesParent } = this;
    return rolesParent.find('roles') ?? rolesParent.add(new Node('roles', { layer: rolesParent.layer }), 0);
  }
}
