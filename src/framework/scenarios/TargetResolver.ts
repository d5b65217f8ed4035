import { Node } from '#engine/nodes/Node';

/**
 * What a step can mean by a target. Whoever finds targets of a new form adds it here. A text is the name of a place.
 */
export interface ScenarioTargets {
  node: Node;
  name: string;
}
export type ScenarioTarget = ScenarioTargets[keyof ScenarioTargets];

/** Describes a target in error messages. */
export function describeTarget(target: ScenarioTarget): string {
  if (typeof target === 'string') return target;
  return target instanceof Node ? target.name : JSON.stringify(target);
}

/** Finds the nodes of some targets, and nothing for all others. */
export type TargetFinder = (
  target: ScenarioTarget,
) => readonly (Node | null | undefined)[] | null | undefined;

/** Finds the nodes that a target stands for. The first finder that knows it answers. */
export class TargetResolver {
  constructor(private readonly finders: readonly TargetFinder[] = []) {}

  resolveTarget(target: ScenarioTarget | null | undefined): readonly Node[] {
    if (target == null) return [];
    for (const find of this.finders) {
      const found = (find(target) ?? []).filter((node) => node != null);
      if (found.length > 0) return found;
    }
    return target instanceof Node ? [target] : [];
  }

  resolveTargets(targets: readonly (ScenarioTarget | null | undefined)[]): readonly Node[] {
    return targets.flatMap((target) => this.resolveTarget(target));
  }
}
