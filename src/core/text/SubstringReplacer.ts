export type Placeholder = string | number | boolean | null | undefined;

/** Replaces placeholders such as "{{name}}" by values. Placeholders without a value are kept. */
export class SubstringReplacer {
  readonly #values: Map<string, Placeholder>;

  constructor(values: Readonly<Record<string, Placeholder>> = {}) {
    this.#values = new Map(Object.entries(values));
  }

  replace(text: string): string {
    let replaced = text;
    for (const [name, value] of this.#values)
      if (value != null) replaced = replaced.replaceAll(`{{${name}}}`, () => String(value));
    return replaced;
  }

  setValue<Value extends Placeholder>(name: string, value: Value): Value {
    this.#values.set(name, value);
    return value;
  }
}
