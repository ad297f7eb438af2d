/*
 * Draws one pressable row from two sources, the state of the user's own node and that of a
 * connected wallet. The node comes first for both the name and the balance, and the wallet fills
 * in where the node has nothing to show. Pressing the row opens the Lightning sheet above the
 * screen.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { satsLabel } from '../core/format/sats.ts';
import { t } from '../i18n/translate.ts';
import { makeAssetRowStyles } from '../ui/components/asset-row.ts';
import { GlyphCircle } from '../ui/components/GlyphCircle.tsx';
import { GroupedList } from '../ui/components/GroupedList.tsx';
import { ChevronRight, Zap } from '../ui/icons/icons.tsx';
import { useStyles, useT } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { LightningSheet } from './LightningSheet.tsx';
import { type LnNodeState, useLnNode } from './lnd/lnd-store.ts';
import { type NwcState, useNwc } from './nwc/nwc-store.ts';

/** The row of the wallet screen that shows the Lightning balance and opens the Lightning wallet. */
export function LightningRow() {
  // The theme's hooks also redraw the row when the language or its table changes, so the calls of
  // t need no hook of their own.
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  const { muted } = useT();
  const lnd = useLnNode();
  const nwc = useNwc();
  // The sheet is mounted only while this is true, so its code isn't loaded before the first press,
  // and each opening starts with fresh state.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <GroupedList>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('Lightning wallet')}
          onPress={() => setIsOpen(true)}
          style={({ pressed }) => [layout.row, pressed && styles.pressed]}
        >
          <GlyphCircle size={36}>
            <Zap size={18} />
          </GlyphCircle>
          <View style={layout.names}>
            <Text numberOfLines={1} style={layout.symbol}>
              {lnd.alias ?? nwc.alias ?? t('Lightning')}
            </Text>
            <Text style={layout.name}>{describeHoldings(lnd, nwc)}</Text>
          </View>
          <ChevronRight size={16} color={muted} />
        </Pressable>
      </GroupedList>
      {isOpen && <LightningSheet onClose={() => setIsOpen(false)} />}
    </>
  );
}

/**
 * A balance of null means unknown, and the checks compare with null so that a balance of 0 is
 * still shown as a number. With a node, the wallet's balance is ignored even if the node's own is
 * unknown.
 */
function describeHoldings({ node, localMsat }: LnNodeState, { conn, balanceMsat }: NwcState) {
  if (node) {
    const kind = t('LND node');
    return localMsat === null ? kind : `${satsLabel(localMsat)} sats · ${kind}`;
  }
  if (!conn) return t('Connect your Lightning node or wallet');
  return balanceMsat === null ? t('Balance unknown') : `${satsLabel(balanceMsat)} sats`;
}

const makeStyles = ({ goldDim }: ThemeTokens) =>
  StyleSheet.create({ pressed: { backgroundColor: goldDim } });
