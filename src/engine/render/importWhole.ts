import { insistOn } from './files.ts';

/** the files of the program that the browser has, or is getting */
const brought = new Map<string, Promise<void>>();
function bring(url: string): Promise<void> {
  let file = brought.get(url);
  if (!file) {
    file = insistOn(url).then(() => {});
    file.catch(() => brought.delete(url)); // the host may get it yet
    brought.set(url, file);
  }
  return file;
}

/**
 * A release calls this in place of each import(), with all files that it needs unless they came with the page. Browsers
 * never ask again for a module that was lost, nor for one that it imports, so these are brought into the cache first.
 */
export async function __vitePreload<Module>(
  load: () => Promise<Module>,
  files: readonly string[] = [],
): Promise<Module> {
  await Promise.all(files.map((file) => bring(import.meta.env.BASE_URL + file)));
  return load();
}
