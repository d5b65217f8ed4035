import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { to } from '#engine/runs/steps';
import type { Configured } from '#engine/scenes/ComponentPrefab';
import type { ControlComponent } from '../controls/ControlComponent';
import { WindowLayoutComponent } from './WindowLayoutComponent';

export interface FooterOptions {
  /** The controls from left to right, by name. */
  readonly controls?: Readonly<Record<string, Configured<ControlComponent>>>;
  /** The distance between two controls; 0 is ignored. */
  readonly spacing?: number;
}

/** The footer of a window with its controls. `Event` lists the events that they emit. */
export class FooterWindowLayoutComponent<
  Event extends string = string,
> extends WindowLayoutComponent<FooterOptions> {
  /** Only for the compiler, so that no action opens a window with a button that the action does not handle. */
  declare protected readonly tells: Event;
  controlHolder!: Node;
  readonly #controls = new Map<string, ControlComponent>();

  override initialize(options: FooterOptions = {}): void {
    super.initialize(options);
    const { controls = {}, spacing } = options;
    const layout = this.controlHolder.getComponent(Layout);
    if (layout && spacing) Object.assign(layout, { spacingX: spacing, spacingY: spacing });
    for (const [name, control] of Object.entries(controls))
      this.#controls.set(name, this.instantiateControl(this.controlHolder, control));
  }

  getControl(name: string): ControlComponent | null {
    return this.#controls.get(name) ?? null;
  }

  toggleControl(name: string, active: boolean): void {
    this.getControl(name)?.setActive(active);
  }

  /** Unfolds the footer; seconds. */
  show(duration = 0): Promise<void> {
    return this.node.run(to(duration, { scaleX: 1, scaleY: 1 })).done;
  }

  hide(duration = 0): Promise<void> {
    return this.node.run(to(duration, { scaleX: 1, scaleY: 0 })).done;
  }
}
