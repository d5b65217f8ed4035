import type { Node } from '#engine/nodes/Node';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowLayoutComponent } from '#framework/ui/windows/WindowLayoutComponent';
import { column } from '../pieces/layouts';

type Draw<Content> = (content: Content, window: WindowComponent) => readonly Node[];

/**
 * A layout with a function that creates its parts from the content. Whenever the content changes, the parts are created
 * again.
 */
export class DrawnLayout<
  Content extends object,
  Written extends keyof Content = never,
> extends WindowLayoutComponent<Content> {
  draw!: Draw<Content>;
  #isDrawn = false;

  override onLoad(): void {
    this.#redraw();
  }

  override initialize(content: Partial<Content> & Pick<Content, Written>): void {
    super.initialize(content);
  }

  override setContent(content: Partial<Content> & Omit<Content, Written>): void {
    this.changeContent(content);
  }

  /** Fields that are not given keep their values. */
  changeContent(content: Partial<Content>): void {
    super.initialize(content);
    if (this.#isDrawn) this.#redraw();
  }

  #redraw(): void {
    this.#isDrawn = true;
    this.node.destroyChildren();
    for (const node of this.draw(this.content, this.window)) this.node.addChild(node);
  }

  /**
   * The content is complete when the window opens. One part comes from the catalogue, the other from the action that
   * opens the window.
   */
  protected get content(): Content {
    return this.options as Content;
  }
}

/**
 * Defines a layout by a function that creates its parts from the content. `body` arranges the parts, by default in a
 * column.
 */
export const drawnLayout = <Content extends object, Written extends keyof Content = never>(
  path: string,
  draw: Draw<Content>,
  createBody: () => Node = () => column({ gap: 24 }),
): ComponentPrefab<DrawnLayout<Content, Written>> =>
  new ComponentPrefab(path, () => createBody().addComponent(DrawnLayout<Content, Written>, { draw }));
