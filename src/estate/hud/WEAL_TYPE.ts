/** the tables that move the entries of small reward features into a popup: of the welfare centre, and of the packs */
export enum WEAL_TYPE {
  CENTER,
  PACKS,
  MAX,
}
