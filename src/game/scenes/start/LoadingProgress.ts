import { Label } from '#engine/drawing/Label';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import { Component } from '#engine/nodes/Component';

/** The bar of the loading screen and the whole per cent in its label; neither ever goes back. */
export class LoadingProgress extends Component {
  static override readonly requires = [ProgressBar];

  /** From 0 to 1. */
  setProgress(value: number): void {
    const bar = this.node.getComponent(ProgressBar)!;
    bar.progress = Math.max(bar.progress, value);
    this.node.findComponent(Label)!.string = `${Math.floor(bar.progress * 100)}%`;
  }
}
