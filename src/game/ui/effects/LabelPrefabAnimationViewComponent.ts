import type { Label } from '#engine/drawing/Label';
import type { LabelOutline } from '#engine/drawing/LabelOutline';
import { Component } from '#engine/nodes/Component';

export interface LabelColorSettings {
  readonly colorKey: string;
  readonly labelColor: number;
  /** If it is to be another than before. */
  readonly outlineColor?: number;
}

/** The words of an effect, in the colours of what it is about. */
export class LabelPrefabAnimationViewComponent extends Component {
  label!: Label;
  labelOutline: LabelOutline | null = null;
  colorSettings: readonly LabelColorSettings[] = [];

  /** Leaves the colours as they are if there are none for this key. */
  setColor(key: string): void {
    const colours = this.colorSettings.find(({ colorKey }) => colorKey === key);
    if (!colours) return;
    this.label.node.color = colours.labelColor;
    if (this.labelOutline) this.labelOutline.color = colours.outlineColor ?? this.labelOutline.color;
  }

  setLabelValue(words: string): void {
    this.label.string = words;
  }
}
