// What the player's data offers of the boards' rules, for the rooms after this one.
export { refreshAreaSpeedEffect } from './actions/areaSpeed.ts';
export { pickThing, putThing } from './actions/placing.ts';
export * from './questions/geometry.ts';
export { findThingAttr, findThingCatNLevel, findThingMaxLevel, getAllProduce, getProduce } from './questions/kinds.ts';
export * from './questions/search.ts';
export * from './questions/targets.ts';
