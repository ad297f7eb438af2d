/*
 * Opens sheets, the QR scanner and toasts at the press of a button. One state holds the name of
 * the open sheet, so two can't be open together, and close is the common way out for dismissing,
 * choosing and scanning. The form sheet can also simulate a keyboard by setting a height in the
 * keyboard module. That height isn't part of this component's state, so close has to clear it
 * separately.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n/translate.ts';
import { setKeyboardHeight } from '../platform/keyboard.ts';
import { CoinRow } from '../ui/components/CoinRow.tsx';
import { FieldLabel } from '../ui/components/FieldLabel.tsx';
import { FittedSheet } from '../ui/components/FittedSheet.tsx';
import { GoldButton } from '../ui/components/GoldButton.tsx';
import { GroupedList } from '../ui/components/GroupedList.tsx';
import { SheetShell } from '../ui/components/SheetShell.tsx';
import { TextField } from '../ui/components/TextField.tsx';
import { ScanQR } from '../ui/qr/ScanQR.tsx';
import { useStyles } from '../ui/theme.tsx';
import { toast } from '../ui/toast.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { Specimen } from './Specimen.tsx';
import { ASSETS } from './samples.ts';

/**
 * The sheets that can be open; the state uses null for none.
 */
type Sheet = 'list' | 'form' | 'fitted' | 'scanner';

const LONG_TEXT =
  'The network did not answer in time, so the transaction waits on this device and is sent as soon as there is a connection again. Nothing has left your wallet yet, and you can cancel it under Queued sends.';

export function SheetSection() {
  const styles = useStyles(makeStyles);
  const [sheet, setSheet] = useState<Sheet | null>(null);
  // Kept in the section and not in the sheet, so the typed text is still there when the form is
  // opened again.
  const [note, setNote] = useState('');

  // Takes no arguments, so whatever ScanQR passes to onScan is dropped.
  function close(): void {
    setSheet(null);
    // Without this, the 300 set from the form would outlast its sheet and still be set when the
    // next one opens.
    setKeyboardHeight(null);
  }

  // The two SheetShells stay in the tree and are switched by their visible prop, whereas
  // FittedSheet and ScanQR are mounted just while they are open. The list holds the 6 samples
  // twice, which makes 12 rows with the keys 0 to 11; a key made from the symbol would occur
  // twice.
  return (
    <>
      <Specimen name="SheetShell, FittedSheet, ScanQR" row>
        <GoldButton title="Sheet with a list" onPress={() => setSheet('list')} />
        <GoldButton title="Sheet above a keyboard" onPress={() => setSheet('form')} />
        <GoldButton title="Fitted sheet" onPress={() => setSheet('fitted')} />
        <GoldButton title="Scanner" onPress={() => setSheet('scanner')} />
      </Specimen>
      <Specimen name="toast: info, ok, error, more than three lines" row>
        <GoldButton title="Info" onPress={() => toast('Address copied')} />
        <GoldButton title="Ok" onPress={() => toast('Sent 0.5 ETH', 'ok')} />
        <GoldButton title="Error" onPress={() => toast('The relay refused the message', 'error')} />
        <GoldButton title="Long" onPress={() => toast(LONG_TEXT, 'error')} />
      </Specimen>

      <SheetShell visible={sheet === 'list'} onClose={close}>
        <ScrollView contentContainerStyle={styles.content}>
          <Text style={styles.title}>Choose an asset</Text>
          <GroupedList inset={60}>
            {[...ASSETS, ...ASSETS].map((asset, at) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the list has each sample twice
              <CoinRow key={at} asset={asset} onPress={close} />
            ))}
          </GroupedList>
        </ScrollView>
      </SheetShell>
      <SheetShell visible={sheet === 'form'} onClose={close} maxHeight="60%">
        <View style={styles.content}>
          <Text style={styles.title}>Rename wallet</Text>
          <FieldLabel>{t('Name')}</FieldLabel>
          <TextField value={note} onChange={setNote} placeholder="Savings" />
          <GoldButton
            title="Show a keyboard of 300"
            onPress={() => setKeyboardHeight(300)}
            style={styles.button}
          />
        </View>
      </SheetShell>
      {sheet === 'fitted' && (
        <FittedSheet onClose={close}>
          <View style={styles.content}>
            <Text style={styles.title}>Remove this wallet?</Text>
            <GoldButton title="Remove" onPress={close} />
          </View>
        </FittedSheet>
      )}
      {sheet === 'scanner' && <ScanQR onClose={close} onScan={close} />}
    </>
  );
}

const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    content: { padding: space.gutter },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center', marginBottom: space.lg },
    button: { marginTop: space.lg },
  });
