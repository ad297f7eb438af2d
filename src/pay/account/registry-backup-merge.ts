import { isRecord, parseJson } from '../../core/parse.ts';
import { nameWallet } from '../../wallet/registry.ts';

type Saved = Readonly<Record<string, unknown>>;

/** Removes the wallets with these names from a backup. */
export function leaveOut(backup: string, names: readonly string[]): string {
  const saved = parseJson(backup);
  if (names.length === 0 || !isRecord(saved)) return backup;
  const wallets = readWallets(saved).filter((entry) => !names.includes(nameWallet(entry)));
  return JSON.stringify({ ...saved, wallets });
}

/**
 * Makes the next backup from this phone's list. Wallets that only the former backup has are kept: they
 * belong to the user's other phones, or can't be restored on this one.
 */
export function mergeBackup(
  list: string,
  former: string | null,
  removed: readonly string[],
): string {
  const own = parseJson(list);
  const held = parseJson(former && leaveOut(former, removed));
  if (!isRecord(own) || !isRecord(held)) return list;
  const others = new Map(readWallets(held).map((entry) => [nameWallet(entry), entry]));
  const wallets = readWallets(own).map((entry) => {
    const name = nameWallet(entry);
    const label = entry.label ?? others.get(name)?.label ?? null;
    others.delete(name);
    return { ...entry, label };
  });
  return JSON.stringify({
    ...own,
    wallets: [...wallets, ...others.values()],
    chains: [...new Set([...readList(own.chains), ...readList(held.chains)])],
    legacyTokens: own.legacyTokens === true || held.legacyTokens === true,
  });
}

const readList = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);

const readWallets = ({ wallets }: Saved): readonly Saved[] => readList(wallets).filter(isRecord);
