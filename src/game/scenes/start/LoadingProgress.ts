import type { Label } from '#engine/drawing/Label';
import type { ProgressBar } from '#engine/drawing/ProgressBar';
import { Component } from '#engine/nodes/Component';

/** The bar of the loading screen and the whole per cent beside it; neither ever goes back. */
export class LoadingProgress extends Component {
  bar!: ProgressBar;
  label!: Label;

  /** From 0 to 1. */
  setProgress(value: number): void {
    this.bar.progress = Math.max(this.bar.progress, value);
    this.label.string = `${Math.floor(this.bar.progress * 100)}%`;
  }
}
