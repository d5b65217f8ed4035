import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    help: HelpComponent;
  }
}

/** The merge hint in view; switched off together with the hints. */
export class HelpComponent extends Component {
  static readonly KEY = 'help';

  /** The strategy that found the hint. */
  key: string | null = null;
}
