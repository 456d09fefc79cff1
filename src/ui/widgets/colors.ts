/** the colours of texts on panels and buttons, 0xrrggbb */
export const colors = {
  white: 0xffffff,
  /** texts on a panel */
  brown: 0x7a4a26,
  /** less important ones */
  soft: 0xa67c52,
  /** the line around titles */
  violet: 0x632897,
} as const;
