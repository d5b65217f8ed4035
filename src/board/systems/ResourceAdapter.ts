/**
 * Gives the board access to the player's resources. Their types are texts such as "resources/energy". This base
 * class has no resources and accepts none.
 */
export class ResourceAdapter {
  /** Whether the player has any of the resource. */
  has(_type: string): boolean {
    return false;
  }

  get(_type: string): number {
    return 0;
  }

  /** Returns whether the amount was changed. */
  add(_type: string, _amount: number): boolean {
    return false;
  }

  /** Returns whether the amount was changed. */
  substract(_type: string, _amount: number): boolean {
    return false;
  }
}
