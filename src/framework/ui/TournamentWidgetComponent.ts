import type { Label } from '#engine/drawing/Label';
import { Component } from '#engine/nodes/Component';

/** Shows how the player does in the tournament. */
export class TournamentWidgetComponent extends Component {
  placeLabel: Label | null = null;

  setPlaceEnabled(on: boolean): void {
    if (this.placeLabel) this.placeLabel.node.active = on;
  }

  setPlace(place: number): void {
    if (this.placeLabel) this.placeLabel.string = String(place);
  }
}
