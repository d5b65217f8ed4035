/**
 * The player's countable resources, as the board sees them. A resource is named by a text such as
 * "resources/energy". This one holds nothing and takes nothing.
 */
export class ResourceAdapter {
  /** Whether the player holds any of it. */
  has(_type: string): boolean {
    return false;
  }

  get(_type: string): number {
    return 0;
  }

  /** True when the change was made. */
  add(_type: string, _amount: number): boolean {
    return false;
  }

  /** True when the change was made. */
  substract(_type: string, _amount: number): boolean {
    return false;
  }
}
