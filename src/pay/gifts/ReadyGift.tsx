/*
 * Presents a gift that has been created and offers the ways to pass it on. With a peer or a group
 * given, it sends the gift into that chat; a gift without a pid also shows its link, code and QR
 * code. A gift with a pid is a lucky draw of several transfers, so it shows the number of shares
 * instead of a single link.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import { t } from '../../i18n/translate.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { HeroCard } from '../../ui/components/HeroCard.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { RedPacket } from '../../ui/icons/icons.tsx';
import { QrCode } from '../../ui/qr/QrCode.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { CodeAndLink } from '../etransfer/CodeAndLink.tsx';
import type { CodedTransfer } from '../etransfer/coded-transfer.ts';
import { describeAmount } from '../etransfer/describe-amount.ts';
import { TransferPage } from '../etransfer/TransferPage.tsx';
import { type GiftAim, type GiftMode, greetingOf, sendGift } from './send-gift.ts';
import type { Gift } from './use-gift.ts';

type Props = GiftAim & {
  readonly gift: Gift;
  /**
   * Picks the heading and is handed on to sendGift; the layout depends on the gift and the chat
   * instead.
   */
  readonly mode: GiftMode;
  readonly sessionToken: SessionToken;
  readonly onDone: () => void;
};

/** Shows the finished gift, with buttons to pass it on. */
export function ReadyGift({ gift, mode, peer, gid, sessionToken, onDone }: Props) {
  const styles = useStyles(makeStyles);
  // Goes from 'open' to 'busy', then to 'sent', or back to 'open' if the sending failed. The
  // button works only in 'open', so a gift that was sent can't be sent again from this view. The
  // state is lost on unmounting.
  const [sending, setSending] = useState<'open' | 'busy' | 'sent'>('open');
  const { fields, made, pid } = gift;
  // Undefined if nothing was made, and then no link is shown. For a draw it would be only one
  // share of many, which is why the link also requires that there is no pid.
  const [first] = made;
  // Compares with undefined, so an empty string would count as a chat too.
  const isForChat = peer !== undefined || gid !== undefined;

  async function send(): Promise<void> {
    // Set before the first await, so that the button is disabled while the message is on its way
    // and a second tap doesn't send it twice.
    setSending('busy');
    // The token is handed over as a function, which returns the token of the render in which the
    // button was tapped, even if the prop changes while sending.
    const crypto = vaultChatCrypto(() => sessionToken);
    const isSent = await sendGift(crypto, gift, mode, { peer, gid });
    // sendGift reports failure as false. Going back to 'open' lets the user try again with the
    // same gift, without creating another.
    setSending(isSent ? 'sent' : 'open');
  }

  // The amount is trimmed because it is still the text as typed. In a chat, Done stands below the
  // send button and works at any time, so the user may leave without sending.
  return (
    <TransferPage>
      <SectionLabel>
        {mode === 'transfer' ? t('Your transfer is ready') : t('Your red packet is ready')}
      </SectionLabel>
      <HeroCard style={styles.card}>
        <RedPacket size={44} />
        <Text style={styles.greeting}>{greetingOf(gift)}</Text>
        <Text style={styles.amount}>{describeAmount(fields.amount.trim(), fields.asset)}</Text>
        {pid && <Text style={styles.note}>{t('{n} surprise shares', { n: made.length })}</Text>}
      </HeroCard>
      {pid && (
        <Text style={styles.note}>
          {t(
            'Each share is a separate surprise amount inside the packet. Nothing leaves your wallet until someone opens one.',
          )}
        </Text>
      )}
      {isForChat && (
        <>
          <GoldButton
            title={sending === 'sent' ? t('Sent') : t('Send in chat')}
            disabled={sending !== 'open'}
            onPress={() => void send()}
          />
          <BorderedButton title={t('Done')} onPress={onDone} />
        </>
      )}
      {!pid && first && <Claimable transfer={first} />}
      {!isForChat && <GoldButton title={t('Done')} onPress={onDone} />}
    </TransferPage>
  );
}

/** The link and the code. With both of them anybody can claim the gift. */
function Claimable({ transfer }: { readonly transfer: CodedTransfer }) {
  const styles = useStyles(makeStyles);
  // The message is a function because CodeAndLink supplies the code and the URL, which fill the
  // placeholders of the same names. The QR code holds the URL alone, so whoever scans it still
  // needs the code.
  return (
    <>
      <CodeAndLink
        transfer={transfer}
        message={(claim) =>
          t('Your red packet code is {code}. Open the link to claim: {url}', claim)
        }
      />
      <Text style={styles.note}>
        {t(
          'Anyone with this link and code can claim it. Nothing leaves your wallet until they do.',
        )}
      </Text>
      <QrCode value={transfer.url} size={200} accessibilityLabel={t('Gold packet claim QR')} />
    </>
  );
}

const makeStyles = ({ text, textBright, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    card: { alignItems: 'center', gap: space.sm },
    greeting: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
    amount: { ...TYPE.amount, color: textBright, textAlign: 'center' },
    note: { ...TYPE.secondary, color: muted, textAlign: 'center' },
  });
