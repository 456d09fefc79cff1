/** When the network is said to be bad: milliseconds until the player is told. */
export const badNetwork = {
  /** the line is lost; a shorter loss is never shown */
  lost: 2000,
  /** the line brings nothing while an answer is due */
  silent: 3000,
  /** what the player asked for takes long */
  slow: 3000,
};
