import { BaseComponent } from '../../core/BaseComponent.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Clip } from '../../engine/motion/Clip.ts';
import type { Node } from '../../engine/Node.ts';
import { Sprite } from '../../engine/Sprite.ts';

/** One face of a portrait. */
interface TachieFrame {
  readonly frameId: string;
  readonly frameNode: Node;
}

const WAKE = 'tachie_listener_active';
const REST = 'tachie_speaker_deactive';

/** Somebody's portrait in a talk, bright while they speak. */
export class TachieRoleCtrl extends BaseComponent {
  static override readonly type = 'story.TachieRoleCtrl';
  /** holds the nodes of the faces */
  wrapper!: Node;
  frames: readonly TachieFrame[] = [];
  animationClips: readonly { name: string; clip: Clip }[] = [];
  _curFrameId = '';
  /** speaks; the look follows with applyTachieActive() */
  isTachieActive = false;

  get curFrameId(): string {
    return this._curFrameId;
  }
  set curFrameId(id: string) {
    if (id === this._curFrameId) return;
    this._curFrameId = id;
    for (const { frameId, frameNode } of this.frames) frameNode.active = frameId === id;
    this.applyTachieActive(); // the light falls on the face that is shown
  }
  get curFrameNode(): Node | null {
    return this.frames.find(({ frameId }) => frameId === this._curFrameId)?.frameNode ?? null;
  }

  async playAppearAnimationAsync(delay = 0): Promise<void> {
    await this.waitSeconds(delay);
    if (!this.isValid) return;
    this.node.active = true;
    await this.play(this.isTachieActive ? 'tachie_speaker_appear' : 'tachie_listener_appear');
  }
  async playActiveAnimationAsync(): Promise<void> {
    if (this.isTachieActive) return;
    this.isTachieActive = true;
    await this.play(WAKE);
  }
  async playDeactiveAnimationAsync(): Promise<void> {
    if (!this.isTachieActive) return;
    this.isTachieActive = false;
    await this.play(REST);
  }
  /** Takes the look of a speaker or a listener at once. */
  applyTachieActive(): void {
    const clip = this.clipOf(this.isTachieActive ? WAKE : REST);
    if (!clip) return;
    const anim = this.getOrAddComponent(Animation);
    anim.stop();
    anim.createState(clip).time = clip.length;
  }

  private async play(name: string): Promise<void> {
    const clip = this.clipOf(name);
    if (!clip) return;
    const anim = this.getOrAddComponent(Animation);
    anim.stop(); // or the look of two clips would be mixed
    await anim.playAsync(clip);
  }
  /** A clip whose colours fall on all pictures of the face that is shown. */
  private clipOf(name: string): Clip | null {
    const clip = this.animationClips.find((entry) => entry.name === name)?.clip;
    if (!clip) return null;
    const above = `${this.node.path}/`;
    const paths = this.curFrameNode?.findComponents(Sprite).map(({ node }) => node.path.slice(above.length)) ?? [];
    return {
      ...clip,
      tracks: clip.tracks.flatMap((track) =>
        track.property === 'color' ? paths.map((path) => ({ ...track, path })) : track,
      ),
    };
  }
}
