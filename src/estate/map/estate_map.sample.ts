/*
 * Prepares an estate whose stage 1 is wholly covered by the rule given to ownEstate and whose
 * stage 2 is covered for units below 9.
 */
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { ownEstate } from '../sampleEstate.ts';
import { EstateMapViewCtrl } from './EstateMapViewCtrl.ts';

/** The player is in the market. */
const sample: Sample = (root) => {
  ownEstate((unit, stage) => stage === 1 || (stage === 2 && unit < 9));
  const { estateManager } = services;
  estateManager.curStageId = 2;
  const view = root.getComponent(EstateMapViewCtrl)!;
  // The map reads the estate in onEnable, so it is switched off and on to pick up the new data.
  view.node.active = false;
  view.node.active = true;
};
export default sample;
