/** The state of each object that has left its first one, by its id. */
export type MapState = Readonly<Record<string, number | undefined>>;
