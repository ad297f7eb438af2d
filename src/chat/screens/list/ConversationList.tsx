import { useCallback, useState, useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useGate } from '../../../core/gates.ts';
import type { ChatCrypto } from '../../../core/nostr/chat-signer.ts';
import { describeRelays } from '../../../i18n/relay-states.ts';
import { t } from '../../../i18n/translate.ts';
import { ActionButton } from '../../../ui/components/ActionButton.tsx';
import { Contained } from '../../../ui/components/Contained.tsx';
import { EmptyState } from '../../../ui/components/EmptyState.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { TextField } from '../../../ui/components/TextField.tsx';
import { SearchGlyph } from '../../../ui/icons/glyphs.tsx';
import { QrFrame, SquareGlyph, TabPeople } from '../../../ui/icons/icons.tsx';
import { useKbPad } from '../../../ui/keyboard-hooks.ts';
import { ScanQR } from '../../../ui/qr/ScanQR.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import { toast } from '../../../ui/toast.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import { useScrollPlace } from '../../../ui/use-scroll-place.ts';
import type { ChatState, ConversationKey, ConversationRow } from '../../chat-state.ts';
import { togglePin } from '../../chat-store.ts';
import { filterConversations } from '../../conversations.ts';
import { chatEngine } from '../../engine/chat-engine.ts';
import { decodeGroupCode, type GroupInvite } from '../../group-code.ts';
import type { Names } from '../../names.ts';
import { findPeer } from '../../peer.ts';
import { joinGroup } from '../groups/join-group.ts';
import { NewGroupForm } from '../groups/NewGroupForm.tsx';
import { OpenField } from '../OpenField.tsx';
import { ConversationCard } from './ConversationCard.tsx';
import { describeConversation } from './describe-conversation.ts';
import { IdentityRow } from './IdentityRow.tsx';
import { readCode } from './read-code.ts';

type Props = {
  readonly chat: ChatState;
  readonly names: Names;
  readonly crypto: ChatCrypto;
  /** Always the same function. */
  readonly onOpen: (key: ConversationKey) => void;
  /** Absent where there is no square. */
  readonly onOpenSquare: (() => void) | undefined;
};

type Panel = 'scanner' | 'new group' | 'join' | null;

/** All conversations, and the ways to begin one. */
export function ConversationList({ chat, names, crypto, onOpen, onOpenSquare }: Props) {
  const styles = useStyles(makeStyles);
  const { goldText } = useT();
  const { pad, ref, onLayout } = useKbPad();
  const { scrolling } = useScrollPlace(ConversationList);
  const hasGroups = useGate('groups');
  const [search, setSearch] = useState('');
  const [panel, setPanel] = useState<Panel>(null);
  const toggle = (next: Panel) => setPanel(panel === next ? null : next);
  const ownKey = chat.owner;
  const rows = filterConversations(chat, search, (key) => names.nameOf(chat, key));

  async function openPeer(text: string): Promise<boolean> {
    const peer = await findPeer(text);
    if ('error' in peer) toast(t(peer.error), 'error');
    else onOpen(peer.pubkey);
    return !('error' in peer);
  }

  function join(invite: GroupInvite | null): boolean {
    if (!invite || !ownKey) {
      toast(t('Invalid invite code.'), 'error');
      return false;
    }
    const key = joinGroup(crypto, ownKey, invite);
    if (key) onOpen(key);
    return key !== null;
  }

  return (
    <View ref={ref} onLayout={onLayout} style={styles.screen}>
      <ScrollView
        {...scrolling}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingBottom: 32 + pad }]}
      >
        <TextField
          value={search}
          onChange={setSearch}
          placeholder={t('Search chats')}
          right={<SearchGlyph size={18} />}
        />
        <SectionLabel>{t('Conversations')}</SectionLabel>
        <GroupedList>
          <IdentityRow ownKey={ownKey} />
        </GroupedList>
        <Text style={styles.note}>
          {t(
            'End-to-end encrypted with keys that never leave this device. Relays only ever see sealed envelopes.',
          )}
        </Text>
        <View style={styles.tiles}>
          <ActionButton
            title={t('Scan')}
            icon={<QrFrame size={20} />}
            onPress={() => setPanel('scanner')}
            style={styles.tile}
          />
          {onOpenSquare && (
            <ActionButton
              title={t('Square')}
              icon={<SquareGlyph size={20} />}
              onPress={onOpenSquare}
              style={styles.tile}
            />
          )}
          {hasGroups && (
            <ActionButton
              title={panel === 'new group' ? t('Cancel') : t('New group')}
              accessibilityLabel={t('New group')}
              icon={<TabPeople size={20} color={goldText} />}
              onPress={() => toggle('new group')}
              style={styles.tile}
            />
          )}
        </View>
        <GroupedList>
          <View style={styles.open}>
            <OpenField
              placeholder={t('npub or public key')}
              actionLabel={t('Start a conversation')}
              onOpen={openPeer}
            />
          </View>
          {hasGroups && (
            <View style={styles.open}>
              <ActionButton
                title={panel === 'join' ? t('Cancel') : t('Join a group')}
                accessibilityLabel={t('Join a group')}
                onPress={() => toggle('join')}
              />
              {panel === 'join' && (
                <>
                  <OpenField
                    autoFocus
                    placeholder={t('Paste an invite code')}
                    actionLabel={t('Join a group')}
                    onOpen={(text) => join(decodeGroupCode(text))}
                  />
                  <Text style={styles.note}>
                    {t('Anyone with the code can join. Members see you with your next message.')}
                  </Text>
                </>
              )}
            </View>
          )}
        </GroupedList>
        {hasGroups && panel === 'new group' && (
          <Contained name="new group">
            <NewGroupForm ownKey={ownKey} shortPub={names.shortPub} onCreated={onOpen} />
          </Contained>
        )}
        <SectionLabel>{t('Messages')}</SectionLabel>
        {rows.length === 0 ? (
          <EmptyState
            title={t('No conversations yet')}
            hint={t('Paste a npub above to start a private chat.')}
          />
        ) : (
          <GroupedList inset={64}>
            {rows.map((row) => (
              <Contained key={row.key} name="conversation row" of={chat.convs[row.key]}>
                <ConversationLine chat={chat} row={row} names={names} onOpen={onOpen} />
              </Contained>
            ))}
          </GroupedList>
        )}
        <RelayStatus />
        {panel === 'scanner' && (
          <ScanQR
            hint={t("Point at a contact's or a group's QR code")}
            match={readCode}
            onScan={(found: string | GroupInvite) => {
              setPanel(null);
              if (typeof found === 'string') onOpen(found);
              else join(found);
            }}
            onClose={() => setPanel(null)}
          />
        )}
      </ScrollView>
    </View>
  );
}

type LineProps = Pick<Props, 'chat' | 'names' | 'onOpen'> & { readonly row: ConversationRow };

/** Only the card of a conversation whose texts changed is drawn again. */
const ConversationLine = ({ chat, row, names, onOpen }: LineProps) => (
  <ConversationCard
    {...describeConversation(chat, row, names)}
    conversation={row.key}
    onOpen={onOpen}
    onPin={pin}
  />
);

function pin(key: ConversationKey): void {
  toast(togglePin(key) ? t('Pinned to top') : t('Unpinned'), 'ok');
}

function RelayStatus() {
  const styles = useStyles(makeStyles);
  const subscribe = useCallback(
    (listener: () => void) => chatEngine.subscribeStatuses(listener),
    [],
  );
  const statuses = useSyncExternalStore(subscribe, () => chatEngine.statuses());
  return (
    <Text style={[styles.note, styles.status]}>
      {chatEngine.isRunning()
        ? describeRelays(statuses)
        : t('Chat is off - enable it in Advanced Mode.')}
    </Text>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    screen: { flex: 1 },
    content: { padding: space.gutter, paddingTop: space.sm },
    note: { ...TYPE.secondary, color: muted, marginTop: space.sm },
    tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm, marginVertical: space.md },
    // Each as wide as its words: none needs two lines.
    tile: { flexGrow: 1 },
    open: { gap: space.sm, padding: space.md },
    status: { ...TYPE.caption, textAlign: 'center', marginTop: space.xl },
  });
