export enum PROD_TYPE {
  /** emits on a tap */
  PASSIVE,
  /** emits by itself into free neighbouring cells */
  ACTIVE,
  MAX,
}

/** Both production types in the order in which they are always visited. */
export const PROD_TYPES = [PROD_TYPE.PASSIVE, PROD_TYPE.ACTIVE] as const;
export type ProdType = (typeof PROD_TYPES)[number];
