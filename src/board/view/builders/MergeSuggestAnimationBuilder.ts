import type { Entity } from '../../entities/Entity';
import type { GameActionBuilder } from '../../systems/game-action/GameActionBuilder';
import type { MergeCandidate, MergeSuggestion } from '../../systems/merge-system/MergeDragHandler';
import { MergeSuggestViewComponent } from '../MergeSuggestViewComponent';
import { nodeOf } from '../nodeOf';
import { viewOf } from '../viewOf';

export interface MergeSuggestOptions {
  /** The item's decorator that glows. */
  decorator?: string;
  /** Whether all items that could be merged with the dragged one are marked, not only the nearest. */
  showAll?: boolean;
  scaleBase?: number;
  scaleFactor?: number;
  /** How fast the mark grows as the dragged item comes near. */
  distanceFactor?: number;
  zIndexFactor?: number;
}

/** Marks the item with which the dragged one would merge. */
export class MergeSuggestAnimationBuilder implements GameActionBuilder<MergeSuggestion> {
  readonly #options: Required<MergeSuggestOptions>;
  #marked = new Set<Entity>();

  constructor({
    decorator = 'mergeSuggest',
    showAll = false,
    scaleBase = 1,
    scaleFactor = 1.2,
    distanceFactor = 1.5,
    zIndexFactor = 2,
  }: MergeSuggestOptions = {}) {
    this.#options = { decorator, showAll, scaleBase, scaleFactor, distanceFactor, zIndexFactor };
  }

  build = (suggestions: readonly MergeSuggestion[]) => {
    const candidates = suggestions.flatMap(({ current, available }) =>
      current ? [current, ...(this.#options.showAll ? available : [])] : [],
    );
    const marked = new Set(candidates.map(({ entity }) => entity));
    for (const entity of this.#marked) if (!marked.has(entity)) this.#unmark(entity);
    for (const candidate of candidates) this.#mark(candidate);
    this.#marked = marked;
    return [];
  };

  #mark({ entity, distance }: MergeCandidate): void {
    const node = nodeOf(entity);
    if (!node) return;
    const { scaleBase, scaleFactor, distanceFactor, zIndexFactor } = this.#options;
    const nearness = Math.min((1 - distance) * distanceFactor, 1);
    // Leave the scale alone if it does not depend on the distance: the item may still be bouncing or landing.
    if (scaleFactor !== 1) node.scale = scaleBase * (1 + (scaleFactor - 1) * nearness);
    node.zIndex = entity.layer * zIndexFactor;
    const glow = viewOf(entity)?.getDecorator(this.#options.decorator);
    void glow?.getComponent(MergeSuggestViewComponent)?.show(distance);
  }

  #unmark(entity: Entity): void {
    const node = nodeOf(entity);
    if (!node) return;
    if (this.#options.scaleFactor !== 1) node.scale = this.#options.scaleBase;
    node.zIndex = entity.layer;
    const glow = viewOf(entity)?.findDecorator(this.#options.decorator);
    void glow?.getComponent(MergeSuggestViewComponent)?.hide();
  }
}
