/** Scenes of an earlier flow. */
export enum E_SCENE {
  Splash = 'Splash',
  Loading = 'Loading',
  Merge = 'Merge',
  Build = 'Build',
}
