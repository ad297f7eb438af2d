import { useEffect, useRef, useState } from 'react';
import {
  buildOidcRequest,
  exchangeCode,
  type OidcRequest,
  parseAuthorizeRedirect,
  storeOidc,
} from '../../core/oidc.ts';
import { HiddenPage } from '../../core/web-views/HiddenPage.tsx';
import { useSingleResult } from '../../core/web-views/use-single-result.ts';
import { isRevivFamilyHost } from '../../platform/web-view/hosts.ts';
import { signInEmail } from '../signed-in.ts';

type Props = {
  /** A new key starts a new authorisation. */
  readonly gateKey: number;
  /** Called once for each key, and tells whether tokens were stored. */
  readonly onDone: (ok: boolean) => void;
};

const LIMIT_MS = 12_000;

/** Gets tokens for the app from the browser's session, in a hidden page (OpenID Connect). */
export const OidcGate = ({ gateKey, onDone }: Props) => <Gate key={gateKey} onDone={onDone} />;

function Gate({ onDone }: Pick<Props, 'onDone'>) {
  const [request, setRequest] = useState<OidcRequest | null>(null);
  const deliver = useSingleResult(onDone, { limitMs: LIMIT_MS, late: [false] });
  useEffect(() => {
    buildOidcRequest().then(setRequest, () => deliver(false));
  }, [deliver]);
  return request && <Authorization request={request} onDone={deliver} />;
}

function Authorization({
  request,
  onDone,
}: Pick<Props, 'onDone'> & { readonly request: OidcRequest }) {
  const isCaught = useRef(false);
  const [owner] = useState(signInEmail.get);

  /** Intercepts the redirect that carries the code. Its page is never requested. */
  function mayLoad(url: string): boolean {
    const code = parseAuthorizeRedirect(url, request.state);
    if (code === null) return isRevivFamilyHost(url);
    if (!isCaught.current) void redeem(code);
    isCaught.current = true;
    return false;
  }

  /** Tokens that arrive after the time limit are still stored, unless the user has changed. */
  async function redeem(code: string): Promise<void> {
    const record = await exchangeCode(request, code);
    if (record && signInEmail.get() === owner) await storeOidc(record);
    onDone(record !== null);
  }

  return <HiddenPage startUrl={request.authorizeUrl} shouldLoad={mayLoad} />;
}
