import type { RoleDirection, Roles } from '../../estate/stage/Roles.ts';

/** How somebody was left on a stage, as it is kept. */
export interface RoleStateRecord {
  role: Roles;
  position: { x: number; y: number; z: number };
  direction: RoleDirection;
  active: boolean;
}
