/*
 * Shows a button for an exchange with nearby phones, which either opens it at once or asks for the
 * permission first.
 */
import { useEffect, useState } from 'react';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { nearbyNeedsPerms, nearbySupported } from './nearby-state.ts';

type Props = {
  readonly title: string;
  /** The title while the Bluetooth permission is missing. */
  readonly allowTitle: string;
  readonly requestPerms: () => Promise<boolean>;
  readonly onOpen: () => void;
};

type Access = 'ready' | 'to-allow' | 'none';

/** Renders nothing if the phone can't exchange payments with phones nearby. */
export function NearbyButton({ title, allowTitle, requestPerms, onOpen }: Props) {
  const access = useNearbyAccess();
  if (access === 'none') return null;

  async function allow(): Promise<void> {
    // A request that fails counts as a refusal, so onOpen runs only after a clear yes.
    if (await requestPerms().catch(() => false)) onOpen();
  }
  return access === 'ready' ? (
    <BorderedButton title={title} onPress={onOpen} />
  ) : (
    <BorderedButton title={allowTitle} onPress={() => void allow()} />
  );
}

function useNearbyAccess(): Access {
  // Stays 'none' until both checks have answered, so no button appears that would have to change
  // its title.
  const [access, setAccess] = useState<Access>('none');
  useEffect(() => {
    let isShown = true;
    const read = async () => {
      const [isReady, isToAllow] = await Promise.all([nearbySupported(), nearbyNeedsPerms()]);
      // Ready wins if both are true. After unmounting, the answer is dropped.
      if (isShown && (isReady || isToAllow)) setAccess(isReady ? 'ready' : 'to-allow');
    };
    void read();
    return () => {
      isShown = false;
    };
  }, []);
  return access;
}
