import type { Random } from '#core/random/Random';
import { EmptyCellRetriever, type EmptyCellRetrieverOptions } from '../retrievers/EmptyCellRetriever';
import { NeighborRetriever, type NeighborRetrieverOptions } from '../retrievers/NeighborRetriever';
import type { Retriever } from '../retrievers/Retriever';
import {
  AllRetriever,
  DiagonalRetriever,
  type DiagonalRetrieverOptions,
  GroupRetriever,
  RadialSquareRetriever,
  type RadialSquareRetrieverOptions,
  SingleRetriever,
} from './AreaRetrievers';
import { CombinationRetriever, type CombinationRetrieverOptions } from './CombinationRetriever';

/** The options of all retrievers. Each uses those of its own class. */
export interface RetrieverOptions
  extends
    CombinationRetrieverOptions,
    DiagonalRetrieverOptions,
    EmptyCellRetrieverOptions,
    NeighborRetrieverOptions,
    RadialSquareRetrieverOptions {}

/** The options that a component can set. The explosion adds the cells. */
export type BlastOptions = Omit<RetrieverOptions, 'cell' | 'cells' | 'chunk'>;

const creators: Readonly<Record<string, (options: RetrieverOptions, random: Random) => Retriever>> = {
  all: () => new AllRetriever(),
  combination: (options) => new CombinationRetriever(options),
  diagonal: (options) => new DiagonalRetriever(options),
  emptyCell: (options) => new EmptyCellRetriever(options),
  group: ({ cell }) => new GroupRetriever({ cell }),
  neighbor: (options) => new NeighborRetriever(options),
  radialSquare: (options) => new RadialSquareRetriever(options),
  randomGroup: ({ cell }, random) => new GroupRetriever({ cell, random }),
  single: (options) => new SingleRetriever(options),
};

/** Creates retrievers by the type that components name. */
export class RetrieverFactory {
  readonly #random: Random;

  constructor({ random }: { random: Random }) {
    this.#random = random;
  }

  createRetriever(type: string, options: RetrieverOptions = {}): Retriever {
    const create = Object.hasOwn(creators, type) ? creators[type] : undefined;
    if (!create) throw new Error(`Not found retriever by type: ${type}`);
    return create(options, this.#random);
  }
}
