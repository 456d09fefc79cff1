export const ColorUtil = {
  /** The grey of a colour 0xrrggbb. */
  toGray(color: number | null = null): number {
    if (color === null) return 0x7f7f7f;
    const [red, green, blue] = [color >> 16, (color >> 8) & 255, color & 255] as const;
    return Math.trunc((30 * red + 59 * green + 11 * blue) / 100) * 0x010101;
  },
};
