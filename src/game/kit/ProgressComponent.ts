import type { Label } from '#engine/drawing/Label';
import type { ProgressBar } from '#engine/drawing/ProgressBar';
import { Component } from '#engine/nodes/Component';

/** A progress bar with a percentage, hidden at first. The progress never decreases. */
export class ProgressComponent extends Component {
  progressBar!: ProgressBar;
  label: Label | null = null;

  override onLoad(): void {
    this.progressBar.node.active = false;
  }

  /** From 0 to 1. */
  setProgress(value: number): void {
    const { progressBar: bar, label } = this;
    bar.node.active = true;
    bar.progress = Math.max(bar.progress, value);
    if (label) label.string = `${Math.floor(bar.progress * 100)}%`;
  }
}
