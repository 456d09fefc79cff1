import { Component } from './Component.ts';
import { apply, invert, type Matrix, type Point } from './math.ts';
import { Layer, type Node } from './Node.ts';
import { design, screen } from './screen.ts';

/** Draws the nodes of its layers around its own node. */
export class Camera extends Component {
  /** the running ones, in drawing order */
  static readonly all: Camera[] = [];
  layers: number = Layer.Ui;
  /** the lowest is drawn first */
  priority = 0;
  /** half of the height that it shows of the design's screen; a taller screen shows more */
  orthoHeight: number = design.height / 2;

  protected onEnable() {
    Camera.all.push(this);
    Camera.all.sort((a, b) => a.priority - b.priority);
  }
  protected onDisable() {
    Camera.all.splice(Camera.all.indexOf(this), 1);
  }
  /** from scene units to the screen, both with y upwards, the screen from its lower left corner */
  get matrix(): Matrix {
    const { x, y } = this.node.worldPosition;
    const k = design.height / 2 / this.orthoHeight;
    return [k, 0, 0, k, screen.width / 2 - x * k, screen.height / 2 - y * k];
  }
  toScreen(world: Point): Point {
    return apply(this.matrix, world);
  }
  toWorld(at: Point): Point {
    return apply(invert(this.matrix), at);
  }
  /** the first camera that draws a node */
  static of(node: Node): Camera | undefined {
    return Camera.ofLayer(node.layer);
  }
  static ofLayer(layer: number): Camera | undefined {
    return Camera.all.find((c) => c.layers & layer);
  }
  /** whether a node holds a point of the screen */
  static hits(node: Node, at: Point): boolean {
    const camera = Camera.of(node);
    return !!camera && node.contains(camera.toWorld(at));
  }
  /** a point in the world of one node's camera, as another node's camera sees it at the same place of the screen */
  static across(from: Node, world: Point, to: Node): Point {
    const a = Camera.of(from);
    const b = Camera.of(to);
    return a && b && a !== b ? b.toWorld(a.toScreen(world)) : world;
  }
}
