/*
 * Joins the theatre's estate view with an editor component that controls it. The layer starts
 * inactive, so the editor does not load before a stage and a story have been filled in.
 */
import { make, node, prefab } from '../../engine/prefab.ts';
import { EstateViewCtrl } from '../../estate/view/EstateViewCtrl.ts';
import theatre from '../../story/theatre.prefab.ts';
import { layer } from '../../ui/widgets/layer.ts';
import { EstateEditorCtrl } from './EstateEditorCtrl.ts';

/** Waits for a stage and a story; see its samples. */
export default prefab(() => {
  const estate = theatre.build();
  const viewCtrl = estate.findComponent(EstateViewCtrl)!;
  return Object.assign(layer('estate_editor', [estate, node('editor', {}, [make(EstateEditorCtrl, { viewCtrl })])]), {
    active: false,
  });
});
