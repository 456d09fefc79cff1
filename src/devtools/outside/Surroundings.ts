/** What the page around the game gives to the stand-ins for what can't be had there. */
export interface Surroundings {
  /** asks the player for a text; null refuses */
  ask(question: string): string | null;
  confirm(question: string): boolean;
  /**
   * Shows some lines over the game and buttons below them; gives the place of the one that is tapped, or the last.
   * @param seconds after which it ends by itself, with -1
   */
  choose(lines: readonly string[], answers: readonly string[], seconds?: number): Promise<number>;
  /** the query of the link by which the player came */
  readonly link: Record<string, string>;
  onLink(listener: () => void): void;
  /** shows the address by which a friend comes with this query */
  share(title: string, query: string): void;
  /** what the player has allowed before */
  readonly allowed: readonly string[];
  /** of the game on the page */
  readonly size: { width: number; height: number };
  /** lays a button over the game; returns how to take it away */
  layButton(box: { left: number; top: number; width: number; height: number }, tapped: () => void): () => void;
}
