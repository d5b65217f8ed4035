/** How much the player plays. Times are in milliseconds, moments since the epoch. */
export interface Activity {
  sessionNumber: number;
  totalGameTime: number;
  sessionStartedAt: number;
  prevSessionStartedAt: number;
  /** The clock has been turned back for longer than was played. */
  isCheater: boolean;
}
