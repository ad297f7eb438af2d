/*
 * Shows a line about the stored chain state of an address, coloured differently when it is stale,
 * or nothing if there is no note.
 */
import { StyleSheet, Text } from 'react-native';
import { hardStateNote } from '../../../outbox/hand-off/hand-offs.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { useChainState } from './use-chain-state.ts';

type Props = { readonly asset: SendAsset; readonly address: string };

/** Tells how old the stored account data is. An offline payment would be signed with this data. */
export function ChainStateNote({ asset, address }: Props) {
  const styles = useStyles(makeStyles);
  // Called for its effects, since its result isn't used. The note below is read during rendering,
  // so a newer one appears when this component renders again.
  useChainState(asset, address);
  const note = hardStateNote(asset, address);
  if (!note) return null;
  // The stale style comes last and sets just the colour, so size and alignment stay those of
  // fresh.
  return <Text style={[styles.fresh, note.stale && styles.stale]}>{note.text}</Text>;
}

const makeStyles = ({ muted, goldText }: ThemeTokens) =>
  StyleSheet.create({
    fresh: { ...TYPE.secondary, color: muted, textAlign: 'center' },
    stale: { color: goldText },
  });
