import { useState } from 'react';
import { isOnline } from '../../core/connectivity.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { tellOffline } from '../../ui/need-network.ts';
import { toast } from '../../ui/toast.tsx';
import { isInTheClear } from '../lnd/call-node.ts';
import { lndGetName } from '../lnd/lnd-client.ts';
import {
  getLnNodeState,
  isCertificate,
  isMacaroon,
  type LndNode,
  setLndDisplay,
  setLndNode,
} from '../lnd/lnd-store.ts';
import { NwcClient } from '../nwc/nwc-client.ts';
import { NwcError } from '../nwc/nwc-requests.ts';
import { vaultNwcCrypto } from '../nwc/nwc-session.ts';
import { getNwcState, setNwcConnection } from '../nwc/nwc-store.ts';
import { type NwcConnection, parseNwcUri } from '../nwc/nwc-uri.ts';

const PROBLEMS = en({
  fields: 'Enter your node URL (https://...) and macaroon hex.',
  certificate: 'That does not look like a certificate (paste the tls.cert file).',
  clear: 'Use https: by http, anybody on the way could read the macaroon and pay with it.',
  code: 'That is not a wallet connection code.',
  silent: 'No wallet answers to this code. Open your Lightning wallet, or make a new code there.',
});
const LONGEST_PROBLEM = 120;

/** Connects the user's own node. It is stored once it has answered. */
export function useConnectNode() {
  const [fields, setFields] = useState({ url: '', macaroon: '', certificate: '' });
  const [isBusy, setIsBusy] = useState(false);
  const [problem, setProblem] = useState<string | null>(null);

  async function connect(): Promise<void> {
    const node = {
      url: fields.url.trim(),
      // Tools that print hex add line breaks.
      macaroon: fields.macaroon.replace(/\s/g, '').toLowerCase(),
      tlsCert: fields.certificate.trim() || null,
    };
    const found = findProblem(node);
    setProblem(found);
    if (found) return;
    setIsBusy(true);
    const before = getLnNodeState();
    try {
      const alias = await lndGetName(node);
      // The connection has changed meanwhile, perhaps because the user erased the wallet.
      if (getLnNodeState() !== before) return;
      setLndNode(node);
      setLndDisplay({ alias });
      toast(alias === null ? t('Node connected') : t('Connected: {name}', { name: alias }), 'ok');
    } catch (error) {
      setProblem((error as Error).message.slice(0, LONGEST_PROBLEM));
    } finally {
      setIsBusy(false);
    }
  }

  return {
    ...{ fields, isBusy, problem, connect },
    change: (next: Partial<typeof fields>) => setFields((now) => ({ ...now, ...next })),
    canConnect: !isBusy && fields.url.trim() !== '' && fields.macaroon.trim() !== '',
  };
}

function findProblem({ url, macaroon, tlsCert }: LndNode): string | null {
  if (!url || !isMacaroon(macaroon)) return PROBLEMS.fields;
  if (isInTheClear(url)) return PROBLEMS.clear;
  return tlsCert === null || isCertificate(tlsCert) ? null : PROBLEMS.certificate;
}

/** Connects a wallet in another app by its code. It is stored once it has answered. */
export function useConnectWallet() {
  const [code, setCode] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  const [problem, setProblem] = useState<string | null>(null);

  async function connect(): Promise<void> {
    const conn = parseNwcUri(code);
    setProblem(conn ? null : PROBLEMS.code);
    if (!conn) return;
    if (!isOnline()) return void tellOffline();
    setIsBusy(true);
    const before = getNwcState();
    const found = await findSilence(conn);
    setIsBusy(false);
    // The connection has changed meanwhile, perhaps because the user erased the wallet.
    if (getNwcState() !== before) return;
    if (found === null) setNwcConnection(conn);
    else setProblem(found);
  }
  return { code, setCode, problem, isBusy, connect };
}

/**
 * Why the wallet doesn't answer; null if it does. A refusal is an answer, too, because some connection
 * codes only allow payments.
 */
async function findSilence(conn: NwcConnection): Promise<string | null> {
  const client = new NwcClient(conn, vaultNwcCrypto());
  const problem = await client.getInfo().then(
    () => null,
    (error) => {
      if (!(error instanceof NwcError) || error.code === 'TIMEOUT') return PROBLEMS.silent;
      return error.code === 'CLOCK' ? error.message : null;
    },
  );
  client.close();
  return problem;
}
