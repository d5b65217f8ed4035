import { Component } from '../entities/Component';
import type { BlastOptions } from './RetrieverFactory';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    explode: ExplodeComponent;
    explodeAffectNeighbors: ExplodeAffectNeighborsComponent;
    explodeBlastAsCombination: ExplodeBlastAsCombinationComponent;
    explodeLayerOnExplode: ExplodeLayerOnExplodeComponent;
    explodeLayerOnRemove: ExplodeLayerOnRemoveComponent;
    explodeOnBlast: ExplodeOnBlastComponent;
    explodeOnBlastNeighbor: ExplodeOnBlastNeighborComponent;
    explodeOnCombinationNeighbor: ExplodeOnCombinationNeighborComponent;
    explodeOneCell: ExplodeOneCellComponent;
    explodeOnExplodeNeighbor: ExplodeOnExplodeNeighborComponent;
    goal: GoalComponent;
  }
}

// How an entity explodes, and what sets it off.

export interface BlastArea extends BlastOptions {
  /** A type of `RetrieverFactory`. */
  type: string;
  /** Only items with one of these components are reached; when empty, all are. */
  allowComponents: readonly string[];
  disallowComponents: readonly string[];
}

/** The area that an entity blasts when it is removed. Without it, no neighbour sets the entity off. */
export class ExplodeComponent extends Component {
  static readonly KEY = 'explode';

  readonly retriever: BlastArea;

  constructor({ retriever }: { retriever?: Partial<BlastArea> } = {}) {
    super();
    this.retriever = { type: 'single', allowComponents: [], disallowComponents: [], ...retriever };
  }
}

export class ExplodeOnBlastComponent extends Component {
  static readonly KEY = 'explodeOnBlast';
}

/** What the entity blasts explodes as if it had been combined. */
export class ExplodeBlastAsCombinationComponent extends Component {
  static readonly KEY = 'explodeBlastAsCombination';
}

/** When the entity is removed, the cells beside it feel it. */
export class ExplodeAffectNeighborsComponent extends Component {
  static readonly KEY = 'explodeAffectNeighbors';
}

abstract class ExplodeOnNeighborComponent extends Component {
  /** By the name of the `AffectNeighborStrategy` that is asked. */
  readonly strategies: Readonly<Record<string, unknown>>;

  constructor({ strategies = { default: {} } }: { strategies?: Readonly<Record<string, unknown>> } = {}) {
    super();
    this.strategies = strategies;
  }
}

/** Set off by an explosion beside it that is no blast. */
export class ExplodeOnExplodeNeighborComponent extends ExplodeOnNeighborComponent {
  static readonly KEY = 'explodeOnExplodeNeighbor';
}

export class ExplodeOnBlastNeighborComponent extends ExplodeOnNeighborComponent {
  static readonly KEY = 'explodeOnBlastNeighbor';
}

export class ExplodeOnCombinationNeighborComponent extends ExplodeOnNeighborComponent {
  static readonly KEY = 'explodeOnCombinationNeighbor';
}

abstract class ExplodeLayerComponent extends Component {
  readonly layers: readonly number[];

  constructor({ layers = [] }: { layers?: readonly number[] } = {}) {
    super();
    this.layers = layers;
  }
}

/** When the entity is removed, what lies in these layers of its cell explodes too. */
export class ExplodeLayerOnRemoveComponent extends ExplodeLayerComponent {
  static readonly KEY = 'explodeLayerOnRemove';
}

/** The same whenever the entity explodes, removed or not. */
export class ExplodeLayerOnExplodeComponent extends ExplodeLayerComponent {
  static readonly KEY = 'explodeLayerOnExplode';
}

/** Of all the cells that a large entity covers, only the first one hit explodes. */
export class ExplodeOneCellComponent extends Component {
  static readonly KEY = 'explodeOneCell';
}

/** Marks what the player has to clear. */
export class GoalComponent extends Component {
  static readonly KEY = 'goal';

  goal: { readonly isCompleted: boolean } | null;
  counter: number;
  diff: number;

  constructor({
    goal = null,
    counter = 0,
    diff = 0,
  }: Partial<Pick<GoalComponent, 'goal' | 'counter' | 'diff'>> = {}) {
    super();
    this.goal = goal;
    this.counter = counter;
    this.diff = diff;
  }
}
