/**
 * Adds properties with these default values to a class, and calls `changed` whenever one of them gets another value.
 * The class declares their types.
 */
export function watchFields<T extends object, K extends keyof T>(
  { prototype }: { readonly prototype: T },
  defaults: Pick<T, K>,
  changed: (owner: T) => void,
): void {
  for (const name in defaults) {
    const values = new WeakMap<T, T[typeof name]>();
    Object.defineProperty(prototype, name, {
      configurable: true,
      get(this: T) {
        return values.has(this) ? values.get(this) : defaults[name];
      },
      set(this: T, value: T[typeof name]) {
        if (value === this[name]) return;
        values.set(this, value);
        changed(this);
      },
    });
  }
}
