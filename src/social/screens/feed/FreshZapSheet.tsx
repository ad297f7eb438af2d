/*
 * Wraps the zap sheet: asks for the person's profile on opening and passes on the stored address,
 * with a flag that tells whether the answer is still awaited.
 */
import { type ComponentProps, useEffect, useState } from 'react';
import { withLimit } from '../../../core/with-limit.ts';
import { ZapSheet } from '../../../lightning/zap/ZapSheet.tsx';
import { socialEngine } from '../../engine/social-engine.ts';
import { useSocial } from '../../social-store.ts';

const ASK_LIMIT_MS = 3000;

/** The zap sheet, with the person's current Lightning address: the stored one may be outdated. */
export function FreshZapSheet(props: Omit<ComponentProps<typeof ZapSheet>, 'isAsking'>) {
  const { target } = props;
  const { pub } = target;
  // This replaces the address in the target, even with an empty text if none is stored.
  const lud16 = useSocial(({ profiles }) => profiles.get(pub)?.lud16) ?? '';
  const [isAsking, setIsAsking] = useState(true);
  useEffect(() => {
    const answer = withLimit(socialEngine.askProfile(pub), ASK_LIMIT_MS, 'no profile');
    // A rejection ends the waiting just as an answer does.
    void answer.catch(() => {}).then(() => setIsAsking(false));
  }, [pub]);
  return <ZapSheet {...props} target={{ ...target, lud16 }} isAsking={isAsking} />;
}
