import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import type { UserEstateUnitSkinInfo } from '../data/UserEstateUnitSkinInfo.ts';

/** The player sees the skin at once; a refusal takes it off again. */
export async function wear(skin: UserEstateUnitSkinInfo): Promise<void> {
  const { estateManager } = services;
  try {
    await estateManager.requestSetEstateSkin(skin);
  } catch (error) {
    new Logger('EstateManager').warn('wearing a skin', error);
  }
  if (skin.unit.curSkinId !== skin.skinId) estateManager.loadedStageView?.getUnitById(skin.unit.unitId)?.syncWithData();
}
