import { Component } from '../entities/Component';

/** A marker that systems add during play: its empty payload brings it back although the type lacks it. */
export abstract class SavedMarkerComponent extends Component {
  override serialize(): Record<string, never> {
    return {};
  }
}
