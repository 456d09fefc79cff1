/** A date as a pattern such as "yyyy/M/d hh:mm:ss S" says, in the device's time zone. */
export function formatDate(date: Date, pattern: string): string {
  let text = pattern.replace(/y{1,4}/, (run) => String(date.getFullYear()).slice(4 - run.length));
  const parts = {
    M: date.getMonth() + 1,
    d: date.getDate(),
    h: date.getHours(),
    m: date.getMinutes(),
    s: date.getSeconds(),
    q: Math.floor(date.getMonth() / 3) + 1,
  };
  for (const [letter, value] of Object.entries(parts))
    text = text.replace(new RegExp(`${letter}+`), (run) => (run.length > 1 ? pad(value) : String(value)));
  return text.replace('S', String(date.getMilliseconds()));
}

export const pad = (value: number): string => String(value).padStart(2, '0');
