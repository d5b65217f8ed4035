import { countRuns, holdRuns, Run, stopRuns, type Tag } from '../runs/Run';
import type { Step } from '../runs/Step';
import { type Component, type ComponentClass, type ComponentType, life } from './Component';
import { DEFAULT_GROUP, GROUPS, lifted } from './groups';
import { heard } from './NodeEvents';
import { NodeShape } from './NodeShape';
import { NodeView } from './NodeView';

/** A `zIndex` above that of all siblings. */
export const MAX_Z = 2 ** 31 - 1;

export interface FindOptions {
  /** Whether the node itself is searched too. */
  self?: boolean;
  /** Searches only nodes whose own `active` has this value. */
  active?: boolean;
}

const NOTHING: readonly never[] = [];

/** An element of the scene, with a position, children and components. */
export class Node extends NodeShape {
  name: string;
  /** If true, the node gets no touches, but its children do. */
  touchPaused = false;
  readonly view = new NodeView(this);

  #parent: Node | null = null;
  /** Once returned by the getter, it is copied before the next change: callers may change the tree while they loop. */
  #children: readonly Node[] = NOTHING;
  #isLent = true;
  #components: readonly Component[] = NOTHING;

  #isActive = true;
  #isRoot = false;
  #isValid = true;
  #isActiveInHierarchy = false;
  /** The activity that listeners of "active-changed" know of. */
  #wasActive = false;
  /** Whether hooks for a change of activity have not run yet. */
  #isUnsettled = false;
  #isMoving = false;

  #zIndex = 0;
  #group = DEFAULT_GROUP;

  constructor(name = '') {
    super();
    this.name = name;
  }

  // ── Tree ──

  get parent(): Node | null {
    return this.#parent;
  }

  set parent(value: Node | null) {
    if (value === this.#parent) return;
    if (value) value.addChild(this);
    else this.detach();
  }

  get children(): readonly Node[] {
    this.#isLent = true;
    return this.#children;
  }

  get siblingIndex(): number {
    return this.#parent ? this.#parent.#children.indexOf(this) : 0;
  }

  set siblingIndex(value: number) {
    this.#parent?.addChild(this, value);
  }

  get isValid(): boolean {
    return this.#isValid;
  }

  /**
   * Adds a child at an index, which is clamped, or at the end. A child of this node only changes its index. The child
   * keeps its `position`, which then is relative to this node.
   */
  addChild(child: Node, index = Infinity): void {
    // Listeners of the old parent's "child-removed" cannot redirect a child that is being moved.
    if (!this.#isValid || !child.#isValid || child.#isMoving) return;
    if (child.#isIn(this)) return this.#reorder(child, index);
    if (child === this || this.#isBelow(child))
      throw new Error(`A node cannot stand below itself: ${child.name}`);

    if (child.#isIn(child.#parent)) {
      child.#isMoving = true;
      child.#parent!.#release(child);
      child.#isMoving = false;
      if (!child.#isValid) return;
      // A listener may have destroyed this node, or moved it below the child.
      if (!this.#isValid || this.#isBelow(child)) return child.#leave();
    }
    const children = this.#ownChildren();
    children.splice(clamp(index, children.length), 0, child);
    child.#parent = this;
    child.#isRoot = false;
    this.view.addChild(child.view);
    child.#refresh();
    // A hook may have moved the child elsewhere.
    if (child.#parent !== this) return;
    this.emit('child-added', child);
    this.#tellOrder();
  }

  /** Makes it a child of another node without changing its position on the screen. */
  moveTo(parent: Node): void {
    const position = this.placeIn(parent);
    parent.addChild(this);
    if (this.#parent === parent) this.position = position;
  }

  /** Removes the node from its parent or from the roots. `clean` also removes the runs and listeners of the subtree. */
  detach(clean = false): void {
    if (clean) this.#clean();
    const parent = this.#parent;
    if (this.#isRoot) return this.#leave();
    if (!parent || !this.#isIn(parent)) return;
    parent.#release(this);
    // If a listener has added it somewhere else, it stays there.
    if (this.#parent === parent && !this.#isIn(parent)) this.#leave();
  }

  destroyChildren(): void {
    for (const child of this.children) child.destroy();
  }

  destroy(): void {
    if (!this.#isValid) return;
    const parent = this.#isIn(this.#parent) ? this.#parent : null;
    if (parent) parent.#take(this);
    this.view.removeFromParent();

    const gone: { node: Node; wasActive: boolean }[] = [];
    this.#collect(gone);
    for (const { node } of gone) for (const component of node.#components) life.settle(component);
    for (const { node } of gone) for (const component of node.#components) life.end(component);
    for (const { node, wasActive } of gone) if (wasActive) node.emit('active-changed');
    for (const { node } of gone) {
      stopRuns(node);
      node.dropListeners();
      node.view.dropDrawings();
      node.#parent = null;
      node.#children = NOTHING;
      node.#isLent = true;
    }
    if (!parent) return;
    parent.emit('child-removed', this);
    parent.#tellOrder();
  }

  #collect(gone: { node: Node; wasActive: boolean }[]): void {
    gone.push({ node: this, wasActive: this.#wasActive });
    this.#isValid = this.#isActiveInHierarchy = this.#isRoot = this.#wasActive = false;
    for (const child of this.#children) child.#collect(gone);
  }

  #isBelow(node: Node): boolean {
    return this.#parent !== null && (this.#parent === node || this.#parent.#isBelow(node));
  }

  #isIn(parent: Node | null): boolean {
    return parent !== null && this.#parent === parent && parent.#children.includes(this);
  }

  /** A list of children that may be changed. */
  #ownChildren(): Node[] {
    if (this.#isLent) this.#children = [...this.#children];
    this.#isLent = false;
    return this.#children as Node[];
  }

  #take(child: Node): void {
    const children = this.#ownChildren();
    children.splice(children.indexOf(child), 1);
  }

  /** Removes a child from the list. It keeps its `parent` until the listeners have run. */
  #release(child: Node): void {
    this.#take(child);
    this.emit('child-removed', child);
    this.#tellOrder();
  }

  #leave(): void {
    this.#parent = null;
    this.#isRoot = false;
    this.view.removeFromParent();
    this.#refresh();
  }

  #reorder(child: Node, index: number): void {
    const from = this.#children.indexOf(child);
    const to = clamp(index, this.#children.length - 1);
    if (from === to) return;
    const children = this.#ownChildren();
    children.splice(from, 1);
    children.splice(to, 0, child);
    this.view.reorder();
    this.emit('children-reordered');
    this.#tellOrder();
  }

  #tellOrder(): void {
    this.arranger?.rearrange();
    if (!heard.siblingOrder) return;
    for (const child of this.children) child.emit('sibling-order');
  }

  #clean(): void {
    stopRuns(this);
    this.dropListeners();
    for (const child of this.#children) child.#clean();
  }

  /** The node at a path of names below this one, inactive ones included: "card/price". */
  find(path: string): Node | null {
    const [name, ...rest] = path.split('/');
    const found = this.#children.find((child) => child.name === name) ?? null;
    return found && rest.length > 0 ? found.find(rest.join('/')) : found;
  }

  /** Like `find`, but throws an error that names the path if there is no such node. */
  child(path: string): Node {
    const found = this.find(path);
    if (!found) throw new Error(`No node "${path}" below ${this.#place()}`);
    return found;
  }

  /** The names from the root to this node, for error messages. */
  #place(): string {
    const above = this.#parent ? `${this.#parent.#place()}/` : '';
    return `${above}${this.name || '(no name)'}`;
  }

  // ── Order ──

  /** Siblings are drawn in the order of their `zIndex`; those with the same one in the order of the children. */
  get zIndex(): number {
    return this.#zIndex;
  }

  set zIndex(value: number) {
    if (value === this.#zIndex) return;
    this.#zIndex = value;
    this.#parent?.view.reorder();
  }

  /** The layer above the scene in which the node and its descendants are drawn, one of `GROUPS`. */
  get group(): string {
    return this.#group;
  }

  set group(value: string) {
    const isKnown = GROUPS.includes(value);
    if (!isKnown && value && value !== DEFAULT_GROUP) console.warn(`Unknown drawing group: ${value}`);
    this.#group = isKnown ? value : DEFAULT_GROUP;
    if (isKnown && this.#isActiveInHierarchy) lifted.add(this);
  }

  /** The children in the order in which they are drawn. */
  drawnChildren(): readonly Node[] {
    const children = this.children;
    if (children.every((child) => child.#zIndex === children[0]!.#zIndex)) return children;
    return children.toSorted((a, b) => a.#zIndex - b.#zIndex);
  }

  // ── Activity ──

  /** The node's own flag. */
  get active(): boolean {
    return this.#isActive;
  }

  set active(value: boolean) {
    if (value === this.#isActive) return;
    this.#isActive = value;
    this.view.visible = value;
    this.#parent?.arranger?.rearrange();
    this.#refresh();
  }

  /** Whether the node and all its ancestors are active, and it is part of the running scene. */
  get activeInHierarchy(): boolean {
    return this.#isActiveInHierarchy;
  }

  /** Makes a node without a parent a root, such as that of the running scene. */
  becomeRoot(): void {
    if (!this.#isValid || this.#parent) return;
    this.#isRoot = true;
    this.#refresh();
  }

  #refresh(): void {
    const isAbove = this.#parent ? this.#parent.#isActiveInHierarchy : this.#isRoot;
    const isActive = this.#isValid && this.#isActive && isAbove;
    // If its hooks from an earlier change have not run yet, they are still due.
    if (isActive === this.#isActiveInHierarchy && !this.#isUnsettled) return;
    if (isActive && !this.#isActiveInHierarchy) this.#wake();
    else if (!isActive && this.#isActiveInHierarchy) this.#sleep();
    const changed: Node[] = [];
    this.#settle(changed);
    for (const node of changed) {
      if (node.#wasActive === node.#isActiveInHierarchy) continue;
      node.#wasActive = node.#isActiveInHierarchy;
      node.emit('active-changed');
    }
  }

  /** Loads the components of the subtree, parents first. */
  #wake(): void {
    this.#isActiveInHierarchy = this.#isUnsettled = true;
    if (this.#group !== DEFAULT_GROUP) lifted.add(this);
    holdRuns(this, false);
    for (const component of this.#components) life.load(component);
    if (this.#children.length === 0) return;
    for (const child of this.children) {
      if (!this.#isActiveInHierarchy) return;
      if (child.#isActive && child.#parent === this && !child.#isActiveInHierarchy) child.#wake();
    }
  }

  #sleep(): void {
    this.#isActiveInHierarchy = false;
    this.#isUnsettled = true;
    holdRuns(this, true);
    for (const child of this.#children) if (child.#isActiveInHierarchy) child.#sleep();
  }

  /** Runs the enable and disable hooks that are due, and adds the nodes whose listeners must be told to `changed`. */
  #settle(changed: Node[]): void {
    this.#isUnsettled = false;
    for (const component of this.#components) life.settle(component);
    if (this.listeners(false)?.has('active-changed')) changed.push(this);
    else this.#wasActive = this.#isActiveInHierarchy;
    if (this.#children.length === 0) return;
    for (const child of this.children) if (child.#isUnsettled) child.#settle(changed);
  }

  // ── Components ──

  get components(): readonly Component[] {
    return this.#components;
  }

  /** Creates a component and sets its fields. On an active node its first hooks run before this returns. */
  addComponent<T extends Component>(type: ComponentClass<T>, fields?: Partial<T>): T {
    for (const required of type.requires ?? []) if (!this.getComponent(required)) this.addComponent(required);
    const component = new type();
    life.attach(component, this);
    if (fields) Object.assign(component, fields);
    if (!this.#isValid) {
      life.end(component);
      return component;
    }
    this.#components = [...this.#components, component];
    if (this.#isActiveInHierarchy) {
      life.load(component);
      life.settle(component);
    }
    return component;
  }

  /** Destroys one component. */
  removeComponent(component: Component): void {
    if (!this.#components.includes(component)) return;
    life.end(component);
    this.#components = this.#components.filter((other) => other !== component);
  }

  /** The first component of the class or of one derived from it. */
  getComponent<T extends Component>(type: ComponentType<T>): T | null {
    for (const component of this.#components) if (component instanceof type) return component;
    return null;
  }

  getComponents<T extends Component>(type: ComponentType<T>): T[] {
    return this.#components.filter((component): component is T => component instanceof type);
  }

  /** The first one of the subtree, depth first and parents before children, inactive nodes included. */
  findComponent<T extends Component>(
    type: ComponentType<T>,
    { self = true, active }: FindOptions = {},
  ): T | null {
    const own = self && (active === undefined || active === this.#isActive) ? this.getComponent(type) : null;
    if (own) return own;
    for (const child of this.#children) {
      const found = child.findComponent(type, { active });
      if (found) return found;
    }
    return null;
  }

  /** Like `findComponent`, but throws an error that names the class if there is none. */
  need<T extends Component>(type: ComponentType<T>): T {
    const found = this.findComponent(type);
    if (!found) throw new Error(`No ${type.name} on the node or below it: ${this.#place()}`);
    return found;
  }

  findComponents<T extends Component>(
    type: ComponentType<T>,
    { self = true, active }: FindOptions = {},
  ): T[] {
    const own = self && (active === undefined || active === this.#isActive) ? this.getComponents(type) : [];
    return [...own, ...this.#children.flatMap((child) => child.findComponents(type, { active }))];
  }

  // ── Runs ──

  /** Plays a step on this node. The run pauses while the node is inactive. */
  run(step: Step, tag?: Tag): Run {
    return new Run(this, step, tag);
  }

  /** Stops the first run with that tag, or all runs if no tag is given. */
  stopRuns(tag?: Tag): void {
    stopRuns(this, tag);
  }

  countRuns(tag?: Tag): number {
    return countRuns(this, tag);
  }
}

const clamp = (index: number, last: number) => Math.max(0, Math.min(index, last));
