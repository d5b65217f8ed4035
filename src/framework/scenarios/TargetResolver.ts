import { Node } from '#engine/nodes/Node';
import type { HolderName } from '../scenes/SceneComponent';
import type { TargetKey } from '../ui/TargetComponent';

/** The forms in which a step can name its targets. Code that finds targets of a new form declares it here. */
export interface ScenarioTargets {
  node: Node;
  holder: HolderName;
  key: TargetKey;
  written: WrittenTarget;
}
export type ScenarioTarget = ScenarioTargets[keyof ScenarioTargets];

/** A name from a document, which the compiler cannot check. */
export interface WrittenTarget {
  readonly written: string;
}

const isWritten = (target: object): target is WrittenTarget => 'written' in target;

/** Describes a target in error messages. */
export function describeTarget(target: ScenarioTarget): string {
  if (typeof target === 'string') return target;
  if (isWritten(target)) return target.written;
  return target instanceof Node ? target.name : JSON.stringify(target);
}

/** Finds the nodes of some targets, and nothing for all others. */
export type TargetFinder = (
  target: Exclude<ScenarioTarget, string | WrittenTarget> | string,
) => readonly (Node | null | undefined)[] | null | undefined;

/** Finds the nodes of a target, with the first finder that knows its form. */
export class TargetResolver {
  constructor(private readonly finders: readonly TargetFinder[] = []) {}

  resolveTarget(target: ScenarioTarget | null | undefined): readonly Node[] {
    if (target == null) return [];
    const wanted = typeof target === 'object' && isWritten(target) ? target.written : target;
    for (const find of this.finders) {
      const found = (find(wanted) ?? []).filter((node) => node != null);
      if (found.length > 0) return found;
    }
    if (wanted !== target) console.warn(`Not found target by name: ${describeTarget(target)}`);
    return target instanceof Node ? [target] : [];
  }

  resolveTargets(targets: readonly (ScenarioTarget | null | undefined)[]): readonly Node[] {
    return targets.flatMap((target) => this.resolveTarget(target));
  }
}
