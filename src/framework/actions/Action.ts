/** Something that the game does, built anew for each run. Options of the call override those of the table. */
export class Action {
  async run(): Promise<unknown> {
    return undefined;
  }
}
