import { countRuns, holdRuns, Run, stopRuns, type Tag } from '../runs/Run';
import type { Step } from '../runs/Step';
import { type Component, type ComponentClass, type ComponentType, life } from './Component';
import { DEFAULT_GROUP, GROUPS, lifted } from './groups';
import { heard } from './NodeEvents';
import { NodeShape } from './NodeShape';
import { NodeView } from './NodeView';

/** The highest `zIndex` in use: above all siblings. */
export const MAX_Z = 2 ** 31 - 1;

export interface FindOptions {
  /** Whether the node itself is searched too. */
  self?: boolean;
  /** Searches only nodes whose own flag is this. */
  active?: boolean;
}

const NOTHING: readonly never[] = [];

/** An element of the scene: it has a place, children and components. */
export class Node extends NodeShape {
  name: string;
  /** Takes no touches while set; its children do. */
  touchPaused = false;
  readonly view = new NodeView(this);

  #parent: Node | null = null;
  /** Replaced on the next change once it has been handed out: a reader may change the tree it walks. */
  #children: readonly Node[] = NOTHING;
  #isLent = true;
  #components: readonly Component[] = NOTHING;

  #isActive = true;
  #isRoot = false;
  #isValid = true;
  #isActiveInHierarchy = false;
  /** What "active-changed" has last told. */
  #wasActive = false;
  /** The hooks that follow from a change of activity are still to run. */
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

  /** Last, or at an index, which is clamped. Where the child stands relative to its parent stays the same. */
  addChild(child: Node, index = Infinity): void {
    // While a child is on its way here, its old parent's listeners cannot send it elsewhere.
    if (!this.#isValid || !child.#isValid || child.#isMoving) return;
    if (child.#isIn(this)) return this.#reorder(child, index);
    if (child === this || this.#isBelow(child))
      throw new Error(`A node cannot stand below itself: ${child.name}`);

    if (child.#isIn(child.#parent)) {
      child.#isMoving = true;
      child.#parent!.#release(child);
      child.#isMoving = false;
      if (!child.#isValid) return;
      // A listener may have taken the goal away, or below the child itself.
      if (!this.#isValid || this.#isBelow(child)) return child.#leave();
    }
    const children = this.#ownChildren();
    children.splice(clamp(index, children.length), 0, child);
    child.#parent = this;
    child.#isRoot = false;
    this.view.addChild(child.view);
    child.#refresh();
    // A hook may have sent the child on.
    if (child.#parent !== this) return;
    this.emit('child-added', child);
    this.#tellOrder();
  }

  /** Like `addChild`, but the node stays where it is seen. */
  moveTo(parent: Node): void {
    const position = this.placeIn(parent);
    parent.addChild(this);
    if (this.#parent === parent) this.position = position;
  }

  /** Leaves the parent, or the top of the running world; `clean` also drops the subtree's runs and listeners. */
  detach(clean = false): void {
    if (clean) this.#clean();
    const parent = this.#parent;
    if (this.#isRoot) return this.#leave();
    if (!parent || !this.#isIn(parent)) return;
    parent.#release(this);
    // A listener may have given it a new place, where it stays.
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

  /** The list of children, free to be changed. */
  #ownChildren(): Node[] {
    if (this.#isLent) this.#children = [...this.#children];
    this.#isLent = false;
    return this.#children as Node[];
  }

  #take(child: Node): void {
    const children = this.#ownChildren();
    children.splice(children.indexOf(child), 1);
  }

  /** Takes a child out of the list; it still knows its parent while the listeners run. */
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

  /** Like `find`, for a node that must be there: the error names it otherwise. */
  child(path: string): Node {
    const found = this.find(path);
    if (!found) throw new Error(`No node "${path}" below ${this.#place()}`);
    return found;
  }

  /** The names on the way from the root, for messages. */
  #place(): string {
    const above = this.#parent ? `${this.#parent.#place()}/` : '';
    return `${above}${this.name || '(no name)'}`;
  }

  // ── Order ──

  /** Siblings are drawn by this, then by their order. */
  get zIndex(): number {
    return this.#zIndex;
  }

  set zIndex(value: number) {
    if (value === this.#zIndex) return;
    this.#zIndex = value;
    this.#parent?.view.reorder();
  }

  /** The layer above the scene in which the node and what stands below it are drawn. */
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

  /** Active with all its ancestors, in the running scene. */
  get activeInHierarchy(): boolean {
    return this.#isActiveInHierarchy;
  }

  /** Makes a node without a parent a root of the running world. */
  becomeRoot(): void {
    if (!this.#isValid || this.#parent) return;
    this.#isRoot = true;
    this.#refresh();
  }

  #refresh(): void {
    const isAbove = this.#parent ? this.#parent.#isActiveInHierarchy : this.#isRoot;
    const isActive = this.#isValid && this.#isActive && isAbove;
    // One that a hook moves before its own turn has its hooks still to come.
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

  /** Loads the subtree, parents first. A node that is switched off meanwhile still loads its own components. */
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

  /** Runs the enable and disable hooks that are due after the activity of a subtree has changed. */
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

  /** Builds the component and sets its fields; on an active node its first hooks run before this returns. */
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

  /** The component that is found on the node or below it, where there has to be one. */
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

  /** Plays a step on this node, as long as the node is active; the run's promise always resolves. */
  run(step: Step, tag?: Tag): Run {
    return new Run(this, step, tag);
  }

  /** Stops the first run with that tag, or all. */
  stopRuns(tag?: Tag): void {
    stopRuns(this, tag);
  }

  countRuns(tag?: Tag): number {
    return countRuns(this, tag);
  }
}

const clamp = (index: number, last: number) => Math.max(0, Math.min(index, last));
