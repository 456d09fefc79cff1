import { Particle, ParticleContainer, type Renderer, RenderTexture, Texture } from 'pixi.js';
import type { Picture } from '../Sprite.ts';
import type { Swarm } from '../Swarm.ts';
import type { Art } from './Art.ts';
import type { KeptTexture } from './TextureKeeper.ts';
import type { Textures } from './Textures.ts';

const properties = { position: true, rotation: true, vertex: true, color: true, uvs: false };

/** Has the graphics card learn to draw particles now: with the first ones it would hold up the game. */
export function prepareParticles(renderer: Renderer): void {
  const texture = Texture.WHITE;
  const particles = [new Particle({ texture })];
  const container = new ParticleContainer({ texture, particles, dynamicProperties: properties });
  const target = RenderTexture.create({ width: 1, height: 1 });
  renderer.render({ container, target });
  container.destroy();
  target.destroy(true);
}

export class SwarmArt implements Art {
  readonly container = new ParticleContainer({ dynamicProperties: properties });
  private picture: Picture | null = null;
  private kept: KeptTexture | null = null;

  constructor(
    private readonly swarm: Swarm,
    private readonly textures: Textures,
  ) {}

  update(): void {
    const { container, swarm } = this;
    const visible = swarm.enabled && swarm.frame !== null && swarm.dots.length > 0;
    if (container.visible !== visible) container.visible = visible;
    if (!visible) return;
    if (swarm.frame !== this.picture || this.kept?.isFree) {
      const texture = this.textures.get(swarm.frame!);
      container.texture = texture ?? Texture.EMPTY;
      for (const particle of container.particleChildren) (particle as Particle).texture = container.texture;
      container.update(); // or those that came before their file would show all of it
      this.kept = this.textures.keeper.of(container.texture);
      this.picture = texture ? swarm.frame : null;
    }
    this.kept?.use();
    container.blendMode = swarm.glows ? 'add' : 'normal';
    const particles = container.particleChildren as Particle[];
    const { dots } = swarm;
    if (particles.length !== dots.length) {
      particles.length = Math.min(particles.length, dots.length);
      while (particles.length < dots.length)
        particles.push(new Particle({ texture: container.texture!, anchorX: 0.5, anchorY: 0.5 }));
      container.update();
    }
    for (const [i, dot] of dots.entries()) {
      const particle = particles[i]!;
      particle.x = dot.x;
      particle.y = -dot.y;
      particle.scaleX = particle.scaleY = dot.scale;
      particle.rotation = (-dot.angle * Math.PI) / 180;
      particle.alpha = dot.alpha;
      particle.tint = dot.color;
    }
  }
}
