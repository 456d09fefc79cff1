/*
 * Finds the picture for a reward, either from a path built of its kind, id and version or from the
 * game's own tables. The frame collections above the other imports are loaded for their side
 * effects alone.
 */
import '../../engine/frames/collections.gen.ts';
import '../../engine/frames/people.gen.ts';
import '../../engine/frames/social.gen.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import { pictureAt } from '../../engine/assets/pictures.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';

/** The picture of what activities, wardrobes and friends give, by its kind, id and version. */
export const propPicture = (type: UniPropType, id: number, image = 1) =>
  at(`textures/prop_icon/prop_${type}_${id}_${image || 1}/spriteFrame`);

/**
 * The 0 is a fixed part of the name, so image 3 gives kp_bx_03; an image of 0 counts as 1.
 */
export const boxPicture = (image: number) => at(`textures/box_icon/kp_bx_0${image || 1}/spriteFrame`);

/**
 * A missing picture is logged and becomes null, so callers get an empty sprite instead of an
 * exception.
 */
function at(path: string): FrameName | null {
  const found = pictureAt(path);
  if (!found) new Logger('Rewards').error(path, 'not exists');
  return found ?? null;
}

/** The large picture of a reward; cards and jigsaw pieces have none here. */
export function rewardPicture({ Type, ID, ImageID }: Pick<UniProp, 'Type' | 'ID' | 'ImageID'>): FrameName | null {
  const { dataManager, projectConfig } = services;
  switch (Type) {
    case UniPropType.UniPropTypeProperty:
      return projectConfig.getPropertyTypeInfo(ID)?.bigPackSpriteFrame ?? null;
    case UniPropType.UniPropTypeThing:
      return dataManager.getThingInfo(ID).info;
    case UniPropType.UniPropTypeAct:
    case UniPropType.UniPropAvatarFrame:
    case UniPropType.UniPropDressSuit:
    case UniPropType.UniPropTypePetSkin:
      return propPicture(Type, ID);
    case UniPropType.UniPropTypeBox:
      return boxPicture(ImageID);
    default:
      return null;
  }
}
