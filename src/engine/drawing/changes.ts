import type { Container, RenderGroup } from 'pixi.js';

/** Whether PixiJS has noticed a change in a render group or in one below it. */
function isDirty(group: RenderGroup): boolean {
  if (group.structureDidChange || group.childrenRenderablesToUpdate.index > 0) return true;
  for (const depth in group.childrenToUpdate) if (group.childrenToUpdate[depth]!.index > 0) return true;
  return group.renderGroupChildren.some(isDirty);
}

/** Finds out whether a frame looks different from the one before. If it does not, it need not be drawn. */
class Changes {
  #isNoted = true;
  #isSettling = false;

  /** Reports a change that PixiJS cannot see, such as a setting of a material. */
  note(): void {
    this.#isNoted = true;
  }

  /** Whether the frame must be drawn. May be called only once for each frame. */
  take(view: Container): boolean {
    const isNew = this.#isNoted || !view.renderGroup || isDirty(view.renderGroup);
    // After each change, one more frame is needed: a text chooses its resolution by the size at which it was drawn
    // last.
    const isNeeded = isNew || this.#isSettling;
    this.#isNoted = false;
    this.#isSettling = isNew;
    return isNeeded;
  }
}

export const changes = new Changes();
