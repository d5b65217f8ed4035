/** Whether the player may have an item now. */
export class UserItemAvailability {
  isAvailable(): boolean {
    return true;
  }
}
