import { GlProgram, Matrix, MeshGeometry, Shader, State, Texture, type WebGLRenderer } from 'pixi.js';

const vertex = `#version 300 es
  in vec2 aUV;
  out vec2 place;
  uniform mat3 uFrame;
  void main() {
    gl_Position = vec4(aUV * 2.0 - 1.0, 0.0, 1.0);
    place = (uFrame * vec3(aUV, 1.0)).xy;
  }`;
/** The grey is a warm one, since plain grey looks dead on cream paper. */
const fragment = `#version 300 es
  in vec2 place;
  out vec4 color;
  uniform sampler2D uTexture;
  uniform float uGrey;
  void main() {
    color = texture(uTexture, place);
    float light = dot(color.rgb, vec3(0.3, 0.59, 0.11));
    vec3 grey = light * vec3(0.76, 0.745, 0.71) + color.a * vec3(0.2, 0.175, 0.15);
    color.rgb = mix(color.rgb, grey, uGrey);
  }`;

/** serve all copies one after the other */
let square: MeshGeometry | undefined;
let shader: Shader | undefined;

/** Fills a texture with a picture. Pixi's filters would take three times as long, and a popup may show ten grey ones. */
export function copyPicture(renderer: WebGLRenderer, picture: Texture, copy: Texture, isGrey: boolean): void {
  square ??= new MeshGeometry({});
  shader ??= new Shader({
    glProgram: GlProgram.from({ vertex, fragment }),
    resources: {
      uTexture: Texture.EMPTY.source,
      look: { uFrame: { type: 'mat3x3<f32>', value: new Matrix() }, uGrey: { type: 'f32', value: 0 } },
    },
  });
  const { resources } = shader;
  resources.uTexture = picture.source;
  resources.look.uniforms.uFrame = picture.textureMatrix.mapCoord;
  resources.look.uniforms.uGrey = isGrey ? 1 : 0;
  renderer.renderTarget.bind({ target: copy, clear: true, clearColor: [0, 0, 0, 0] });
  renderer.encoder.draw({ geometry: square, shader, state: State.for2d() });
  resources.uTexture = Texture.EMPTY.source; // the picture's file may be freed before the next copy
  copy.source.updateMipmaps();
}
