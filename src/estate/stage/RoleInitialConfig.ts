import { UITransformPlaceHolder } from '../../ui/UITransformPlaceHolder.ts';
import { RoleDirection, Roles } from './Roles.ts';

/** Where somebody stands on a stage that no story has changed yet. */
export class RoleInitialConfig {
  role = Roles.None;
  direction = RoleDirection.SouthEast;
  positionPlaceHolder = new UITransformPlaceHolder();

  constructor(fields: Partial<RoleInitialConfig> = {}) {
    Object.assign(this, fields);
  }
}
