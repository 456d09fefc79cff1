/** What the browser refused to store; it lasts as long as the page is open. */
const unkept = new Map<string, string>();

/** The browser's storage. When it is full or blocked, settings are lost with the page, and the game goes on. */
export const storage = {
  get(key: string): string | null {
    const value = unkept.get(key);
    if (value !== undefined) return value;
    try {
      return localStorage.getItem(key);
    } catch (error) {
      console.warn('the browser reads no settings', error);
      return null;
    }
  },
  set(key: string, value: string): void {
    try {
      localStorage.setItem(key, value);
      unkept.delete(key);
    } catch (error) {
      console.warn('not kept by the browser:', key, error);
      unkept.set(key, value);
    }
  },
  remove(key: string): void {
    unkept.delete(key);
    try {
      localStorage.removeItem(key);
    } catch (error) {
      console.warn('not removed by the browser:', key, error);
    }
  },
};
