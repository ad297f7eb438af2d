/*
 * Draws whole icon modules as labelled grids, then chosen icons, coins and chains in particular
 * sizes and states. IconSection hands the two module namespaces to IconGrid, which turns their
 * exports into cells, so a new export appears without a change here. Coins come from a fixed list
 * of symbols, chains from the keys of CHAIN_KEY. Nothing here holds state.
 */
import type { ComponentType } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChainIcon } from '../ui/ChainIcon.tsx';
import { CoinIcon } from '../ui/CoinIcon.tsx';
import * as glyphs from '../ui/icons/glyphs.tsx';
import * as icons from '../ui/icons/icons.tsx';
import { useStyles, useT } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { CHAIN_KEY } from '../wallet/evm-chains.ts';
import { Specimen } from './Specimen.tsx';

/**
 * How IconGrid sees a module: export names mapped to components that can be drawn without props.
 */
type Icons = Readonly<Record<string, ComponentType<{ size?: number }>>>;

/**
 * Split at single blanks, and each symbol is also a React key: a double blank would add an empty
 * symbol, and a repeated symbol a duplicate key.
 */
const COINS =
  'ETH POL BNB AVAX MNT BERA MON XPL S HYPE TON BTC LTC DOGE BCH XRP TRX XLM ALGO XTZ DOT XMR SUI USDC USDT LINK BAT REVIV EURC USYC XDAI METIS CRO SOL AAPL';
/**
 * Object keys are strings, so "8453" becomes 8453, the number that ChainIcon takes.
 */
const CHAINS = Object.keys(CHAIN_KEY).map(Number);

export function IconSection() {
  const { coinBrand } = useT();
  return (
    <>
      <Specimen name="Icons">
        <IconGrid icons={icons} />
      </Specimen>
      <Specimen name="Glyphs">
        <IconGrid icons={glyphs} />
      </Specimen>
      <Specimen name="VoicePlay while playing, Check at 12, 18 and 48" row>
        <icons.VoicePlay playing />
        <icons.Check size={12} />
        <icons.Check size={18} />
        <icons.Check size={48} />
      </Specimen>
      <Specimen name="CoinIcon" row>
        {COINS.split(' ').map((symbol) => (
          <CoinIcon key={symbol} symbol={symbol} color={coinBrand[symbol]} />
        ))}
      </Specimen>
      <Specimen name="CoinIcon: on another chain at 28, 36 and 44; without a picture" row>
        <CoinIcon symbol="USDC" chainId={8453} size={28} />
        <CoinIcon symbol="USDC" chainId={42161} />
        <CoinIcon symbol="ETH" chainId={10} size={44} />
        <CoinIcon symbol="NOPE" />
        <CoinIcon symbol="BTC" assetKey="custom-8453-0x7e" chainId={8453} />
        <CoinIcon symbol="NOPE" chainId={137} color="#2775ca" />
      </Specimen>
      <Specimen name="ChainIcon" row>
        {CHAINS.map((id) => (
          <ChainIcon key={id} chainId={id} size={24} />
        ))}
      </Specimen>
    </>
  );
}

/**
 * The prop hides the imported module of the same name. It is typed as a plain object and then
 * cast, so the compiler doesn't notice an export that isn't a component, and drawing it would
 * fail.
 */
function IconGrid({ icons }: { readonly icons: object }) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.grid}>
      {Object.entries(icons as Icons).map(([name, Icon]) => (
        <View key={name} style={styles.cell}>
          <Icon />
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
        </View>
      ))}
    </View>
  );
}

const makeStyles = ({ muted2, space }: ThemeTokens) =>
  StyleSheet.create({
    grid: { flexDirection: 'row', flexWrap: 'wrap' },
    cell: { width: 88, minHeight: 60, alignItems: 'center', gap: space.xs },
    name: { ...TYPE.tabLabel, color: muted2 },
  });
