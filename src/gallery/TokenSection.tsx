/*
 * Prints the text styles and the colours of the current theme, read from the token objects
 * themselves, so a new token shows up without a change here.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useStyles, useT } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { Specimen } from './Specimen.tsx';

export function TokenSection() {
  const styles = useStyles(makeStyles);
  // Colours are recognised by how their text begins: "#fff" and "rgba(0,0,0,0.5)" pass, while a
  // number such as 8 or a nested object, which turns into "[object Object]", is left out.
  const colours = Object.entries(useT()).filter(([, value]) => /^(#|rgba)/.test(String(value)));
  return (
    <>
      <Specimen name="TYPE">
        {Object.entries(TYPE).map(([name, style]) => (
          <Text key={name} style={[style, styles.text]}>{`${name} 1,234.50 €`}</Text>
        ))}
        <Text style={[TYPE.body, styles.text]}>Привет, İstanbul, ₽ ₺ ₴ ₪ ฿</Text>
      </Specimen>
      <Specimen name="Colours" row>
        {colours.map(([name, value]) => (
          <View key={name} style={styles.colour}>
            <View style={[styles.swatch, { backgroundColor: String(value) }]} />
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </Specimen>
    </>
  );
}

/**
 * The border keeps a swatch visible when its colour equals the background.
 */
const makeStyles = ({ text, muted2, line, rS, space }: ThemeTokens) =>
  StyleSheet.create({
    text: { color: text },
    colour: { width: 76, alignItems: 'center', gap: space.xs },
    swatch: { width: 44, height: 44, borderWidth: 1, borderColor: line, borderRadius: rS },
    name: { ...TYPE.tabLabel, color: muted2 },
  });
