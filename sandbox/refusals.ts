import { Refusal } from './host.ts';

const inRpc = (status: number, code: number, message: string) =>
  new Refusal(status, { jsonrpc: '2.0', id: 1, error: { code, message } });

/** Refusals in the exact form in which public services send them. */
export const REFUSALS = {
  personalToken: inRpc(403, -32_602, 'Archive requests require a personal token'),
  requestBlocked: inRpc(403, -32_000, 'Request blocked'),
  usageLimit: inRpc(200, -32_001, "You've reached the usage limit for your current plan"),
  freePlan: inRpc(400, 35, 'chain is not available on free plan'),
  /** Sent with status 200, as gateways of chains without JSON-RPC do. */
  tooMany: new Refusal(200, { message: 'Too many requests, please slow down' }),
};
