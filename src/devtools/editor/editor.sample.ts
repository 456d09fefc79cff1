/*
 * Provides ready setups for the estate editor, each pairing a task's story with a stage. A sample
 * loads the tables, marks the whole estate as owned, builds the stage, fills in the editor's
 * fields and only then activates the root. The exports differ in task, stage, looping and in
 * whether the editor loads the story itself.
 */
import { services } from '../../core/services.ts';
import { Layer } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import firstStage from '../../estate/estate_view_01.prefab.ts';
import lakeStage from '../../estate/estate_view_02.prefab.ts';
import castleStage from '../../estate/estate_view_03.prefab.ts';
import { ownEstate } from '../../estate/sampleEstate.ts';
import { EstateStageCtrl } from '../../estate/stage/EstateStageCtrl.ts';
import { NEWEST_CONFIG } from '../../net/schema/transport.ts';
import { StoryScript } from '../../story/script/StoryScript.ts';
import { scriptOf } from '../../story/scripts/script.ts';
import type { Sample } from '../page/Sample.ts';
import { EstateEditorCtrl } from './EstateEditorCtrl.ts';

interface Options {
  prefab?: Prefab;
  isLoop?: boolean;
  /** has the editor load the story, which then plays once */
  isLoaded?: boolean;
}

/** The story of a task on a stage where all is built. */
const play =
  (taskId: string, { prefab = firstStage, isLoop = true, isLoaded = false }: Options = {}): Sample =>
  (root) => {
    services.resManager.initializeConfig(NEWEST_CONFIG);
    services.tableManager.load(); // some of what people say stands in there
    ownEstate(() => true);
    const editor = root.findComponent(EstateEditorCtrl)!;
    const createdStage = prefab.build().getComponent(EstateStageCtrl)!;
    // Ids count from 1 in the order of this list: the castle stage has index 2 and gets id 3. A
    // prefab outside the list would get 0.
    createdStage.stageId = [firstStage, lakeStage, castleStage].indexOf(prefab) + 1;
    editor.viewCtrl.node.add(createdStage.node, 0).setLayerRecursive(Layer.Estate);
    // Only one of the two is set, because the editor prefers an instance and would then ignore the
    // id.
    if (isLoaded) editor.testStoryId = taskId;
    else editor.testStoryInstance = scriptOf(taskId).build().getComponent(StoryScript);
    Object.assign(editor, { createdStage, isLoop });
    // Must follow the assignments, since the editor reads its fields when it loads.
    root.active = true;
    editor.viewCtrl.cameraCtrl.resetScale();
  };

export default play('1002');
export const once = play('1002', { isLoop: false });
export const loaded = play('1005', { isLoaded: true });
export const lake = play('4001', { prefab: lakeStage });
/**
 * The story has to suit its stage, as its commands look units up there by id.
 */
export const castle = play('7000', { prefab: castleStage });
