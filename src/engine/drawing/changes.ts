import type { Container, RenderGroup } from 'pixi.js';

/** Whether PixiJS has anything to do for what it draws in one go. */
function isDirty(group: RenderGroup): boolean {
  if (group.structureDidChange || group.childrenRenderablesToUpdate.index > 0) return true;
  for (const depth in group.childrenToUpdate) if (group.childrenToUpdate[depth]!.index > 0) return true;
  return group.renderGroupChildren.some(isDirty);
}

/** Knows whether a frame would look different from the one before. At rest, most do not, and need not be drawn. */
class Changes {
  #isNoted = true;
  #isSettling = false;

  /** Reports a change that PixiJS cannot see, such as a setting of a material. */
  note(): void {
    this.#isNoted = true;
  }

  /** To be asked once for each frame. Whoever gets "true" draws it. */
  take(view: Container): boolean {
    const isNew = this.#isNoted || !view.renderGroup || isDirty(view.renderGroup);
    // Texts choose the number of their pixels by the size at which they were drawn last.
    const isNeeded = isNew || this.#isSettling;
    this.#isNoted = false;
    this.#isSettling = isNew;
    return isNeeded;
  }
}

export const changes = new Changes();
