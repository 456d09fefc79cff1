/*
 * Holds the tables that the project shares and finds entries in them by type, number or name. They
 * are filled when the component is made, apart from the roles, which start empty. Each lookup
 * gives undefined for an unknown key, so callers have to handle that case.
 */
import { Component } from '../engine/Component.ts';
import type { FrameName } from '../engine/frames.gen.ts';
import type { Clip } from '../engine/motion/Clip.ts';
import { press } from '../engine/motion/clips.ts';
import { curves, type Easing } from '../engine/motion/easing.ts';
import type { Prefab } from '../engine/prefab.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { i18nKeys } from '../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../ui/i18n/languages.ts';
import { TCContext } from './TCContext.ts';

interface PropertyTypeInfo {
  readonly type: PropertyType;
  /** the key of its name's text */
  readonly name: TextKey;
  readonly spriteFrame: FrameName;
  /** the largest picture, as rewards show it */
  readonly bigPackSpriteFrame: FrameName;
}
interface RoleConfig {
  readonly role: number;
  readonly prefab: Prefab;
}

/**
 * Name and both pictures follow by position. The two pictures have the same type, so the compiler
 * wouldn't notice if they were swapped.
 */
const currency = (
  type: PropertyType,
  name: TextKey,
  spriteFrame: FrameName,
  bigPackSpriteFrame: FrameName,
): PropertyTypeInfo => ({ type, name, spriteFrame, bigPackSpriteFrame });

/** What the whole project shares: icons of the currencies, easing curves, characters and clips by name. */
export class ProjectConfig extends Component {
  static override readonly type = 'ProjectConfig';

  /**
   * Asks the context for the single component of this class, so that callers share the same
   * tables.
   */
  static get instance(): ProjectConfig {
    return TCContext.singletonComponent(ProjectConfig);
  }

  /**
   * A new currency needs a row here, or getPropertyTypeInfo gives undefined for it. The order of
   * the rows has no effect on that lookup.
   */
  propertyTypeInfo: PropertyTypeInfo[] = [
    currency(PropertyType.Crystal, i18nKeys.COMMON_CRYSTAL, 'property/1-1', 'money/crystal'),
    currency(PropertyType.Star, i18nKeys.COMMON_STAR, 'property/2-1', 'money/star'),
    currency(PropertyType.Power, i18nKeys.COMMON_POWER, 'property/3-1', 'money/power'),
    currency(PropertyType.Gold, i18nKeys.COMMON_GOLD, 'property/4-1', 'money/gold'),
    currency(PropertyType.Diamond, i18nKeys.COMMON_DIAMOND, 'property/5-1', 'money/diamond'),
    currency(PropertyType.AdvertTicket, i18nKeys.COMMON_AD_TICKET, 'property/6-1', 'money/advert'),
    currency(PropertyType.PowerLimit, i18nKeys.COMMON_POWER_LIMIT, 'property/7-1', 'money/powerlimit'),
    currency(PropertyType.KtvScore, i18nKeys.COMMON_KTV_SCORE, 'property/8-1', 'money/party'),
  ];
  curves: Readonly<Record<string, Easing>> = curves;
  /** the characters of the stories */
  roles: RoleConfig[] = [];
  /**
   * The name comes after the spread so that it replaces one that press may bring along. getClip
   * compares exactly this text, so renaming it breaks callers that ask for ui_btn_hit_react.
   */
  namedAnimationClips: Clip[] = [{ ...press(), name: 'ui_btn_hit_react' }];

  getPropertyTypeInfo(type: PropertyType): PropertyTypeInfo | undefined {
    return this.propertyTypeInfo.find((info) => info.type === type);
  }
  /**
   * The check for an own key keeps inherited members out: without it, an id such as toString would
   * return a method of Object as if it were a curve.
   */
  curveEasing(id: string): Easing | undefined {
    return Object.hasOwn(this.curves, id) ? this.curves[id] : undefined;
  }
  /**
   * Returns undefined for every number until roles has been filled.
   */
  getRoleInfo(role: number): RoleConfig | undefined {
    return this.roles.find((info) => info.role === role);
  }
  /**
   * Gives the shared clip itself and not a copy, so a change to it reaches everyone who plays it.
   * If two clips have the same name, the first one is found.
   */
  getClip(name: string): Clip | undefined {
    return this.namedAnimationClips.find((clip) => clip.name === name);
  }
}
