import type { IGetter } from '#core/getters/IGetter';

declare module '#core/di/Services' {
  interface Services {
    /** Fills in placeholders about the player, such as "{{userName}}". */
    LabelFormatter: LabelFormatter;
  }
}

export interface LabelFormatter {
  format(text: string): string;
}

type Params = Readonly<Record<string, IGetter<string | null>>>;

/** Puts values in place of "{{name}}". A placeholder without a value stays. */
export class ParamsLabelFormatter implements LabelFormatter {
  constructor(private readonly params: IGetter<Params>) {}

  format(text: string): string {
    return Object.entries(this.params.get()).reduce((result, [name, getter]) => {
      const value = getter.get();
      // A function, since a string would be searched for patterns such as "$&".
      return value === null ? result : result.replaceAll(`{{${name}}}`, () => value);
    }, text);
  }
}
