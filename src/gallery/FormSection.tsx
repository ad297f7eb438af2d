/*
 * Renders live samples of the text fields, segmented controls, grouped rows and chips. Each
 * editable sample is controlled: its value comes from local state, and its callback writes back to
 * that state. Nothing is saved or sent, so the entries are lost when the section unmounts. Some
 * samples have fixed values instead, to hold a state that a press would otherwise leave.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '../i18n/translate.ts';
import { FieldLabel } from '../ui/components/FieldLabel.tsx';
import { GroupedList } from '../ui/components/GroupedList.tsx';
import { OnOffChip } from '../ui/components/OnOffChip.tsx';
import { SegmentedControl } from '../ui/components/SegmentedControl.tsx';
import { TextButton } from '../ui/components/TextButton.tsx';
import { TextField } from '../ui/components/TextField.tsx';
import { useStyles } from '../ui/theme.tsx';
import type { ThemeTokens } from '../ui/tokens.ts';
import { TYPE } from '../ui/typography.ts';
import { Specimen } from './Specimen.tsx';
import { ADDRESS } from './samples.ts';

const SIDES = ['You send', 'They receive'];
/**
 * Long words in fixed German, so the labels stay a test of width whatever language is selected.
 */
const LONG_SIDES = ['Brücke über Hauptnetz', 'Beliebiger Token', 'Kettenübergreifend'];

export function FormSection() {
  const styles = useStyles(makeStyles);
  const [name, setName] = useState('');
  // Starts filled in. The "Scan" button opens no camera; it puts this sample address back after an
  // edit.
  const [address, setAddress] = useState(ADDRESS);
  // The line break makes the field show two lines from the start.
  const [note, setNote] = useState('Thanks for the lift\nand for the cake!');
  // Shared by two controls. The one with nothing selected keeps an empty value, so a press there
  // moves the selection of the first control instead.
  const [side, setSide] = useState(SIDES[1] as string);
  // The cast drops the undefined that an index may give, so the list must not be empty.
  const [longSide, setLongSide] = useState(LONG_SIDES[0] as string);
  // Drives only the first chip. The other two have a fixed state and no press handler.
  const [isOn, setIsOn] = useState(true);
  // The null between the two text rows is deliberate: it shows how the list treats a child that
  // renders nothing.
  return (
    <>
      <Specimen name="FieldLabel, TextField: empty">
        <FieldLabel>{t('Name')}</FieldLabel>
        <TextField value={name} onChange={setName} placeholder="Savings" />
      </Specimen>
      <Specimen name="TextField: mono, with an element at the right">
        <TextField
          mono
          value={address}
          onChange={setAddress}
          accessibilityLabel="Recipient address"
          right={<TextButton title="Scan" onPress={() => setAddress(ADDRESS)} />}
        />
      </Specimen>
      <Specimen name="TextField: multiline">
        <TextField multiline value={note} onChange={setNote} accessibilityLabel="Note" />
      </Specimen>
      <Specimen name="SegmentedControl: two options, long labels, no option selected">
        <SegmentedControl
          accessibilityLabel="Amount side"
          options={SIDES}
          value={side}
          onChange={setSide}
        />
        <SegmentedControl
          accessibilityLabel="Bridge engine"
          options={LONG_SIDES}
          value={longSide}
          onChange={setLongSide}
        />
        <SegmentedControl
          accessibilityLabel="Nothing selected"
          options={SIDES}
          value=""
          onChange={setSide}
        />
      </Specimen>
      <Specimen name="GroupedList: three rows, one of them empty">
        <GroupedList inset={16}>
          <Text style={styles.row}>First row</Text>
          {null}
          <Text style={styles.row}>Second row</Text>
        </GroupedList>
      </Specimen>
      <Specimen name="OnOffChip: button, on, off" row>
        <OnOffChip on={isOn} onPress={() => setIsOn(!isOn)} />
        <OnOffChip on />
        <OnOffChip on={false} />
      </Specimen>
    </>
  );
}

/**
 * The colour comes after the spread, so it would win over one in the text style.
 */
const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({ row: { ...TYPE.body, color: text, padding: space.lg } });
