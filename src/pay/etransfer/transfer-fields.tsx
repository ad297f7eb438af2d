/*
 * Labelled inputs for a transfer's e-mail address, amount and expiry. Each takes its current value
 * from the caller and reports edits through onChange, so the typed text lives in the form above
 * them. Nothing here stops a form from being submitted: the e-mail field only shows an error, and
 * the caller must check the values itself.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { DecimalField } from '../../outbox/form/DecimalField.tsx';
import { FormErrors } from '../../outbox/form/FormErrors.tsx';
import { useIsSettled } from '../../outbox/form/use-is-settled.ts';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { SegmentedControl } from '../../ui/components/SegmentedControl.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { isEmail } from './is-email.ts';

/**
 * The value is a plain string even for the expiry, so ExpiryPicker casts it, and the compiler
 * can't catch a value that isn't among its options.
 */
type FieldProps = { readonly value: string; readonly onChange: (value: string) => void };

/** A field for the recipient's e-mail address. */
export function EmailEntry({ label, value, onChange }: FieldProps & { readonly label: string }) {
  // A blank field isn't an error: '  ' trims to '' and shows nothing. isEmail gets the value
  // untrimmed, so the trimming serves only the test for blankness.
  const isMistyped = useIsSettled(value) && value.trim() !== '' && !isEmail(value);
  return (
    <View>
      <FieldLabel>{label}</FieldLabel>
      <TextField
        value={value}
        onChange={onChange}
        inputMode="email"
        placeholder="name@example.com"
        accessibilityLabel={label}
      />
      <FormErrors errors={isMistyped ? [t('Enter a valid email address.')] : []} />
    </View>
  );
}

/** A field for an amount in whole units. The children are shown below it. */
export const AmountEntry = ({
  value,
  onChange,
  children,
}: FieldProps & { readonly children: ReactNode }) => (
  <View>
    <FieldLabel>{t('Amount')}</FieldLabel>
    <DecimalField
      mono
      value={value}
      onChange={onChange}
      placeholder="20"
      accessibilityLabel={t('Amount')}
    />
    {children}
  </View>
);

/**
 * The keys are the values that reach onChange, and their order here is the order of the segments
 * when the caller passes no options.
 */
const EXPIRIES = en({ '1h': '1 hour', '24h': '24 hours', '7d': '7 days', '30d': '30 days' });

type Expiry = keyof typeof EXPIRIES;

/** Lets the sender choose for how long the transfer can be claimed. */
export const ExpiryPicker = ({
  options = Object.keys(EXPIRIES) as Expiry[],
  value,
  onChange,
}: FieldProps & { readonly options?: readonly Expiry[] }) => (
  <View>
    <FieldLabel>{t('Expires in')}</FieldLabel>
    <SegmentedControl
      options={options}
      value={value as Expiry}
      onChange={onChange}
      labelFor={(expiry) => t(EXPIRIES[expiry])}
      accessibilityLabel={t('Expires in')}
    />
  </View>
);
