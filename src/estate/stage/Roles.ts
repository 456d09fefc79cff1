/** Who walks about the estate. */
export enum Roles {
  None = 0,
  Girl = 1,
  Boy = 2,
  Dog = 3,
}

/** where somebody looks */
export enum RoleDirection {
  NorthEast = 0,
  NorthWest = 1,
  SouthEast = 2,
  SouthWest = 3,
}
