import { Component } from '../entities/Component';

/**
 * A component without data that systems add during play. It is saved, because the type of the entity does not have
 * it.
 */
export abstract class SavedMarkerComponent extends Component {
  override serialize(): Record<string, never> {
    return {};
  }
}
