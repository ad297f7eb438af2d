/*
 * Offers the ways into a conversation: a typed key, a scanned code, a pasted invite, a new group
 * and the public feed. Each way to a person or group ends in onOpen with a conversation key. A
 * scanned invite takes one step more, since it waits in state until the user confirms it in the
 * join sheet, while a pasted one is joined directly. The same state serves a large and a small
 * layout, so text and an open panel survive the change between them.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useGate } from '../../../core/gates.ts';
import type { ChatCrypto } from '../../../core/nostr/chat-signer.ts';
import { t } from '../../../i18n/translate.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { Plus, QrFrame, SquareGlyph, TabPeople } from '../../../ui/icons/icons.tsx';
import { ScanQR } from '../../../ui/qr/ScanQR.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import { toast } from '../../../ui/toast.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { ConversationKey } from '../../chat-state.ts';
import { decodeGroupCode, type GroupInvite } from '../../group-code.ts';
import type { Names } from '../../names.ts';
import { findPeer } from '../../peer.ts';
import { JoinSheet } from '../groups/JoinSheet.tsx';
import { joinGroup } from '../groups/join-group.ts';
import { NewGroupForm } from '../groups/NewGroupForm.tsx';
import { OpenField } from '../OpenField.tsx';
import { IdentityRow } from './IdentityRow.tsx';
import { readCode } from './read-code.ts';
import { ToolTile } from './ToolTile.tsx';

/**
 * The parts that can be unfolded. One value holds the open one, so opening a panel closes the
 * other.
 */
type Panel = 'new group' | 'join';

type Props = {
  readonly ownKey: string | null;
  readonly shortPub: Names['shortPub'];
  readonly crypto: ChatCrypto;
  /** Draws the tools smaller, to leave room for the conversations below. */
  readonly isSmall: boolean;
  readonly onOpen: (key: ConversationKey) => void;
  /** Absent if the public feed is switched off. */
  readonly onOpenSquare: (() => void) | undefined;
};

/** The user's key, and the buttons that start a conversation. */
export function ChatTools({ ownKey, shortPub, crypto, isSmall, onOpen, onOpenSquare }: Props) {
  const styles = useStyles(makeStyles);
  const { goldText } = useT();
  // Checked again wherever a panel is drawn, so a panel left open disappears when the gate closes.
  const hasGroups = useGate('groups');
  const [panel, setPanel] = useState<Panel | null>(null);
  const [isScanning, setIsScanning] = useState(false);
  // The typed texts live here and not in the fields, so a pasted code is still there after its
  // panel was closed and opened again.
  const [peer, setPeer] = useState('');
  const [code, setCode] = useState('');
  /** The group whose code was scanned. */
  const [invite, setInvite] = useState<GroupInvite | null>(null);
  // With "new group" open, a press on "join" switches to "join", and a second press on "join"
  // gives null and closes it.
  const toggle = (next: Panel) => setPanel(panel === next ? null : next);
  // The visible title turns into "Cancel" while the panel is open. The buttons keep a fixed
  // accessibilityLabel beside it, so a screen reader still hears which panel the button belongs
  // to.
  const titleOf = (name: Panel, title: string) => (panel === name ? t('Cancel') : title);
  // Both components are defined outside the render, so tiles are only mounted anew when the size
  // changes, not on each render.
  const Tile = isSmall ? ToolTile : WideTile;

  // A person's public key serves directly as the key of the conversation with him, so the result
  // of the lookup goes to onOpen as it is. False means that nothing was opened and the reason was
  // shown.
  async function openPeer(text: string): Promise<boolean> {
    const found = await findPeer(text);
    if ('error' in found) toast(t(found.error), 'error');
    else onOpen(found.pubkey);
    return !('error' in found);
  }

  // Shared by the pasted and the scanned code. The result tells the field for pasted codes whether
  // the text led to a group.
  function join(found: GroupInvite | null): boolean {
    // Null stands for a text that held no invite. Without an own key there is nobody to add to the
    // group, so that case ends here too.
    if (!found || !ownKey) {
      toast(t('Invalid invite code.'), 'error');
      return false;
    }
    // On refusal joinGroup has already shown the reason and returns null, so no second message is
    // needed here.
    const key = joinGroup(crypto, ownKey, found);
    if (key) onOpen(key);
    return key !== null;
  }

  return (
    <>
      {isSmall ? (
        <IdentityRow isSmall ownKey={ownKey} />
      ) : (
        <>
          <SectionLabel>{t('Conversations')}</SectionLabel>
          <GroupedList>
            <IdentityRow ownKey={ownKey} />
          </GroupedList>
          <EncryptionNote />
        </>
      )}
      <View style={isSmall ? styles.smallTiles : styles.tiles}>
        <Tile title={t('Scan')} icon={<QrFrame size={20} />} onPress={() => setIsScanning(true)} />
        {onOpenSquare && (
          <Tile title={t('Square')} icon={<SquareGlyph size={20} />} onPress={onOpenSquare} />
        )}
        {hasGroups && (
          <Tile
            title={titleOf('new group', t('New group'))}
            accessibilityLabel={t('New group')}
            icon={<TabPeople size={20} color={goldText} />}
            onPress={() => toggle('new group')}
          />
        )}
        {hasGroups && isSmall && (
          <Tile
            title={titleOf('join', t('Join a group'))}
            accessibilityLabel={t('Join a group')}
            icon={<Plus size={20} color={goldText} />}
            onPress={() => toggle('join')}
          />
        )}
      </View>
      {/* One element for both sizes: the first message may arrive while the user types in this card. */}
      <GlassCard style={isSmall ? styles.bareFields : styles.fields}>
        <OpenField
          value={peer}
          onChange={setPeer}
          placeholder={t('npub or public key')}
          actionLabel={t('Start a conversation')}
          onOpen={openPeer}
        />
        {hasGroups && !isSmall && (
          <BorderedButton
            title={titleOf('join', t('Join a group'))}
            accessibilityLabel={t('Join a group')}
            onPress={() => toggle('join')}
          />
        )}
        {hasGroups && panel === 'join' && (
          <>
            <OpenField
              autoFocus
              value={code}
              onChange={setCode}
              placeholder={t('Paste an invite code')}
              actionLabel={t('Join a group')}
              onOpen={(text) => join(decodeGroupCode(text))}
            />
            <Text style={styles.hint}>
              {t('Anyone with the code can join. Members see you with your next message.')}
            </Text>
          </>
        )}
      </GlassCard>
      {hasGroups && panel === 'new group' && (
        <Contained name="new group">
          <NewGroupForm ownKey={ownKey} shortPub={shortPub} onCreated={onOpen} />
        </Contained>
      )}
      {isScanning && (
        <ScanQR
          hint={t("Point at a contact's or a group's QR code")}
          match={readCode}
          onScan={(found: string | GroupInvite) => {
            // The scanner closes for either kind of result, before a conversation or the join
            // sheet takes its place.
            setIsScanning(false);
            // A string is a conversation key and opens at once. Anything else is an invite, and
            // nothing is stored or sent for it until the user presses the button in the sheet.
            if (typeof found === 'string') return onOpen(found);
            setInvite(found);
          }}
          onClose={() => setIsScanning(false)}
        />
      )}
      {invite && (
        <JoinSheet
          invite={invite}
          onJoin={() => {
            // Closes the sheet whether or not the join succeeds. The next line still has the
            // invite, because this render's constant isn't changed by setting the state.
            setInvite(null);
            join(invite);
          }}
          onClose={() => setInvite(null)}
        />
      )}
    </>
  );
}

/** A tile that is as wide as its text, so that the text fits on one line. */
const WideTile = (props: Parameters<typeof ToolTile>[0]) => (
  <BorderedButton {...props} style={{ flexGrow: 1 }} />
);

/**
 * Exported because the large layout shows it under the user's key, while the conversation list
 * shows it below its rows.
 */
export function EncryptionNote() {
  const styles = useStyles(makeStyles);
  return (
    <Text style={styles.note}>
      {t(
        'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.',
      )}
    </Text>
  );
}

/**
 * The small layout takes the card's background, border and shadow away by style alone. Another
 * element in its place would be mounted anew and lose the focus while the user types.
 */
const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    note: { ...TYPE.secondary, color: muted, marginTop: space.sm },
    tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm, marginVertical: space.md },
    smallTiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    fields: { gap: space.sm, padding: space.md },
    bareFields: {
      gap: space.sm,
      marginTop: space.sm,
      backgroundColor: 'transparent',
      borderWidth: 0,
      borderRadius: 0,
      boxShadow: 'none',
    },
    hint: { ...TYPE.secondary, color: muted },
  });
