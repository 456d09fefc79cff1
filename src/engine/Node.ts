import type { Component, ComponentClass, ComponentKey, Props } from './Component.ts';
import { Emitter, type NodeEvent } from './Emitter.ts';
import { apply, bounds, invert, type Matrix, multiply, type Point, type Rect } from './math.ts';
import { platform } from './platform.ts';

export { type Handler, NodeEvent } from './Emitter.ts';

export const Layer = { Ui: 1 << 0, Estate: 1 << 15 } as const;

export interface NodeProps {
  x?: number;
  y?: number;
  size?: readonly [number, number];
  anchor?: readonly [number, number];
  scale?: number;
  angle?: number;
  opacity?: number;
  active?: boolean;
  layer?: number;
}

let lastId = 0;

/** A node of the scene tree: y grows upwards, angles are degrees counter-clockwise. It knows no renderer. */
export class Node extends Emitter {
  readonly id = ++lastId;
  scaleX = 1;
  scaleY = 1;
  /** how much larger it is drawn, for press effects; places, layouts and touches don't know of it */
  zoom = 1;
  angle = 0;
  opacity = 255;
  /** outside the camera or not ready yet: neither it nor what is below it is drawn or touched; it runs all the same */
  unseen = false;
  layer: number = Layer.Ui;
  /** a new list at every change, so that a loop over it is safe whatever happens to the children */
  children: readonly Node[] = [];
  components: readonly Component[] = [];
  parent: Node | null = null;
  isValid = true;
  /** what the renderer keeps for this node */
  view: unknown = null;
  /** replaces the test whether a touch hits this node's rectangle */
  hitTest: ((world: Point) => boolean) | null = null;
  private placeX = 0;
  private placeY = 0;
  private w = 0;
  private h = 0;
  private ax = 0.5;
  private ay = 0.5;
  private shown = true;

  constructor(
    public name = '',
    { size, anchor, scale, active, ...rest }: NodeProps = {},
    /** the root of what is shown */
    readonly isScene = false,
  ) {
    super();
    if (size) [this.w, this.h] = size;
    if (anchor) [this.ax, this.ay] = anchor;
    if (scale !== undefined) this.scale = scale;
    if (active !== undefined) this.shown = active;
    Object.assign(this, rest);
  }

  // ---- size and place

  get x(): number {
    return this.placeX;
  }
  set x(x: number) {
    if (Number.isFinite(x)) this.placeX = x;
    else this.refuse(`x ${x}`);
  }
  get y(): number {
    return this.placeY;
  }
  set y(y: number) {
    if (Number.isFinite(y)) this.placeY = y;
    else this.refuse(`y ${y}`);
  }
  /** A division by nothing, which would take the node off the screen for good: it stays, and the log tells who did it. */
  private refuse(place: string): void {
    platform.print('error', this.path, new Error(`no place: ${place}`));
  }
  get width(): number {
    return this.w;
  }
  set width(width: number) {
    this.setSize(width, this.h);
  }
  get height(): number {
    return this.h;
  }
  set height(height: number) {
    this.setSize(this.w, height);
  }
  setSize(width: number, height: number): void {
    if (width === this.w && height === this.h) return;
    this.w = width;
    this.h = height;
    if (this.listensTo('size-changed')) this.emit('size-changed');
  }
  get anchorX(): number {
    return this.ax;
  }
  set anchorX(x: number) {
    this.ax = x;
  }
  get anchorY(): number {
    return this.ay;
  }
  set anchorY(y: number) {
    this.ay = y;
  }
  /** Changes the anchor and leaves the picture where it is. */
  setAnchorPointKeepInPlace(x: number, y: number): void {
    const at = apply(this.matrix, { x: (x - this.ax) * this.w, y: (y - this.ay) * this.h });
    this.ax = x;
    this.ay = y;
    this.x = at.x;
    this.y = at.y;
  }
  get scale(): number {
    return this.scaleX;
  }
  set scale(scale: number) {
    this.scaleX = this.scaleY = scale;
  }

  get matrix(): Matrix {
    const { x, y, scaleX, scaleY, angle } = this;
    if (angle === 0) return [scaleX, 0, 0, scaleY, x, y];
    const cos = Math.cos((angle * Math.PI) / 180);
    const sin = Math.sin((angle * Math.PI) / 180);
    return [cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, x, y];
  }
  get worldMatrix(): Matrix {
    let m = this.matrix;
    for (let n = this.parent; n; n = n.parent) m = multiply(n.matrix, m);
    return m;
  }
  get worldPosition(): Point {
    const m = this.worldMatrix;
    return { x: m[4], y: m[5] };
  }
  set worldPosition(world: Point) {
    const { x, y } = this.parent ? this.parent.toLocal(world) : world;
    this.x = x;
    this.y = y;
  }
  toWorld(local: Point): Point {
    return apply(this.worldMatrix, local);
  }
  toLocal(world: Point): Point {
    return apply(invert(this.worldMatrix), world);
  }
  /** its rectangle in its own space */
  get rect(): Rect {
    return { x: -this.w * this.ax, y: -this.h * this.ay, width: this.w, height: this.h };
  }
  /** its rectangle in its parent's space */
  get box(): Rect {
    return bounds(this.matrix, this.rect);
  }
  get worldBox(): Rect {
    return bounds(this.worldMatrix, this.rect);
  }
  contains(world: Point): boolean {
    const m = this.worldMatrix;
    if (m[0] * m[3] === m[1] * m[2]) return false;
    const { x, y } = apply(invert(m), world);
    const { width, height, ...corner } = this.rect;
    return x >= corner.x && x < corner.x + width && y >= corner.y && y < corner.y + height;
  }
  /** Sets the layer of this node and of all below it. */
  setLayerRecursive(layer: number): void {
    this.layer = layer;
    for (const child of this.children) child.setLayerRecursive(layer);
  }

  // ---- the tree

  get active(): boolean {
    return this.shown;
  }
  set active(on: boolean) {
    if (on === this.shown) return;
    if (this.activeInTree) this.tellHiding();
    this.shown = on;
    if (this.isScene || this.parent?.activeInTree) this.setRunning(on);
  }
  show(): void {
    this.active = true;
  }
  hide(): void {
    this.active = false;
  }
  get activeInTree(): boolean {
    let n: Node = this;
    while (n.shown && n.parent) n = n.parent;
    return n.shown && n.isScene;
  }
  /** the names from the root to this node */
  get path(): string {
    return this.parent && !this.parent.isScene ? `${this.parent.path}/${this.name}` : this.name;
  }

  /** Comes before anything ends, so that all who follow a touch on this node still hear its cancel. */
  private tellHiding(): void {
    if (this.listensTo('hiding')) this.emit('hiding');
    for (const child of this.children) if (child.shown) child.tellHiding();
  }

  add<N extends Node>(child: N, index?: number): N {
    if (child.activeInTree && !this.activeInTree) child.tellHiding();
    // a destroyed node could never be taken out again
    if (!child.isValid) return child;
    const wasShown = child.activeInTree;
    const old = child.parent;
    if (old) old.children = old.children.filter((c) => c !== child);
    child.parent = this;
    this.children = this.children.toSpliced(index ?? this.children.length, 0, child);
    // within the shown tree nothing ends: touches, clips and tweens go on. What comes out of a view that is only just
    // loading begins now, since the view won't come to it any more
    const isShown = child.activeInTree;
    if (isShown || wasShown) child.setRunning(isShown);
    if (old !== this && child.listensTo('parent-changed')) child.emit('parent-changed', old);
    this.orderChanged();
    return child;
  }
  /** Puts this node below another one and leaves it where it is seen. */
  setParent(parent: Node): void {
    if (parent === this.parent) return;
    this.fit(multiply(invert(parent.worldMatrix), this.worldMatrix));
    parent.add(this);
  }
  private fit([a, b, c, d, x, y]: Matrix): void {
    this.x = x;
    this.y = y;
    const area = a * d - b * c;
    // squeezed for now, as in a flight through scale 0; taken over, that would last
    if (area === 0) return;
    this.scaleX = Math.hypot(a, b);
    this.scaleY = Math.hypot(c, d) * Math.sign(area);
    this.angle = (Math.atan2(b, a) * 180) / Math.PI;
  }

  get siblingIndex(): number {
    return this.parent?.children.indexOf(this) ?? 0;
  }
  /** a number below 0 counts from the end */
  set siblingIndex(index: number) {
    const { parent } = this;
    if (!parent) return;
    const others = parent.children.filter((c) => c !== this);
    const at = index < 0 ? others.length + 1 + index : index;
    if (parent.children[Math.min(at, others.length)] === this) return;
    parent.children = others.toSpliced(at, 0, this);
    parent.orderChanged();
  }
  setSiblingIndexToFirst(): void {
    this.siblingIndex = 0;
  }
  setSiblingIndexToLast(): void {
    this.siblingIndex = -1;
  }
  private orderChanged(): void {
    for (const child of this.children) if (child.listensTo('order-changed')) child.emit('order-changed');
  }

  /** Takes this node out of the tree. It keeps all it has and may return; if it doesn't, its owner destroys it. */
  removeFromParent(): void {
    const wasShown = this.activeInTree;
    if (wasShown) this.tellHiding();
    const { parent } = this;
    if (!parent) return;
    parent.children = parent.children.filter((c) => c !== this);
    this.parent = null;
    if (wasShown) this.setRunning(false);
    if (this.listensTo('parent-changed')) this.emit('parent-changed', parent);
    parent.orderChanged();
  }
  removeAllChildren(): void {
    for (const child of this.children) child.destroy();
  }
  destroy(): void {
    if (!this.isValid) return;
    this.removeFromParent();
    this.isValid = false;
    for (const child of this.children) child.destroy();
    for (const component of this.components) component._dispose();
  }

  private setRunning(on: boolean): void {
    if (!on) {
      for (const component of this.components) component._setRunning(false);
      for (const child of this.children) if (child.shown) child.setRunning(false);
      return;
    }
    // all below is loaded before anything is enabled, so that a parent finds its children ready
    const shown: Component[] = [];
    this.loadAll(shown);
    for (const component of shown) if (component.enabled) component._setRunning(true);
  }
  private loadAll(into: Component[]): void {
    for (const component of this.components) {
      component._load();
      into.push(component);
    }
    if (this.activeInTree) for (const child of this.children) if (child.shown) child.loadAll(into);
  }

  /** A copy as things stand now: references inside the tree turn to the copy's own parts, listeners stay behind. */
  clone(): Node {
    const twins = new Map<unknown, unknown>();
    const copy = this.copyTree(twins);
    for (const made of twins.values())
      for (const [field, value] of Object.entries(made as object)) {
        const twin = Array.isArray(value) ? value.map((v) => twins.get(v) ?? v) : twins.get(value);
        if (twin && !OWN.has(field)) (made as Record<string, unknown>)[field] = twin;
      }
    return copy;
  }
  private copyTree(twins: Map<unknown, unknown>): Node {
    const copy = new Node(this.name);
    twins.set(this, copy);
    for (const field of COPIED) (copy as unknown as Record<string, unknown>)[field] = this[field];
    for (const component of this.components) {
      const type = component.constructor as ComponentClass;
      const twin = new type();
      for (const [field, value] of Object.entries(component))
        if (!STATE.has(field) && !type.ownFields?.includes(field))
          (twin as unknown as Record<string, unknown>)[field] = value;
      twins.set(component, copy.attach(twin));
    }
    for (const child of this.children) copy.add(child.copyTree(twins));
    return copy;
  }

  // ---- components

  /** @param others what comes onto this node next */
  attach<C extends Component>(component: C, others: readonly unknown[] = []): C {
    for (const needed of (component.constructor as ComponentClass).needs ?? [])
      if (!this.getComponent(needed) && !others.some((other) => other instanceof needed)) this.addComponent(needed);
    component.node = this;
    this.components = [...this.components, component];
    if (this.activeInTree) {
      component._load();
      component._setRunning(component.enabled);
    }
    for (const other of component.companions) this.attach(other);
    return component;
  }
  detach(component: Component): void {
    component._dispose();
    this.components = this.components.filter((c) => c !== component);
  }
  addComponent<C extends Component>(type: new () => C, props?: Partial<Props<C>>): C {
    return this.attach(Object.assign(new type(), props));
  }
  getOrAddComponent<C extends Component>(type: new () => C): C {
    return this.getComponent(type) ?? this.addComponent(type);
  }
  /** by class, base class or registered name */
  getComponent<C extends Component>(type: ComponentKey<C>): C | null {
    return (this.components.find(isA(type)) as C | undefined) ?? null;
  }
  getComponents<C extends Component>(type: ComponentKey<C>): C[] {
    return this.components.filter(isA(type)) as C[];
  }
  /** the first on this node or below it, hidden ones included, depth first */
  findComponent<C extends Component>(type: ComponentKey<C>): C | null {
    const own = this.getComponent(type);
    if (own) return own;
    for (const child of this.children) {
      const found = child.findComponent(type);
      if (found) return found;
    }
    return null;
  }
  findComponents<C extends Component>(type: ComponentKey<C>): C[] {
    return [...this.getComponents(type), ...this.children.flatMap((child) => child.findComponents(type))];
  }
  /** the node at a path of names below this one */
  find(path: string): Node | null {
    let found: Node | null = this;
    for (const name of path.split('/')) found = found?.children.find((c) => c.name === name) ?? null;
    return found;
  }

  // ---- events

  /** Tells the listeners of this node and, when the event bubbles, of its ancestors. */
  override dispatch(event: NodeEvent): void {
    event.target = this;
    event.stopped = false;
    const way: Node[] = [this];
    // taken before anybody hears, since a listener may move or destroy nodes on the way
    if (event.bubbles) for (let n = this.parent; n; n = n.parent) way.push(n);
    for (const node of way) {
      node.hear(event, () => `listener of "${event.type}" on ${node.path}`);
      if (event.stopped) return;
    }
  }
}

/** what a copied node takes over, and what a copied component must not */
const COPIED = [
  'x',
  'y',
  'width',
  'height',
  'anchorX',
  'anchorY',
  'scaleX',
  'scaleY',
  'angle',
  'opacity',
  'layer',
  'hitTest',
  'active',
] as const;
const OWN = new Set(['parent', 'children', 'components', 'node', 'view']);
const STATE = new Set(['node', 'companions', 'isValid', '_started', '_phase', 'listeners']);

const isA = (type: ComponentKey) => (c: Component) =>
  typeof type === 'string' ? (c.constructor as ComponentClass).type === type : c instanceof type;
