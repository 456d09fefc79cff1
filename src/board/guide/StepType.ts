/** What the player has to do in a step of the first-login tutorial. */
export enum StepType {
  E_MERGE = 'E_MERGE',
  E_PRODUCE = 'E_PRODUCE',
  E_TOUCH = 'E_TOUCH',
}
