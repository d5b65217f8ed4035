/** An answer to a request that cannot be met; nothing kept has changed then. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}
