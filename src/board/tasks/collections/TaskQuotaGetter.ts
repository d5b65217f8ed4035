export interface TaskQuota {
  /** The entry applies from this group on. */
  group: number;
  /** The most orders on offer at once. */
  limit: number;
  /** Milliseconds until a place that an order took is free again. */
  cooldownTime?: number;
  /** The most free places that can gather. */
  queueLimit?: number;
}

export class TaskQuotaGetter {
  readonly #quotas: readonly TaskQuota[];

  /** By rising group. */
  constructor(quotas: readonly TaskQuota[]) {
    this.#quotas = quotas;
  }

  get(group: number): TaskQuota | null {
    return this.#quotas.findLast((quota) => quota.group <= group) ?? null;
  }
}
