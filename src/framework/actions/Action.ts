/**
 * Something that the game does. A new object is built for each run. Options of the call override those of the table.
 */
export class Action {
  async run(): Promise<unknown> {
    return undefined;
  }
}
