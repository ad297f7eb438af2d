/** A node's error, which it returns in place of a result. */
export class RpcError extends Error {
  override readonly name = 'RpcError';
  readonly code: number;
  readonly data: string | undefined;

  constructor(message: string, code = -32000, data?: string) {
    super(message);
    this.code = code;
    this.data = data;
  }
}
