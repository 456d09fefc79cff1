/** The scripted player; it has nothing to play yet. */
export class AutoMaticTestCtrl {
  start(): void {}
}
