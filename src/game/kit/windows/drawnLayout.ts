import type { Node } from '#engine/nodes/Node';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowLayoutComponent } from '#framework/ui/windows/WindowLayoutComponent';
import { column } from '../pieces/layouts';

type Draw<Content> = (content: Content, window: WindowComponent) => readonly Node[];

/** A layout whose parts are made by a function of its content, anew whenever the content changes. */
export class DrawnLayout<Content extends object> extends WindowLayoutComponent<Content> {
  draw!: Draw<Content>;
  #isDrawn = false;

  override onLoad(): void {
    this.#redraw();
  }

  /** Fields that are not given keep their values. */
  override setContent(content: Partial<Content>): void {
    this.initialize(content);
    if (this.#isDrawn) this.#redraw();
  }

  #redraw(): void {
    this.#isDrawn = true;
    this.node.destroyChildren();
    for (const node of this.draw(this.content, this.window)) this.node.addChild(node);
  }

  /** Complete when the window opens: one part comes from the catalogue, the other from whoever opens it. */
  protected get content(): Content {
    return this.options as Content;
  }
}

/**
 * Defines a layout by a function from its content to its parts, which are arranged by `body`, a column by
 * default.
 */
export const drawnLayout = <Content extends object>(
  path: string,
  draw: Draw<Content>,
  createBody: () => Node = () => column({ gap: 24 }),
): ComponentPrefab<DrawnLayout<Content>> =>
  new ComponentPrefab(path, () => createBody().addComponent(DrawnLayout<Content>, { draw }));
