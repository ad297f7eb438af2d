/*
 * Puts together the page of e-mailed transfers from what `useEtransfers` reports for one address:
 * the sent rows, the claims to approve and the receiving settings. Codes come from the local store
 * and are joined to the rows by claim token. Presses travel back the same way, a row's action to
 * `act` and an approval to `claims.releaseNow`, while signing in, sending and reissuing are left
 * to the caller. When a release needs a signature, `approvalRequest` appears and the sign sheet is
 * drawn beside the page, not inside it.
 */
import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SignSheet } from '../../../approval/SignSheet.tsx';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { EmptyCard } from '../../../ui/components/EmptyCard.tsx';
import { GoldButton } from '../../../ui/components/GoldButton.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { SkeletonRow } from '../../../ui/components/SkeletonRow.tsx';
import { MailSend } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { SignInNotice } from '../../PayNotices.tsx';
import type { EtransferRow } from '../answers.ts';
import { useEtransferStore } from '../etransfer-store.ts';
import { useIsSignedOut } from '../sign-in-state.ts';
import { TransferPage } from '../TransferPage.tsx';
import { ApprovalCard } from './ApprovalCard.tsx';
import { AutoReleaseCard, ReceivingCard } from './settings-cards.tsx';
import { TransferRow } from './TransferRow.tsx';
import { useEtransfers } from './use-etransfers.ts';

type Props = {
  /** The user's own address. */
  readonly address: string;
  readonly onSignIn: () => void;
  readonly onSend: () => void;
  readonly onReissue: (row: EtransferRow) => void;
};

/** The transfers that the user has sent by e-mail, and the claims that need his approval. */
export function EtransferListScreen({ address, onSignIn, onSend, onReissue }: Props) {
  const styles = useStyles(makeStyles);
  // `isPulled` alone drives the refresh indicator. `isBusy` matters only for the skeleton before
  // there are rows, so a later check in the background doesn't disturb the list.
  const { transfers, claims, receiving, isBusy, isPulled, pull } = useEtransfers(address);
  // `rows` is null until there is a list to show, which differs from an empty list. While `acting`
  // is set, the buttons of all rows are disabled, not just those of the row concerned.
  const { rows, trouble, acting, act } = transfers;
  // A row whose token matches no intent gets an undefined code. `TransferRow` takes that to mean
  // that this phone doesn't know the code, and offers other buttons.
  const { intents } = useEtransferStore();
  // One claim in `paying` takes `onRelease` from all the cards, so a second release can't be
  // started from here meanwhile. `unknown` is a dependency of the memoised list below, so a new
  // array on each render would defeat the memo.
  const { cards, unknown, paying, approvalRequest } = claims;
  const isSignedOut = useIsSignedOut();
  // Memoised, because there may be hundreds of rows, and the screen checks for changes every 20 seconds.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the buttons' functions always do the same
  const list = useMemo(
    () =>
      !!rows?.length && (
        <GroupedList>
          {rows.map((row) => (
            <Contained key={row.claim_token} name="transfer" of={row}>
              <TransferRow
                row={row}
                code={intents.find(({ token }) => token === row.claim_token)?.code}
                isUnknown={unknown.includes(row.app_ref)}
                isActing={acting !== null}
                onAct={(action) => void act(action, row)}
                onReissue={() => onReissue(row)}
              />
            </Contained>
          ))}
        </GroupedList>
      ),
    [rows, intents, unknown, acting],
  );
  // With `rows` null, the page shows a skeleton while busy or else the trouble, but not to a
  // signed-out user, who already has the sign-in notice. The empty card needs both no rows and no
  // cards, because a claim can wait for approval without a row in the list.
  return (
    <>
      <TransferPage isRefreshing={isPulled} onRefresh={() => void pull()}>
        <SectionLabel>{t('eSends')}</SectionLabel>
        {isSignedOut && <SignInNotice onSignIn={onSignIn} />}
        <GoldButton title={t('New vIrer')} onPress={onSend} />
        {cards.length > 0 && (
          <Text style={styles.note}>{t('Some transfers need your approval to release.')}</Text>
        )}
        {cards.map((card) => (
          <Contained key={card.completion.ref} name="claim to release" of={card}>
            <ApprovalCard
              card={card}
              onRelease={paying ? null : () => void claims.releaseNow(card)}
            />
          </Contained>
        ))}
        {rows === null && trouble === null && isBusy && (
          <View aria-hidden>
            {/* The empty card reserves its space, so that usually nothing below moves. */}
            <View style={styles.unseen}>
              <NoTransfers />
            </View>
            <View style={styles.waiting}>
              <SkeletonRow />
            </View>
          </View>
        )}
        {rows === null && trouble !== null && !isSignedOut && (
          <Text style={styles.note}>{t(trouble)}</Text>
        )}
        {rows?.length === 0 && cards.length === 0 && <NoTransfers />}
        {list}
        <AutoReleaseCard />
        <ReceivingCard receiving={receiving} onSignIn={onSignIn} />
      </TransferPage>
      {approvalRequest && <SignSheet req={approvalRequest} />}
    </>
  );
}

/**
 * Drawn in two places: visibly for an empty list, and invisibly under the skeleton to hold its
 * height.
 */
const NoTransfers = () => (
  <EmptyCard
    icon={<MailSend size={26} />}
    title={t('No eSends yet.')}
    hint={t('Send funds to any email address; the recipient claims from a link.')}
  />
);

/**
 * `unseen` uses opacity because a hidden element must still take up its space. `waiting` lies over
 * it with absolute positioning, so the skeleton adds no height of its own.
 */
const makeStyles = ({ text }: ThemeTokens) =>
  StyleSheet.create({
    note: { ...TYPE.body, color: text },
    unseen: { opacity: 0 },
    waiting: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  });
