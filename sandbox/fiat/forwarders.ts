import {
  type Address,
  getCreate2Address,
  isAddress,
  keccak256,
  pad,
  parseEther,
  toHex,
} from 'viem';
import { isRecord, parseJson } from '../../src/core/parse.ts';
import type { Settings } from '../../src/settings.ts';
import { addressKey, Revert } from '../evm/contract.ts';
import type { Evm } from '../evm/evm.ts';
import { type Action, refuse } from '../exchange/action.ts';
import { findMakerToken } from '../exchange/assets.ts';
import type { Market } from '../exchange/market.ts';

const FACTORY: Address = `0x${'f0'.repeat(20)}`;
const INIT_CODE_HASH = keccak256(toHex('forwarder'));
/** The call that reads the init code hash, padded to one word. */
const GETTER = '0x257671f5'.padEnd(66, '0');
const CONVERSION_MS = 8000;
const ETHER = { symbol: 'ETH', decimals: 18 };
const AMOUNT = /^\d+(\.\d{1,18})?$/;

/**
 * Each buyer of REVIV, the app's own token, has a deposit address on Base. Ether that arrives there is
 * converted into REVIV, once the service has been told which buyer the address belongs to.
 */
export function deployForwarders(settings: Settings, evm: Evm, market: Market) {
  const chain = evm.chain(8453);
  const token = findMakerToken(settings, evm)(chain);
  /** The buyers by their deposit addresses. */
  const buyers = new Map<Address, Address>();
  /** Deposit addresses to which ether was sent. It may not have arrived yet. */
  const paid = new Set<Address>();
  const buy = (wei: bigint) => market.pay(ETHER, token, wei) ?? 0n;

  chain.deploy(FACTORY, {
    run({ data }) {
      if (data !== GETTER) throw new Revert();
      return { output: INIT_CODE_HASH };
    },
  });

  function convert(deposit: Address, buyer: Address): void {
    chain.arrive(CONVERSION_MS, {
      from: FACTORY,
      to: token.address,
      run() {
        const ether = chain.balanceOf(deposit);
        if (ether === 0n) return {};
        const payment = token.pay(deposit, buyer, buy(ether));
        return {
          ...payment,
          commit() {
            payment.commit?.();
            chain.setBalance(deposit, 0n);
          },
        };
      },
    });
  }

  const quote: Action = {
    keys: ['payToken', 'amount', 'payer?'],
    answer: ({ amount = '' }) => ({ revivOut: String(buy(parseEther(amount))), feeBps: 30 }),
  };

  return {
    factory: FACTORY,
    quote,

    takeNotice(body: string) {
      const notice = parseJson(body);
      if (!isRecord(notice) || Object.keys(notice).join() !== 'eoa,deposit,eth') {
        return refuse('invalid notice');
      }
      const [eoa, deposit] = [String(notice.eoa), addressKey(String(notice.deposit))];
      const salt = isAddress(eoa) ? pad(eoa) : refuse('invalid eoa');
      const own = getCreate2Address({ from: FACTORY, salt, bytecodeHash: INIT_CODE_HASH });
      if (addressKey(own) !== deposit || !AMOUNT.test(String(notice.eth))) {
        return refuse('invalid deposit');
      }
      buyers.set(deposit, addressKey(eoa));
      if (paid.has(deposit)) convert(deposit, addressKey(eoa));
      return { success: true };
    },

    /**
     * Deploys a contract at a deposit address. Without one, the simulated chain would give the address play
     * money.
     */
    open(deposit: string): void {
      if (!chain.hasContract(deposit)) chain.deploy(deposit, { run: () => ({}) });
    },

    /** Must be called when ether is sent to a deposit address. */
    expect(address: string): void {
      const deposit = addressKey(address);
      paid.add(deposit);
      const buyer = buyers.get(deposit);
      if (buyer) convert(deposit, buyer);
    },
  };
}

export type Forwarders = ReturnType<typeof deployForwarders>;
