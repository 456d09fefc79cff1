import {
  ExtensionType,
  extensions,
  glUploadImageResource,
  type ImageSource,
  Texture,
  type WebGLRenderer,
} from 'pixi.js';

type Uploader = typeof glUploadImageResource;
type Source = Parameters<Uploader['upload']>[0];

export const isChromium = navigator.vendor === 'Google Inc.';

/**
 * bytes; Chromium takes ten times as long for each pixel of more than about a million. All others copy the whole picture
 * for each strip of it, and get it in one piece.
 */
const STRIP = isChromium ? 500_000 : Number.POSITIVE_INFINITY;

const upload: Uploader['upload'] = (source, glTexture, gl, version, target, mustAllocate) => {
  const { pixelWidth: width, pixelHeight: height } = source;
  if (version !== 2 || rowsOf(source) >= height || target) {
    glUploadImageResource.upload(source, glTexture, gl, version, target, mustAllocate);
    return;
  }
  const { internalFormat, format, type } = glTexture;
  const gl2 = gl as WebGL2RenderingContext;
  gl2.texImage2D(gl2.TEXTURE_2D, 0, internalFormat, width, height, 0, format, type, null);
  for (let y = 0; y < height; y += rowsOf(source)) uploadStrip(gl2, source, y);
  glTexture.width = width;
  glTexture.height = height;
};

/** how many rows of a picture a strip has */
const rowsOf = ({ pixelWidth }: Source) => Math.max(1, Math.floor(STRIP / (pixelWidth * 4)));

/** Into the texture that is bound. */
function uploadStrip(gl: WebGL2RenderingContext, source: Source, y: number): void {
  const { pixelWidth: width, pixelHeight: height, resource } = source;
  const rows = Math.min(rowsOf(source), height - y);
  gl.pixelStorei(gl.UNPACK_SKIP_ROWS, y);
  gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, y, width, rows, gl.RGBA, gl.UNSIGNED_BYTE, resource as ImageBitmap);
  gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
}

/** Lets the browser do what is due, such as a frame; a timer would wait longer. */
const pause = () =>
  new Promise<void>((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });

/** Hands a new picture over strip by strip with frames in between, since a large one takes longer than a frame may. */
export async function uploadBetweenFrames({ gl, texture }: WebGLRenderer, source: ImageSource): Promise<void> {
  const { autoGenerateMipmaps, width, height } = source;
  // only makes room for it: pixi would draw its smaller copies now already, which are empty and take as long as the real ones
  source.uploadMethodId = 'none';
  source.autoGenerateMipmaps = false;
  if (autoGenerateMipmaps) source.mipLevelCount = Math.floor(Math.log2(Math.max(width, height))) + 1;
  texture.initSource(source);
  source.uploadMethodId = 'image';
  source.autoGenerateMipmaps = autoGenerateMipmaps;
  for (let y = 0; y < source.pixelHeight; y += rowsOf(source)) {
    await pause();
    texture.bind(Texture.EMPTY); // or a texture that is bound already may not be the one in use
    texture.bind(source);
    uploadStrip(gl, source, y);
  }
  source.updateMipmaps();
}

/** Has pixi hand pictures to the graphics card strip by strip; before a renderer is made. */
export function uploadInStrips(): void {
  extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: 'image', ref: { id: 'image', upload } });
}
