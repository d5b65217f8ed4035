import type { Label } from '#engine/drawing/Label';
import type { LabelOutline } from '#engine/drawing/LabelOutline';
import { Component } from '#engine/nodes/Component';

export interface LabelColorSettings {
  readonly colorKey: string;
  readonly labelColor: number;
  /** Changes the colour of the outline. */
  readonly outlineColor?: number;
}

/** The text of an effect. Its colours are chosen by a key. */
export class LabelPrefabAnimationViewComponent extends Component {
  label!: Label;
  labelOutline: LabelOutline | null = null;
  colorSettings: readonly LabelColorSettings[] = [];

  /** Changes nothing if there are no colours for the key. */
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
