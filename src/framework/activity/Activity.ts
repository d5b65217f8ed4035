/** How much the player plays. Times are in milliseconds, moments since the epoch. */
export interface Activity {
  sessionNumber: number;
  totalGameTime: number;
  sessionStartedAt: number;
  prevSessionStartedAt: number;
  /** Whether the clock has been turned back by more than the time played. */
  isCheater: boolean;
}
