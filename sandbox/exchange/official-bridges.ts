/*
 * Simulates the official token bridges that join Ethereum with Base and Polygon. A deposit takes
 * tokens from the caller on Ethereum and pays the same amount on the other chain after a delay. A
 * withdrawal burns them there: Base then pays out on Ethereum by itself after the waiting time,
 * while Polygon needs `withdraw`, a proof from `prove` and a call of `exit`. `prove` and `exit`
 * share the rule in `isKnown`, which `checkpoint` can satisfy early. Handlers check a call first
 * and return its effects as an outcome, with delayed payouts and claim marks in `commit`.
 */
import {
  type Address,
  decodeAbiParameters,
  decodeEventLog,
  erc20Abi,
  fromRlp,
  type Hex,
  parseAbi,
  toHex,
  toRlp,
  zeroAddress,
} from 'viem';
import type { Settings } from '../../src/settings.ts';
import type { Chain } from '../evm/chain.ts';
import { addressKey, type Call, decodeCall, Revert, together } from '../evm/contract.ts';
import type { Evm } from '../evm/evm.ts';
import { findMakerToken, takeTokens } from './assets.ts';

const BASE_BRIDGE = '0x3154cf16ccdb4c6d922629664174b904d80f2c35';
const BASE_BRIDGE_THERE = '0x4200000000000000000000000000000000000010';
const POLYGON_BRIDGE = '0xa0c68c638235ee32657e8f720a23cec1bfc77c77';
/** Holds the tokens that were bridged to Polygon. */
const POLYGON_VAULT = '0x40ec5b33f54e0e8a33a975908c5ba1c14e5bbbdf';
/** Another contract of the Polygon bridge, without functions for users. */
const POLYGON_OTHER = '0x86e4dc95c7fbdbf52e33d563bbdb00823894c287';

/**
 * The handlers share this ABI, so decoding also succeeds for functions of the other contracts.
 * Each handler that decodes a call must therefore compare `functionName` itself.
 */
const ABI = parseAbi([
  'function depositERC20To(address l1Token, address l2Token, address to, uint256 amount, uint32 minGasLimit, bytes extraData)',
  'function withdrawTo(address l2Token, address to, uint256 amount, uint32 minGasLimit, bytes extraData) payable',
  'function depositFor(address user, address rootToken, bytes depositData)',
  'function exit(bytes inputData)',
  'function withdraw(uint256 amount)',
]);

const DEPOSIT_MS = 5000;
const WITHDRAWAL_MS = 7 * 24 * 60 * 60_000;
const CHECKPOINT_MS = 60_000;

/**
 * `blockNumber` is the Polygon block of the burn, which `isKnown` compares with the last submitted
 * one.
 */
type Burn = { readonly owner: Address; readonly amount: bigint; readonly blockNumber: number };

/** Deploys the official bridges of Base and Polygon. They move REVIV, the app's own token, one to one. */
export function deployOfficialBridges(settings: Settings, evm: Evm) {
  const ethereum = evm.chain(1);
  const polygon = evm.chain(137);
  const base = evm.chain(8453);
  const tokenOn = findMakerToken(settings, evm);
  /** Burns on Polygon that were already claimed on Ethereum. */
  const claimed = new Set<Hex>();
  /**
   * Polygon's blocks up to this one were submitted to Ethereum. Later ones follow by themselves after a
   * minute.
   */
  let lastKnown = 0;

  const isOurs = (name: string, chain: Chain) => addressKey(name) === tokenOn(chain).address;

  /** Mints or releases tokens after a delay. */
  const payLater = (chain: Chain, from: Address, to: string, amount: bigint, afterMs: number) => ({
    // The arrival is scheduled only when `commit` runs, so building the outcome has no effect on
    // the target chain by itself.
    commit: () =>
      void chain.arrive(afterMs, {
        from,
        to: tokenOn(chain).address,
        run: () => tokenOn(chain).pay(from, to, amount),
      }),
  });

  // The tokens come from the caller, not from an address in the calldata. `spender` is the address
  // whose allowance is used.
  const take = ({ from: owner }: Call, spender: Address, to: Address, amount: bigint) =>
    takeTokens(ethereum, tokenOn(ethereum).address, spender, { owner, to, amount });

  ethereum.deploy(BASE_BRIDGE, {
    run(request) {
      const call = decodeCall(ABI, request.data);
      if (call.functionName !== 'depositERC20To') throw new Revert();
      const [token, tokenThere, to, amount] = call.args;
      // Both names must match, because the payout uses the app's token on Base whatever the caller
      // wrote.
      if (!isOurs(token, ethereum) || !isOurs(tokenThere, base)) throw new Revert();
      return together(
        take(request, BASE_BRIDGE, BASE_BRIDGE, amount),
        payLater(base, zeroAddress, to, amount, DEPOSIT_MS),
      );
    },
  });

  base.deploy(BASE_BRIDGE_THERE, {
    run({ from, value, data }) {
      const call = decodeCall(ABI, data);
      // The ABI marks `withdrawTo` as payable, but this bridge moves only the token, so a call
      // with native coins reverts.
      if (call.functionName !== 'withdrawTo' || value > 0n) throw new Revert();
      const [token, to, amount] = call.args;
      if (!isOurs(token, base)) throw new Revert();
      // The payout on Ethereum comes from the balance of `BASE_BRIDGE`, the address where
      // `depositERC20To` puts the tokens.
      return together(
        tokenOn(base).burn(from, amount),
        payLater(ethereum, BASE_BRIDGE, to, amount, WITHDRAWAL_MS),
      );
    },
  });

  ethereum.deploy(POLYGON_OTHER, {
    run() {
      throw new Revert();
    },
  });
  ethereum.deploy(POLYGON_BRIDGE, {
    run(request) {
      const call = decodeCall(ABI, request.data);
      if (call.functionName === 'exit') return exit(call.args[0]);
      if (call.functionName !== 'depositFor') throw new Revert();
      const [to, token, data] = call.args;
      if (!isOurs(token, ethereum)) throw new Revert('RootChainManager: TOKEN_NOT_MAPPED');
      // `depositData` is itself ABI-encoded and holds just the amount, as one 32-byte word.
      const [amount] = decodeAbiParameters([{ type: 'uint256' }], data);
      // The vault, not the called bridge, is both spender and receiver. Users have to give their
      // allowance to `POLYGON_VAULT`.
      return together(
        take(request, POLYGON_VAULT, POLYGON_VAULT, amount),
        payLater(polygon, zeroAddress, to, amount, DEPOSIT_MS),
      );
    },
  });

  // Adds `withdraw` to the token contract itself. The omnichain bridge sets `more` on its tokens
  // too, but chain 137 isn't among its endpoints, so the two don't overwrite each other.
  tokenOn(polygon).more = {
    run({ from, value, data }) {
      const call = decodeCall(ABI, data);
      if (call.functionName !== 'withdraw' || value > 0n) throw new Revert();
      return tokenOn(polygon).burn(from, call.args[0]);
    },
  };

  // Finds the first transfer of the app's token to the zero address in a Polygon transaction.
  // Returns null for an unknown hash or a transaction without a burn.
  function findBurn(hash: string): Burn | null {
    const { receipt } = polygon.transaction(hash) ?? {};
    for (const { address, topics, data } of receipt?.logs ?? []) {
      // Logs of other contracts are skipped before decoding, because `decodeEventLog` throws on
      // events that the ERC-20 ABI doesn't have.
      if (address !== tokenOn(polygon).address) continue;
      const event = decodeEventLog({ abi: erc20Abi, topics: topics as never, data });
      if (event.eventName !== 'Transfer' || event.args.to !== zeroAddress) continue;
      const { from: owner, value: amount } = event.args;
      return { owner, amount, blockNumber: receipt?.blockNumber ?? 0 };
    }
    return null;
  }

  // A burn counts as submitted if `checkpoint` covered its block or if the block is more than 60
  // seconds old. Block times are in seconds and `Date.now()` is in milliseconds, hence the factor
  // 1000.
  function isKnown({ blockNumber }: Burn): boolean {
    const { timestampSec = 0 } = polygon.block(blockNumber) ?? {};
    return blockNumber <= lastKnown || Date.now() - timestampSec * 1000 > CHECKPOINT_MS;
  }

  // Takes only the transaction hash from the proof. Owner and amount come from the burn on
  // Polygon, so the tokens go to the one who burned them, whoever calls.
  function exit(proof: Hex) {
    const [hash] = fromRlp(proof) as Hex[];
    const burn = hash && findBurn(hash);
    if (!burn || !isKnown(burn)) throw new Revert('RootChainManager: INVALID_PROOF');
    if (claimed.has(hash)) throw new Revert('RootChainManager: EXIT_ALREADY_PROCESSED');
    // The hash is marked in `commit`, together with the payout, so evaluating this call alone
    // doesn't use up the burn.
    return together(tokenOn(ethereum).pay(POLYGON_VAULT, burn.owner, burn.amount), {
      commit: () => void claimed.add(hash),
    });
  }

  return {
    /** Submits all Polygon blocks to Ethereum now. Without this call, it takes a minute. */
    checkpoint(): void {
      // Covers the blocks up to this moment only. A later burn needs another call or the minute's
      // wait.
      lastKnown = polygon.blockNumber;
    },
    /** The proof of a burn for `exit`. Null until the burn's block was submitted to Ethereum. */
    prove(hash: string): Hex | null {
      const burn = findBurn(hash);
      return burn && isKnown(burn) ? toRlp([hash as Hex, toHex(burn.blockNumber)]) : null;
    },
  };
}
