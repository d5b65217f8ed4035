export interface TaskQuota {
  /** The quota applies from this group on. */
  group: number;
  /** The largest number of orders offered at the same time. */
  limit: number;
  /** Milliseconds until the place of a completed order is free again. */
  cooldownTime?: number;
  /** The largest number of free places. */
  queueLimit?: number;
}

export class TaskQuotaGetter {
  readonly #quotas: readonly TaskQuota[];

  /** The quotas must be sorted by group. */
  constructor(quotas: readonly TaskQuota[]) {
    this.#quotas = quotas;
  }

  get(group: number): TaskQuota | null {
    return this.#quotas.findLast((quota) => quota.group <= group) ?? null;
  }
}
