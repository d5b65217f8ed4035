import { easings } from '#engine/runs/easings';
import { by, forever } from '#engine/runs/steps';
import { IconComponent } from './IconComponent';
import { SpinnerComponent } from './SpinnerComponent';

/** Turns an icon: on demand, and by itself while it shows one of certain pictures. */
export class IconSpinnerComponent extends SpinnerComponent {
  static readonly ACTION_TAG = 1;

  iconComponent: IconComponent | null = null;
  /** The keys of those pictures. */
  spinningIcons: readonly string[] = [];
  /** Seconds of one turn. */
  animationDuration = 3;

  override onLoad(): void {
    const icon = this.iconComponent;
    if (!icon) return;
    icon.node.on(IconComponent.EVENT_CHANGE_ICON, this.#follow, this);
    // It may be turning already, because `show` was called before the node was in the scene.
    if (this.spinningIcons.includes(icon.icon)) void this.show();
  }

  override async show(): Promise<void> {
    const node = this.iconComponent?.node;
    // Two turns at once would add up.
    if (!node || node.countRuns(IconSpinnerComponent.ACTION_TAG) > 0) return;
    const turn = by(this.animationDuration, { angle: 360 }, easings.backOut);
    node.run(forever(turn), IconSpinnerComponent.ACTION_TAG);
  }

  override async hide(): Promise<void> {
    const node = this.iconComponent?.node;
    if (!node) return;
    node.stopRuns(IconSpinnerComponent.ACTION_TAG);
    node.angle = 0;
  }

  #follow(key: string): void {
    void this.hide();
    if (this.spinningIcons.includes(key)) void this.show();
  }
}
