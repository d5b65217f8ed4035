import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    help: HelpComponent;
  }
}

/** The merge hint that is shown. It is disabled while hints are switched off. */
export class HelpComponent extends Component {
  static readonly KEY = 'help';

  /** The key of the strategy that found the hint; null while no hint is shown. */
  key: string | null = null;
}
