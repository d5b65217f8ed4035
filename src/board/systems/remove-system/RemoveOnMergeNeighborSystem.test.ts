import { expect, test } from 'vitest';
import { Random } from '#core/random/Random';
import { TestBoard } from '../../testing/TestBoard';
import { EmitOnMergeSystem, EmitWithProbabilityOnMergeSystem } from '../emit-system/EmitOnMergeSystem';
import { EmitOnRemoveSystem } from '../emit-system/EmitOnRemoveSystem';
import { EmptyCellEmitTargetStrategy } from '../emit-system/EmitTargetStrategy';
import { ProbabilityEmitValidator } from '../emit-system/ProbabilityEmitValidator';
import { SimpleMergeStrategy } from '../merge-system/MergeStrategy';
import { MergeSystem } from '../merge-system/MergeSystem';
import { RemoveOnMergeNeighborSystem } from './RemoveOnMergeNeighborSystem';

test('a merge breaks the boxes beside it, and its result can emit at once', () => {
  const emit = (type: string) => ({ type: 'random', target: 'emptyCell', entities: { [type]: {} } });
  const board = new TestBoard(
    `
      box  box   box
      rock half box
      .    rock
    `,
    {
      entities: {
        box: { components: { removeOnMergeNeighbor: {}, emitOnRemove: emit('a1') } },
        half: { components: { merge: { entityType: 'merged' } } },
        merged: {
          components: {
            emitOnMerge: emit('b1'),
            emitWithProbabilityOnMerge: emit('b2'),
            probabilityEmit: { probabilities: { emitWithProbabilityOnMerge: 100 } },
          },
        },
      },
    },
  );
  board.item(1, 2).getComponent('removeOnMergeNeighbor')!.enable = false;
  const { world, entitySystem, grid } = board;
  const strategies = { emptyCell: new EmptyCellEmitTargetStrategy() };
  const validators = [new ProbabilityEmitValidator({ random: new Random() })];
  const cell = board.cell(1, 1);
  world.setState(MergeSystem.STATE_DO_MERGE, {
    grid,
    cellA: cell,
    entityA: board.factory.create('half'),
    cellB: cell,
    entityB: board.item(1, 1),
  });
  board.run(
    new MergeSystem({ world, entitySystem, strategy: new SimpleMergeStrategy() }),
    new EmitOnMergeSystem({ world, entitySystem, strategies }),
    new EmitWithProbabilityOnMergeSystem({ world, entitySystem, strategies, validators }),
    new RemoveOnMergeNeighborSystem({ world }),
    new EmitOnRemoveSystem({ world, entitySystem, strategies }),
  );
  expect(board.picture).toBe('box a1 box / rock merged box / b2 rock b1');
});
