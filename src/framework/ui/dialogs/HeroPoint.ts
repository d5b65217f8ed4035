import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { I18NLabel } from '../../i18n/I18NLabel';
import type { UIAnimationComponent } from '../UIAnimationComponent';
import type { Hero } from './SingleViewDialogComponent';

interface Placement {
  readonly hero: Hero;
  readonly index: number;
  readonly point: UIAnimationComponent;
}

/** A slot for one figure. It uses its points alternately, so that one figure can leave while the next one comes. */
export class HeroPoint extends Component {
  /** The name plate. */
  heroName: Node | null = null;
  points: readonly UIAnimationComponent[] = [];
  #placement: Placement | null = null;

  get currentHero(): Hero | null {
    return this.#placement?.hero ?? null;
  }

  /** Whether its figure is shown, or being shown. */
  get isShown(): boolean {
    return this.#placement?.point.active ?? false;
  }

  /** Whether the slot still contains that hero, who may have moved to another one. */
  isEqualHero(hero: Hero): boolean {
    return this.currentHero === hero && hero.node.parent === this.#placement?.point.node;
  }

  activeName(isActive: boolean): void {
    if (this.heroName) this.heroName.active = isActive;
  }

  /** Puts a figure on the next point, hidden until `show`. */
  async setHero(hero: Hero): Promise<void> {
    const { points } = this;
    const index = this.#placement ? (this.#placement.index + 1) % points.length : 0;
    const point = points[index];
    if (!point) return;
    this.#placement = { hero, index, point };
    for (const child of point.node.children) child.active = false;
    this.heroName?.findComponent(I18NLabel)?.setString(hero.name);
    point.node.addChild(hero.node);
    Object.assign(hero.node, { position: { x: 0, y: 0 }, active: true });
    await point.hide(0);
  }

  async show(duration?: number): Promise<void> {
    await this.#placement?.point.show(duration);
  }

  async hide(duration?: number): Promise<void> {
    await this.#placement?.point.hide(duration);
  }
}
