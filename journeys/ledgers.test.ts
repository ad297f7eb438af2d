/*
 * Registers the shared journeys for five more coins, from a tiny amount of lumens to whole units,
 * and the exactly-once journeys for XRP.
 */
import { payFriend, payOnce } from './ledgers-kit.ts';

payFriend('one phone pays another in XRP, lumens, tez, DOT and TON', [
  { family: 'ripple', amount: '12.5', sum: '261.5' },
  { family: 'stellar', amount: '0.0000001', sum: '1,499.0000001' },
  { family: 'tezos', amount: '3.25', sum: '123.25' },
  { family: 'polkadot', amount: '1.5', sum: '41.49' },
  { family: 'ton', amount: '1.5', sum: '61.5' },
]);

payOnce('ripple', ({ xrp }) => xrp);
