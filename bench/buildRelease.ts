import { build } from 'vite';

/** As `npm run build` does, although this program itself runs in development. */
export async function buildRelease(outDir: string): Promise<void> {
  const { NODE_ENV } = process.env;
  process.env.NODE_ENV = 'production';
  await build({ logLevel: 'error', build: { outDir } });
  process.env.NODE_ENV = NODE_ENV;
}
