import { HiddenPage } from '../../core/web-views/HiddenPage.tsx';
import { useSingleResult } from '../../core/web-views/use-single-result.ts';
import { isRevivFamilyHost } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { isLogoutDue } from '../signed-in.ts';

/** `onDone` is called once and tells whether the accounts site was reached. */
type Props = { readonly onDone: (isDone: boolean) => void };

const LIMIT_MS = 4000;

/** Ends the browser's session on the accounts site, in a hidden page. */
export function LogoutPage({ onDone }: Props) {
  const deliver = useSingleResult(
    (isDone: boolean) => {
      if (isDone) isLogoutDue.set(false);
      onDone(isDone);
    },
    { limitMs: LIMIT_MS, late: [false] },
  );
  return (
    <HiddenPage
      startUrl={`${settings.accountsOrigin}/sso.php?op=logout`}
      shouldLoad={isRevivFamilyHost}
      // `onLoadEnd` also follows an error page, but `onHttpStatus` comes first.
      onHttpStatus={() => deliver(false)}
      onLoadEnd={() => deliver(true)}
      onLoadFailure={() => deliver(false)}
    />
  );
}
