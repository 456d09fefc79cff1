/*
 * Supplies the ScenarioPopCtrl table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const ScenarioPopCtrl: Rows<'ScenarioPopCtrl'> = [];
