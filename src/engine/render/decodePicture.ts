import { isChromium } from './uploadInStrips.ts';

/** Reads a picture file while the game goes on: only Chromium does so with the file itself, all others with an element. */
export async function decodePicture(content: Blob): Promise<ImageBitmap> {
  const look = { premultiplyAlpha: 'premultiply' } as const;
  if (isChromium) return createImageBitmap(content, look);
  const image = new Image();
  image.src = URL.createObjectURL(content);
  try {
    await image.decode();
    return await createImageBitmap(image, look);
  } finally {
    URL.revokeObjectURL(image.src);
  }
}
