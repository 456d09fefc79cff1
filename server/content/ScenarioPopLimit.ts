/*
 * Supplies the ScenarioPopLimit table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const ScenarioPopLimit: Rows<'ScenarioPopLimit'> = [];
