import type { Cell } from '../entities/Cell';
import type { Entity } from '../entities/Entity';
import type { Grid } from '../entities/Grid';
import { pushedState, setState } from '../entities/State';
import type { World } from '../entities/World';
import type { Input } from '../input/Input';
import { PipelineSystem } from '../systems/PipelineSystem';
import { RemoveSystem } from '../systems/RemoveSystem';
import { PipelineProcessSystem } from '../systems/System';
import { AffectNeighborStrategy } from './AffectNeighborStrategy';
import { CombinationSystem } from './CombinationSystem';
import type { ExplodeStateModel } from './ExplodeStateModel';
import { ExplosionCascade, type ExplosionSeed } from './ExplosionCascade';
import type { RetrieverFactory } from './RetrieverFactory';

export type ExplodeKind = typeof ExplodeSystem.TYPE_EXPLODE | typeof ExplodeSystem.TYPE_BLAST;

export interface ExplodeHandler {
  process(cell: Cell, entity: Entity, kind: ExplodeKind): boolean;
}

export interface ExplodeRules {
  retrieverFactory: RetrieverFactory;
  /** Called for every explosion. If one returns true, the explosion counts, even if the entity is not removed. */
  handlers?: readonly ExplodeHandler[];
  /** Called until one returns true; the entity is then removed. */
  testers?: readonly ExplodeHandler[];
  /** Strategies by the names that components use. There is always one named "default". */
  affectNeighborStrategies?: Readonly<Record<string, AffectNeighborStrategy>>;
}

export interface ExplodeSystemOptions extends ExplodeRules {
  world: World;
}

/**
 * Computes the explosions of combinations and requests, with all that follow from them. `RemoveSystem` then removes the
 * entities.
 * @waiting for a board on which equal neighbours are cleared instead of merged
 */
export class ExplodeSystem extends PipelineProcessSystem {
  static readonly STATE = setState<readonly (readonly ExplodeStateModel[])[]>(RemoveSystem.STATE_EXPLODE);
  static readonly DO_STATE_KEY = pushedState<{ cell: Cell; input?: Input }>('doExplode');
  static readonly TYPE_EXPLODE = 'explode';
  static readonly TYPE_BLAST = 'blast';

  readonly #rules: Required<ExplodeRules>;

  constructor({
    world,
    retrieverFactory,
    handlers = [],
    testers = [],
    affectNeighborStrategies,
  }: ExplodeSystemOptions) {
    super({ world });
    this.#rules = {
      retrieverFactory,
      handlers,
      testers,
      affectNeighborStrategies: { default: new AffectNeighborStrategy(), ...affectNeighborStrategies },
    };
  }

  override process(): boolean {
    const grid = this.world.getEnabledComponent('tiles')?.grid;
    const records = grid ? this.#explode(grid) : [];
    if (records.length === 0) return false;
    this.world.setState(ExplodeSystem.STATE, [records]);
    return true;
  }

  #explode(grid: Grid): readonly ExplodeStateModel[] {
    const requested = this.world.pushed(ExplodeSystem.DO_STATE_KEY);
    const combinations = this.world.getState(CombinationSystem.STATE)?.data.combinations ?? [];
    const seeds: ExplosionSeed[] = [
      ...requested.map(({ cell, input }) => ({ cell, cause: { input } })),
      ...combinations.flatMap(({ type, chunk }) =>
        chunk.map(({ cell }) => ({
          cell,
          cause: { isCombination: true, combination: chunk, combinationType: type },
        })),
      ),
    ];
    const loopIndex = this.world.getState(PipelineSystem.STATE)?.data.loopIndex ?? 0;
    return new ExplosionCascade({ ...this.#rules, grid, loopIndex, seeds }).run();
  }
}
