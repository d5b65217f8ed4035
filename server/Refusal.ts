/** An answer to a request that cannot be fulfilled. The request has changed nothing. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}
