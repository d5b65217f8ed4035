/** Something that the player gets, as windows show it. */
export interface Prize {
  /** Path of its picture. */
  readonly picture: string;
  /** "x10"; a single thing needs none. */
  readonly amount?: string;
}
