import type { LineSlots } from '#board/tasks/collections/QueueTaskCollection';

/** The number of orders of a generator line that a collection can offer at the same time. */
export const MergeCollectionLineConfig: Readonly<Record<string, LineSlots>> = {
  'shipping-box': [1, 0, 1],
  'tool-box': [1, 0, 1],
  'garden-box': [1, 0, 1],
  'palm-box': [1, 0, 1],
  'fridge-box': [1, 0, 1],
  'diving-box': [1, 0, 1],
  'souvenir-box': [1, 0, 1],
};
