import type { Label } from '#engine/drawing/Label';
import type { ProgressBar } from '#engine/drawing/ProgressBar';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** A progress bar with a percentage, hidden at first. The progress never decreases. */
export class ProgressComponent extends Component {
  progressBar!: ProgressBar;
  label: Label | null = null;
  /** Shown until the first progress is reported. */
  waiting: Node | null = null;

  override onLoad(): void {
    this.progressBar.node.active = false;
  }

  /** Sets the progress, from 0 to 1. */
  setProgress(value: number): void {
    const { progressBar: bar, label, waiting } = this;
    bar.node.active = true;
    if (waiting) waiting.active = false;
    bar.progress = Math.max(bar.progress, value);
    if (label) label.string = `${Math.floor(bar.progress * 100)}%`;
  }
}
