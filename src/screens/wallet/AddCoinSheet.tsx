/*
 * Renders a full-height modal in which the user adds wallets by picking a coin from a searchable
 * list, by entering an address to watch, or by entering a custom token. Picked rows and watched
 * addresses go through useAddCoin, which hands back the busy row, the error text and a token that
 * still needs its chains. While that token is set, a card over the sheet asks for the chains and
 * passes one entry for each to add. The custom token form works apart from the hook and reports
 * its result through a toast and onAdded.
 */
import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Modal } from '../../platform/Modal.tsx';
import { useSafeAreaInsets } from '../../platform/safe-area.ts';
import { useScreenSize } from '../../platform/screen-size.ts';
import { CustomTokenForm } from '../../token-picker/CustomTokenForm.tsx';
import { TextField } from '../../ui/components/TextField.tsx';
import { Search } from '../../ui/icons/icons.tsx';
import { useKeyboardOverlap } from '../../ui/keyboard-hooks.ts';
import { useStyles } from '../../ui/theme.tsx';
import { toast } from '../../ui/toast.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { customTokenKey } from '../../wallet/custom-tokens.ts';
import { CoinChoiceRow } from './add-coin/CoinChoiceRow.tsx';
import { findGuest, isOffered, searchChoices } from './add-coin/coin-choices.ts';
import { hasMonero } from './add-coin/derive-wallet.ts';
import { ExpertForm } from './add-coin/ExpertForm.tsx';
import { TokenChainCard } from './add-coin/TokenChainCard.tsx';
import { type AddCoinOptions, useAddCoin } from './add-coin/use-add-coin.ts';
import { WatchOnlyForm } from './add-coin/WatchOnlyForm.tsx';

/**
 * Apart from visible, the props are exactly the options of useAddCoin and are passed on to it
 * unchanged.
 */
type Props = AddCoinOptions & { readonly visible: boolean };

/** A sheet for adding wallets: from the recovery phrase, for tokens, and for watched addresses. */
export function AddCoinSheet({ visible, ...options }: Props) {
  // OpenSheet is mounted only while visible, so closing drops the search text and the opened form,
  // and the next opening starts fresh. It also keeps the hooks below from running for a hidden
  // sheet.
  return visible ? <OpenSheet {...options} /> : null;
}

function OpenSheet(options: AddCoinOptions) {
  // The hook gets the whole options object, but these two callbacks are also needed here, for the
  // Close button and for the custom token form.
  const { onClose, onAdded } = options;
  const styles = useStyles(makeStyles);
  const insets = useSafeAreaInsets();
  const overlap = useKeyboardOverlap();
  const { height } = useScreenSize();
  const [search, setSearch] = useState('');
  // One value serves both forms, so they can't be open together; null means that both are closed.
  const [form, setForm] = useState<'watch' | 'token' | null>(null);
  // Pressing the title of the open form closes it, and pressing the other title switches. From
  // 'watch', toggle('token') gives 'token', and the same press again gives null.
  const toggle = (which: 'watch' | 'token') => setForm(form === which ? null : which);
  const choices = searchChoices(search);
  // A busyId other than null disables all rows, so that no second choice starts during the first,
  // and marks the row with that id. An empty problem hides the alert, and a set token shows the
  // chain card.
  const { busyId, problem, token, closeToken, choose, add } = useAddCoin(options);
  // On a low screen the forms scroll together with the list, which would otherwise have no room.
  const isRoomy = height - overlap >= ROOMY_HEIGHT;
  // Points at the outer scroll view, which holds both the list and the forms.
  const scroller = useRef<ScrollView>(null);
  useEffect(() => {
    // The forms are below the list, so on a low screen an opened one could be out of sight. The
    // effect runs after the form has been rendered, when there is something to scroll to. Closing
    // a form leaves the scroll place alone.
    if (form) scroller.current?.scrollToEnd();
  }, [form]);

  // With enough room, the inner scroll view moves the list and the forms stay below it; otherwise
  // the inner one takes its full height and the outer one moves everything. An open keyboard
  // already covers the bottom inset, so the padding uses one or the other, not their sum.
  // Persisting taps lets the first tap on a row count while the keyboard is open.
  return (
    <Modal animationType="slide" onRequestClose={onClose}>
      <View
        style={[
          styles.sheet,
          {
            paddingTop: insets.top,
            paddingLeft: insets.left,
            paddingRight: insets.right,
            paddingBottom: overlap || insets.bottom,
          },
        ]}
      >
        <View style={styles.bar}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('Add a coin or token')}
          </Text>
          <Pressable accessibilityRole="button" onPress={onClose} style={styles.close}>
            <Text style={styles.closeTitle}>{t('Close')}</Text>
          </Pressable>
        </View>
        <TextField
          value={search}
          onChange={setSearch}
          placeholder={t('Search')}
          right={<Search size={18} />}
          style={styles.search}
        />
        <ScrollView
          ref={scroller}
          keyboardShouldPersistTaps="handled"
          style={styles.fill}
          contentContainerStyle={isRoomy && styles.fill}
        >
          <ScrollView
            keyboardShouldPersistTaps="handled"
            style={isRoomy ? styles.fill : styles.whole}
            contentContainerStyle={styles.choices}
          >
            {choices.length === 0 && (
              <Text role="status" style={styles.none}>
                {describeNothing(search)}
              </Text>
            )}
            {choices.map((choice) => (
              <CoinChoiceRow
                key={choice.id}
                choice={choice}
                disabled={busyId !== null || (choice.kind === 'monero' && hasMonero())}
                isBusy={busyId === choice.id}
                onPress={() => choose(choice)}
              />
            ))}
          </ScrollView>
          <View style={styles.footer}>
            <ExpertForm
              title={t('Watch-Only Import')}
              isOpen={form === 'watch'}
              onToggle={() => toggle('watch')}
            >
              <WatchOnlyForm onAdd={(address, coinId) => add([{ coinId, label: null, address }])} />
            </ExpertForm>
            <ExpertForm
              title={t('Custom Token (ERC-20)')}
              isOpen={form === 'token'}
              onToggle={() => toggle('token')}
            >
              <CustomTokenForm
                isInSearch={isOffered}
                onAdded={({ symbol, chainId, contract = '' }) => {
                  // This form doesn't use the hook's add, so its success message is shown here.
                  // The sheet itself doesn't close after it.
                  toast(t('{symbol} added to your wallets.', { symbol }), 'ok');
                  // The caller gets a key made from the chain and the contract, not the asset
                  // itself. An asset without a contract counts as ''.
                  onAdded?.(customTokenKey(chainId, contract));
                }}
              />
            </ExpertForm>
          </View>
        </ScrollView>
        {problem !== '' && (
          <Text accessibilityRole="alert" style={styles.problem}>
            {problem}
          </Text>
        )}
      </View>
      {token && (
        <TokenChainCard
          choice={token}
          onAdd={(chainIds) =>
            add(
              chainIds.map((chainId) => ({ coinId: token.id, chainId, label: null, address: '' })),
            )
          }
          onClose={closeToken}
        />
      )}
    </Modal>
  );
}

/**
 * Called only when the search has no choices. A coin that lives at another coin's address gets an
 * explanation instead of the plain message, so that the user doesn't take it for unsupported.
 */
function describeNothing(search: string): string {
  const guest = findGuest(search);
  // The guest itself fills the placeholders, so it must keep its symbol and host fields.
  return guest
    ? t('{symbol} needs no wallet of its own. Receive it at your {host} address.', guest)
    : t('Nothing found');
}

/**
 * Compared with the height left above the keyboard: a screen of 800 is roomy, but with a keyboard
 * of 300 only 500 remain and the forms scroll with the list.
 */
const ROOMY_HEIGHT = 660;

/**
 * The styles fill and whole are the two modes of the inner list. A ScrollView grows and shrinks by
 * default, so whole turns both off to keep the list at the height of its content.
 */
const makeStyles = (tokens: ThemeTokens) =>
  StyleSheet.create({
    sheet: { flex: 1, backgroundColor: tokens.bg },
    bar: { flexDirection: 'row', alignItems: 'center', paddingLeft: tokens.space.gutter },
    title: { ...TYPE.screenTitle, color: tokens.text, flex: 1, paddingVertical: tokens.space.sm },
    close: { minHeight: 52, justifyContent: 'center', paddingHorizontal: tokens.space.gutter },
    closeTitle: { ...TYPE.bodyEmphasis, color: tokens.goldText },
    search: { marginHorizontal: tokens.space.gutter, marginBottom: tokens.space.sm },
    fill: { flex: 1 },
    whole: { flexGrow: 0, flexShrink: 0 },
    // The rows have their own horizontal padding, so the list needs less.
    choices: { paddingHorizontal: tokens.space.gutter - tokens.space.md },
    none: {
      ...TYPE.secondary,
      color: tokens.muted,
      textAlign: 'center',
      padding: tokens.space.md,
    },
    footer: {
      paddingVertical: tokens.space.sm,
      paddingHorizontal: tokens.space.gutter,
      borderTopWidth: 1,
      borderColor: tokens.line,
    },
    // The error is below the scrolling part, so that the user sees it wherever the pressed row is.
    problem: {
      ...TYPE.secondary,
      color: tokens.red,
      textAlign: 'center',
      paddingVertical: tokens.space.md,
      paddingHorizontal: tokens.space.gutter,
    },
  });
