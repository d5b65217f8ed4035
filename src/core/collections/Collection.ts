import { Signal } from './Signal';

/** An ordered list that announces added and removed items. */
export class Collection<T> implements Iterable<T> {
  readonly onAdd = new Signal<[collection: Collection<T>, item: T]>();
  readonly onRemove = new Signal<[collection: Collection<T>, item: T]>();
  #items: T[] = [];

  constructor(items: Iterable<T> = []) {
    for (const item of items) void this.push(item);
  }

  get length(): number {
    return this.#items.length;
  }

  push(item: T): Promise<void> {
    this.#items.push(item);
    return this.onAdd.emit(this, item);
  }

  has(item: T): boolean {
    return this.#items.includes(item);
  }

  /** Announced even when the item was not there. */
  remove(item: T): Promise<void> {
    const index = this.#items.indexOf(item);
    if (index >= 0) this.#items.splice(index, 1);
    return this.onRemove.emit(this, item);
  }

  async removeAll(): Promise<void> {
    const removed = this.#items;
    this.#items = [];
    for (const item of removed) await this.onRemove.emit(this, item);
  }

  forEach(callback: (item: T, index: number) => void): void {
    this.#items.forEach((item, index) => callback(item, index));
  }

  filter(test: (item: T, index: number) => boolean): T[] {
    return this.#items.filter((item, index) => test(item, index));
  }

  find(test: (item: T, index: number) => boolean): T | null {
    return this.#items.find((item, index) => test(item, index)) ?? null;
  }

  map<U>(change: (item: T, index: number) => U): U[] {
    return this.#items.map((item, index) => change(item, index));
  }

  at(index: number): T | null {
    return this.#items[index] ?? null;
  }

  [Symbol.iterator](): Iterator<T> {
    return this.#items.values();
  }
}
