import type { Node } from '#engine/nodes/Node';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowLayoutComponent } from '#framework/ui/windows/WindowLayoutComponent';
import { column } from '../../kit/layouts';

type Draw<Told> = (told: Told, window: WindowComponent) => readonly Node[];

/** A layout whose parts are made by a function of its content, anew whenever the content changes. */
export class DrawnLayout<Told extends object> extends WindowLayoutComponent<Told> {
  draw!: Draw<Told>;
  #isDrawn = false;

  override onLoad(): void {
    this.#redraw();
  }

  /** Fields that are not given keep their values. */
  override setContent(content: Partial<Told>): void {
    this.initialize(content);
    if (this.#isDrawn) this.#redraw();
  }

  #redraw(): void {
    this.#isDrawn = true;
    this.node.destroyChildren();
    for (const node of this.draw(this.told, this.window)) this.node.addChild(node);
  }

  /** Complete when the window opens: one part comes from the catalogue, the other from whoever opens it. */
  protected get told(): Told {
    return this.options as Told;
  }
}

/**
 * Defines a layout by a function from its content to its parts, which are arranged by `body`, a column by
 * default.
 */
export const drawnLayout = <Told extends object>(
  path: string,
  draw: Draw<Told>,
  createBody: () => Node = () => column({ gap: 24 }),
): ComponentPrefab<DrawnLayout<Told>> =>
  new ComponentPrefab(path, () => createBody().addComponent(DrawnLayout<Told>, { draw }));
