export interface DayTaskCollectionDocument {
  /** The last day that can be played. The backend may open more. */
  readonly availableDays: number;
}

export const DayTaskCollectionConfig: DayTaskCollectionDocument = { availableDays: 38 };
