/*
 * Shows a switch between two forms, one for the user's own LND node and one for a wallet
 * connection code. Only the chosen form is rendered. Each form draws its fields from a hook in
 * `use-connect.ts`, which holds the entered text, makes the connection and reports a problem. The
 * forms themselves store nothing and don't announce success.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { FormErrors } from '../../outbox/form/FormErrors.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { SegmentedControl } from '../../ui/components/SegmentedControl.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { useConnectNode, useConnectWallet } from './use-connect.ts';

/**
 * The order of the options in the switch. Each entry must also be a key of `TITLES` and `NAMES`.
 */
const WAYS = ['lnd', 'nwc'] as const;
/**
 * These texts stay English here and are translated when they are drawn, so they follow the chosen
 * language.
 */
const TITLES = en({ lnd: 'My LND node', nwc: 'Nostr wallet' });
const NAMES = en({ lnd: 'LND node', nwc: 'Nostr wallet' });

/** Connects a Lightning node or wallet. */
export function ConnectView() {
  const [way, setWay] = useState<(typeof WAYS)[number]>('lnd');
  return (
    <>
      <SegmentedControl
        options={WAYS}
        value={way}
        onChange={setWay}
        labelFor={(option) => t(TITLES[option])}
        nameFor={(option) => t(NAMES[option])}
      />
      {way === 'lnd' ? <NodeForm /> : <WalletForm />}
    </>
  );
}

/**
 * `change` gets only the edited field, such as `{ url }`. Whether the entries suffice for an
 * attempt is decided by the hook through `canConnect`, not here.
 */
function NodeForm() {
  const styles = useStyles(makeStyles);
  const { fields, change, problem, isBusy, canConnect, connect } = useConnectNode();
  return (
    <>
      <Text style={styles.hint}>
        {t(
          'Your own Lightning node, no bridge software: the URL of its REST API (https, valid certificate) and an invoice macaroon. Paying needs a macaroon with payment permission.',
        )}
      </Text>
      <TextField
        mono
        value={fields.url}
        onChange={(url) => change({ url })}
        keyboardType="url"
        placeholder="https://node.example:8080"
        accessibilityLabel={t('Node URL')}
      />
      <TextField
        mono
        value={fields.macaroon}
        onChange={(macaroon) => change({ macaroon })}
        placeholder={t('Macaroon hex (invoice.macaroon, xxd -p)')}
      />
      <TextField
        mono
        multiline
        value={fields.certificate}
        onChange={(certificate) => change({ certificate })}
        placeholder={t('TLS certificate (optional, for self-signed nodes)')}
        style={styles.long}
      />
      <FormErrors errors={problem === null ? [] : [t(problem)]} />
      <GoldButton
        title={isBusy ? t('Connecting...') : t('Connect node')}
        disabled={!canConnect}
        onPress={() => void connect()}
      />
    </>
  );
}

/**
 * Unlike the node form, this one decides itself when the button is enabled: not during an attempt,
 * and not while the code is empty or only spaces. Whether the code is valid turns out after the
 * press, as `problem`.
 */
function WalletForm() {
  const styles = useStyles(makeStyles);
  const { code, setCode, problem, isBusy, connect } = useConnectWallet();
  return (
    <>
      <Text style={styles.hint}>
        {t(
          'Paste a wallet connection code from your Lightning wallet (Alby, Zeus, coinos.io...) to zap on the square.',
        )}
      </Text>
      <TextField
        mono
        multiline
        value={code}
        onChange={setCode}
        placeholder="nostr+walletconnect://..."
        accessibilityLabel={t('Wallet connection code')}
        style={styles.long}
      />
      <FormErrors errors={problem === null ? [] : [t(problem)]} />
      <GoldButton
        title={isBusy ? t('Connecting...') : t('Connect wallet')}
        disabled={isBusy || code.trim() === ''}
        onPress={() => void connect()}
      />
    </>
  );
}

/**
 * `hint` depends on the theme's colours, so the styles are built from its tokens. `long` is shared
 * by the certificate and the connection code.
 */
const makeStyles = ({ muted }: ThemeTokens) =>
  StyleSheet.create({
    hint: { ...TYPE.secondary, color: muted },
    // Pasted macaroons and certificates have dozens of lines.
    long: { maxHeight: 120, overflow: 'hidden' },
  });
