import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { EstateUnit } from '../content/estate/estate.ts';
import { Refusal } from '../Refusal.ts';

export function findUnit(id: string) {
  const unit = EstateUnit.find(({ UnitId }) => UnitId === id);
  if (!unit) throw new Refusal(errcode.ERR_ESTATE_UNIT_CONFIG_NOT_FOUND, { Success: false });
  return unit;
}

export const levelRow = (unitId: string, skinId: number, level: number) =>
  findUnit(unitId)
    .Skins?.find(({ SkinId }) => SkinId === skinId)
    ?.LevelConfigs?.find(({ Level }) => Level === level);

const stateOf = ({ estate }: Account, unitId: string) => estate.UnitStates.find(({ UnitId }) => UnitId === unitId);

export const levelOf = (account: Account, unitId: string, skinId: number): number =>
  stateOf(account, unitId)?.states.find(({ SkinId }) => SkinId === skinId)?.CurLevel ?? 0;

/** Puts a unit into a skin at a level. */
export function wear(account: Account, unitId: string, skinId: number, level: number) {
  let unit = stateOf(account, unitId);
  if (!unit) {
    unit = { UnitId: unitId, CurSkinId: skinId, states: [] };
    account.estate.UnitStates.push(unit);
  }
  unit.CurSkinId = skinId;
  unit.states = [...unit.states.filter(({ SkinId }) => SkinId !== skinId), { SkinId: skinId, CurLevel: level }];
}
