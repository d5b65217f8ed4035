import type { Layout } from '#engine/layout/Layout';
import { Widget } from '#engine/layout/Widget';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import { WindowComponent, type WindowSettings } from './WindowComponent';

const DURATION = 0.1;

const alignments = {
  top: { anchorY: 1, distance: 'top' },
  center: { anchorY: 0.5, distance: 'centerY' },
  bottom: { anchorY: 0, distance: 'bottom' },
} as const;

/** A window that covers the screen, and fades in and out. */
export class FullscreenWindowComponent extends WindowComponent {
  /** The widget whose alignment `align` sets. */
  bodyWidget: Widget | null = null;
  bodyLayouts: readonly Layout[] = [];

  override onLoad(): void {
    this.node.addComponent(Widget, { left: 0, right: 0, top: 0, bottom: 0, mode: 'always' });
  }

  override initialize(key: string, settings: WindowSettings = {}): void {
    super.initialize(key, settings);
    const { bodyWidget: widget } = this;
    const alignment = settings.align && alignments[settings.align];
    if (!widget || !alignment) return;
    widget.node.anchorY = alignment.anchorY;
    widget[alignment.distance] ??= 0;
  }

  override updateTemplate(): void {
    for (const layout of this.bodyLayouts) layout.updateLayout();
    this.bodyWidget?.updateAlignment();
  }

  protected override async animateIn(): Promise<void> {
    const { node } = this;
    Object.assign(node, { active: true, opacity: 0 });
    this.playSound('open');
    await node.run(to(DURATION, { opacity: 255 }, easings.cubicOut)).done;
  }

  protected override async animateOut(): Promise<void> {
    const { node } = this;
    this.playSound('close');
    await node.run(to(DURATION, { opacity: 0 }, easings.cubicIn)).done;
    node.active = false;
  }
}
