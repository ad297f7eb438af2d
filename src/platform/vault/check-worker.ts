/*
 * Answers calls that arrive over the worker's port, with `core.nostrVerify` as the sole operation.
 */
import { answerFrom, openChannel, type Port } from './channel.ts';
import { verifyNostrSignature } from './coins/nostr.ts';

const checks = answerFrom({ core: { nostrVerify: verifyNostrSignature } });
openChannel(globalThis as unknown as Port, checks);
