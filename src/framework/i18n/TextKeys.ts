/** The keys of all texts, by topic. The game adds its own, which the compiler reads from the English tables. */
export interface TextKeys {
  /** The key of a label that gets its text later. */
  none: '';
  /** The key of a text that consists only of a parameter. */
  params: `{{${string}}}`;
}

/** A key that has a text. */
export type TextKey = TextKeys[keyof TextKeys];

/** The keys of one topic, without its name. */
export type TextIn<Topic extends string, Key = TextKey> = Key extends `${Topic}.${infer Rest}` ? Rest : never;

/** The dotted keys of a table. */
export type KeysOf<Table> = {
  [Key in keyof Table & string]: Table[Key] extends string | readonly string[]
    ? Key
    : `${Key}.${KeysOf<Table[Key]>}`;
}[keyof Table & string];
