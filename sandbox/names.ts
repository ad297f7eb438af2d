import {
  type Address,
  decodeFunctionData,
  encodeAbiParameters,
  keccak256,
  namehash,
  parseAbi,
  slice,
  toHex,
  zeroAddress,
} from 'viem';
import type { Settings } from '../src/settings.ts';
import { addressKey, type Contract, Revert } from './evm/contract.ts';
import type { Evm } from './evm/evm.ts';
import { createJsonHost, handlersOf, Refusal } from './host.ts';
import type { Exchange } from './server.ts';

const ENS_REGISTRY = '0x00000000000c2e074ec69a0dfb2997ba6c7d2e1e';
const ENS_RESOLVER = '0x231b0ee14048e9dccd1d247744d114a4eb5e8e63';
const FUNCTIONS = parseAbi([
  'function resolver(bytes32 node) view returns (address)',
  'function addr(bytes32 node) view returns (address)',
]);

/** A person's public addresses at FIO, by chain code. */
type FioAddresses = Readonly<Record<string, string>>;

/** An address whose key nobody has. */
const inventAddress = (name: string): Address => slice(keccak256(toHex(name)), 12);

/** ENS on Ethereum and two FIO nodes, with a few people to pay. */
export function createNames(settings: Settings, evm: Evm) {
  /** The addresses by the hash of the name. Null if the name has a resolver but no address. */
  const ensNames = new Map<string, Address | null>();
  const fioNames = new Map<string, FioAddresses>();
  /** False addresses that only the first FIO node returns. */
  const fioLies = new Map<string, FioAddresses>();

  const names = {
    setEns(name: string, address: string | null): void {
      ensNames.set(namehash(name), address === null ? null : addressKey(address));
    },
    setFio: (handle: string, addresses: FioAddresses) => void fioNames.set(handle, addresses),
    /** Makes one of the two FIO nodes give false addresses for a handle. */
    lieAboutFio: (handle: string, addresses: FioAddresses) => void fioLies.set(handle, addresses),
  };
  names.setEns('alice.eth', inventAddress('alice.eth'));
  names.setEns('bob.eth', inventAddress('bob.eth'));
  names.setEns('empty.eth', null);
  names.setFio('alice@dadu', {
    ETH: inventAddress('alice@dadu'),
    BTC: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu',
  });

  const chain = evm.chain(1);
  chain.deploy(
    ENS_REGISTRY,
    answerName('resolver', (node) => (ensNames.has(node) ? ENS_RESOLVER : null)),
  );
  chain.deploy(
    ENS_RESOLVER,
    answerName('addr', (node) => ensNames.get(node) ?? null),
  );

  const fioHosts = settings.fioNodes.map((_, at) =>
    createJsonHost((exchange) =>
      answerFio(exchange, at === 0 ? new Map([...fioNames, ...fioLies]) : fioNames),
    ),
  );
  return { ...names, fioHosts, handlers: handlersOf(settings.fioNodes, fioHosts) };
}

/** A contract with a single function, which looks up a name's hash and returns an address. */
const answerName = (
  functionName: 'resolver' | 'addr',
  find: (node: string) => Address | null,
): Contract => ({
  run({ data }) {
    const call = decode(data);
    if (call?.functionName !== functionName) throw new Revert();
    const address = find(call.args[0]) ?? zeroAddress;
    return { output: encodeAbiParameters([{ type: 'address' }], [address]) };
  },
});

function decode(data: `0x${string}`) {
  try {
    return decodeFunctionData({ abi: FUNCTIONS, data });
  } catch {
    return null;
  }
}

const FIO_FIELDS = ['fio_address', 'chain_code', 'token_code'] as const;

function answerFio({ request, url, body }: Exchange, names: ReadonlyMap<string, FioAddresses>) {
  if (url.pathname !== '/v1/chain/get_pub_address' || request.method !== 'POST') {
    throw new Refusal(404, { code: 404, message: 'Not Found' });
  }
  const fields = parseFields(body);
  const wrong = FIO_FIELDS.filter((name) => typeof fields[name] !== 'string');
  if (wrong.length > 0) {
    throw new Refusal(400, {
      type: 'invalid_input',
      message: 'An invalid request was sent in, please check the nested errors for details.',
      fields: wrong.map((name) => ({ name, value: '', error: `Invalid ${name}` })),
    });
  }
  const address = names.get(String(fields.fio_address))?.[String(fields.chain_code)];
  if (!address) throw new Refusal(404, { message: 'Public address not found' });
  return { public_address: address };
}

function parseFields(body: string): Record<string, unknown> {
  try {
    return JSON.parse(body) ?? {};
  } catch {
    return {};
  }
}
