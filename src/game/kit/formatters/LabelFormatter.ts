import type { IGetter } from '#core/getters/IGetter';

declare module '#core/di/Services' {
  interface Services {
    /** Replaces placeholders about the player, such as "{{userName}}". */
    LabelFormatter: LabelFormatter;
  }
}

export interface LabelFormatter {
  format(text: string): string;
}

type Params = Readonly<Record<string, IGetter<string | null>>>;

/** Replaces placeholders such as "{{name}}" by values. A placeholder without a value is not changed. */
export class ParamsLabelFormatter implements LabelFormatter {
  constructor(private readonly params: IGetter<Params>) {}

  format(text: string): string {
    return Object.entries(this.params.get()).reduce((result, [name, getter]) => {
      const value = getter.get();
      // `replaceAll` gets a function, since it would look for patterns such as "$&" in a string.
      return value === null ? result : result.replaceAll(`{{${name}}}`, () => value);
    }, text);
  }
}
