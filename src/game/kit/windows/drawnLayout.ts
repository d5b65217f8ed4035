import type { Node } from '#engine/nodes/Node';
import { ComponentPrefab } from '#engine/scenes/ComponentPrefab';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowLayoutComponent } from '#framework/ui/windows/WindowLayoutComponent';
import { column } from '../pieces/layouts';

type Draw<Content> = (content: Content, window: WindowComponent) => readonly Node[];

/**
 * A layout whose parts are made by a function of its content, anew whenever the content changes. The catalogue tells the
 * fields that are `Written`, and whoever opens the window all others.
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

  protected get content(): Content {
    return this.options as Content;
  }
}

/**
 * Defines a layout by a function from its content to its parts, which are arranged by `body`, a column by
 * default.
 */
export const drawnLayout = <Content extends object, Written extends keyof Content = never>(
  path: string,
  draw: Draw<Content>,
  createBody: () => Node = () => column({ gap: 24 }),
): ComponentPrefab<DrawnLayout<Content, Written>> =>
  new ComponentPrefab(path, () => createBody().addComponent(DrawnLayout<Content, Written>, { draw }));
