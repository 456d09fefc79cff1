import { ExtensionType, extensions, glUploadImageResource } from 'pixi.js';

type Uploader = typeof glUploadImageResource;

/** bytes; browsers take ten times as long for each pixel of more than about a million */
const STRIP = 500_000;

const upload: Uploader['upload'] = (source, glTexture, gl, version, target, mustAllocate) => {
  const { pixelWidth: width, pixelHeight: height, resource } = source;
  const rows = Math.max(1, Math.floor(STRIP / (width * 4)));
  if (version !== 2 || rows >= height || target) {
    glUploadImageResource.upload(source, glTexture, gl, version, target, mustAllocate);
    return;
  }
  const { internalFormat, format, type } = glTexture;
  const gl2 = gl as WebGL2RenderingContext;
  gl2.texImage2D(gl2.TEXTURE_2D, 0, internalFormat, width, height, 0, format, type, null);
  for (let y = 0; y < height; y += rows) {
    gl2.pixelStorei(gl2.UNPACK_SKIP_ROWS, y);
    const length = Math.min(rows, height - y);
    gl2.texSubImage2D(gl2.TEXTURE_2D, 0, 0, y, width, length, format, type, resource as ImageBitmap);
  }
  gl2.pixelStorei(gl2.UNPACK_SKIP_ROWS, 0);
  glTexture.width = width;
  glTexture.height = height;
};

/** Has pixi hand pictures to the graphics card strip by strip; before a renderer is made. */
export function uploadInStrips(): void {
  extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: 'image', ref: { id: 'image', upload } });
}
