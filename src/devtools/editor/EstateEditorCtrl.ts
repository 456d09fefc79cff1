/*
 * Puts a ready-made stage into the estate view and plays a story on it, either one given as an
 * instance or one loaded by its id. The stage is registered with the loader, the camera and the
 * story player before anything plays. Stage and story must be set before the component loads, as
 * the fields are read at that moment.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { DevSwitches } from '../../core/DevSwitches.ts';
import type { EstateStageCtrl } from '../../estate/stage/EstateStageCtrl.ts';
import type { EstateViewCtrl } from '../../estate/view/EstateViewCtrl.ts';
import { EstateUnitSetCommand } from '../../story/commands/estate/EstateUnitSetCommand.ts';
import type { StoryPlayer } from '../../story/script/StoryPlayer.ts';
import type { StoryScript } from '../../story/script/StoryScript.ts';

export enum EstateEditorTestMode {
  Story = 0,
}

const FIRST_STAGE = 1;

/** Plays a story on a stage outside of the game. From then on the estate keeps its buttons away. */
export class EstateEditorCtrl extends BaseComponent {
  static override readonly type = 'game.EstateEditorCtrl';
  viewCtrl!: EstateViewCtrl;
  createdStage: EstateStageCtrl | null = null;
  testMode = EstateEditorTestMode.Story;
  /** the task whose story is loaded when none stands in the scene */
  testStoryId = '';
  testStoryInstance: StoryScript | null = null;
  isLoop = true;

  constructor() {
    super();
    // Set as soon as the component is made, and not set back here.
    DevSwitches.IS_ESTATE_EDITOR = true;
  }
  private get player(): StoryPlayer {
    return this.viewCtrl.storyPlayer as StoryPlayer;
  }

  protected async onLoad(): Promise<void> {
    const { viewCtrl, createdStage, testMode, testStoryInstance, testStoryId } = this;
    if (createdStage) {
      createdStage.initialize();
      // The loader is told that this stage is already the loaded one, under the id 1.
      Object.assign(viewCtrl.estateLoader, { loadedStageView: createdStage, loadedStageId: FIRST_STAGE });
      viewCtrl.cameraCtrl.content = createdStage.node;
      this.player.context.estateStageCtrl = createdStage;
    }
    if (testMode !== EstateEditorTestMode.Story) return;
    this.player.context.isInEditor = true;
    if (testStoryInstance) {
      // Plays at least once. The loop flag is read again after each round and its pause of a
      // second, so it can be cleared while a story runs.
      do {
        await this.play(testStoryInstance);
        await this.waitSeconds(1);
      } while (this.isLoop && this.isValid);
      return;
    }
    await this.waitFrames(2);
    // The loading path needs a stage, and the component may have gone during the two frames.
    if (!createdStage || !this.isValid) return;
    // Clouds are hidden only on this path; a story given as an instance finds them as they are.
    for (const region of createdStage.regions) for (const cloud of region?.clouds ?? []) cloud?.node.hide();
    const story = await this.player.loadStoryAsync(testStoryId);
    if (story) await this.play(story);
  }

  private async play(story: StoryScript): Promise<void> {
    const units = story.node.findComponents(EstateUnitSetCommand);
    // A story that sets units cannot run without a stage, so it is skipped, while one without such
    // commands may play.
    if (units.length && !this.createdStage) return;
    // Preloading is started for the units the story will set but not awaited, and unknown ids are
    // passed over.
    for (const { unitId, skinId, level } of units) this.createdStage?.getUnitById(unitId)?.preload(skinId, level);
    await this.player.playStoryAsync(story);
  }
}
