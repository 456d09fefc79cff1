const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
const DIGITS = 30;
const MOST = 1_000_000_000;

export const StringUtil = {
  /** Takes each character as a byte. */
  base64encode(text: string): string {
    let encoded = '';
    for (let i = 0; i < text.length; i += 3) {
      const [a, b, c] = [0, 1, 2].map((n) => text.charCodeAt(i + n) & 255) as [number, number, number];
      for (const place of [18, 12, 6, 0]) encoded += ALPHABET[(((a << 16) | (b << 8) | c) >> place) & 63];
    }
    const missing = (3 - (text.length % 3)) % 3;
    return encoded.slice(0, encoded.length - missing) + '='.repeat(missing);
  },

  /** Three numbers and their sum as 180 binary digits, with random ones between. */
  rawEncode(a: number, b: number, c: number): string {
    const filler = () => StringUtil.random(1, MOST);
    return [a, filler(), b, filler(), c, a + b + c].map(StringUtil.rawConvNum).join('');
  },
  /** 30 binary digits, each flipped, in reverse order. */
  rawConvNum(value: number): string {
    const digits = value.toString(2).padStart(DIGITS, '0').slice(0, DIGITS);
    return [...digits]
      .map((digit) => (digit === '0' ? '1' : '0'))
      .reverse()
      .join('');
  },
  /** a whole number from `least` to one below `end` */
  random(least: number, end: number): number {
    return Math.floor(least + Math.random() * (end - least));
  },
};
