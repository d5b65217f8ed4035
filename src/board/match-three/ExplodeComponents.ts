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

// These components decide how an entity explodes, and what makes it explode.

export interface BlastArea extends BlastOptions {
  /** The type of the retriever, as `RetrieverFactory` knows it. */
  type: string;
  /** The blast affects only items with one of these components. When empty, it affects all. */
  allowComponents: readonly string[];
  disallowComponents: readonly string[];
}

/**
 * The area that the entity blasts when it is removed. Without this component, explosions beside the entity do not
 * affect it.
 */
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

/** Entities in the blast of this one explode as if they were part of a combination. */
export class ExplodeBlastAsCombinationComponent extends Component {
  static readonly KEY = 'explodeBlastAsCombination';
}

/** The removal of the entity affects the cells beside it. */
export class ExplodeAffectNeighborsComponent extends Component {
  static readonly KEY = 'explodeAffectNeighbors';
}

abstract class ExplodeOnNeighborComponent extends Component {
  /** Options by the name of the `AffectNeighborStrategy`. */
  readonly strategies: Readonly<Record<string, unknown>>;

  constructor({ strategies = { default: {} } }: { strategies?: Readonly<Record<string, unknown>> } = {}) {
    super();
    this.strategies = strategies;
  }
}

/** The entity explodes when one beside it explodes for another reason than a blast. */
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

/** When the entity is removed, the entities in these layers of its cell explode as well. */
export class ExplodeLayerOnRemoveComponent extends ExplodeLayerComponent {
  static readonly KEY = 'explodeLayerOnRemove';
}

/** When the entity explodes, removed or not, the entities in these layers of its cell explode as well. */
export class ExplodeLayerOnExplodeComponent extends ExplodeLayerComponent {
  static readonly KEY = 'explodeLayerOnExplode';
}

/** An entity that covers several cells explodes only in the first one that is hit. */
export class ExplodeOneCellComponent extends Component {
  static readonly KEY = 'explodeOneCell';
}

/** The player has to clear this entity to reach a goal of the level. */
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
