import { StyleSheet, Text, View } from 'react-native';
import { useGate } from '../../../core/gates.ts';
import { t } from '../../../i18n/translate.ts';
import { ActionButton } from '../../../ui/components/ActionButton.tsx';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { Plus, QrFrame, SquareGlyph, TabPeople } from '../../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { ConversationKey } from '../../chat-state.ts';
import { decodeGroupCode, type GroupInvite } from '../../group-code.ts';
import type { Names } from '../../names.ts';
import { NewGroupForm } from '../groups/NewGroupForm.tsx';
import { OpenField } from '../OpenField.tsx';
import { IdentityRow } from './IdentityRow.tsx';
import { ToolTile } from './ToolTile.tsx';

export type Panel = 'scanner' | 'new group' | 'join' | null;

type Props = {
  readonly ownKey: string | null;
  readonly shortPub: Names['shortPub'];
  /** Leaves room for the conversations below. */
  readonly isSmall: boolean;
  readonly panel: Panel;
  readonly onPanel: (panel: Panel) => void;
  /** True when the text named somebody. */
  readonly onOpenPeer: (text: string) => Promise<boolean>;
  readonly onJoin: (invite: GroupInvite | null) => boolean;
  readonly onOpenGroup: (key: ConversationKey) => void;
  /** Absent where there is no square. */
  readonly onOpenSquare: (() => void) | undefined;
};

/** The user's key, and the ways to begin a conversation. */
export function ChatTools(props: Props) {
  const { ownKey, shortPub, isSmall, panel, onPanel, onOpenPeer, onJoin, onOpenGroup } = props;
  const styles = useStyles(makeStyles);
  const { goldText } = useT();
  const hasGroups = useGate('groups');
  const toggle = (next: Panel) => onPanel(panel === next ? null : next);
  const Tile = isSmall ? ToolTile : WideTile;
  const titleOf = (name: Panel, title: string) => (panel === name ? t('Cancel') : title);

  const peerField = (
    <OpenField
      placeholder={t('npub or public key')}
      actionLabel={t('Start a conversation')}
      onOpen={onOpenPeer}
    />
  );
  const joinField = panel === 'join' && (
    <>
      <OpenField
        autoFocus
        placeholder={t('Paste an invite code')}
        actionLabel={t('Join a group')}
        onOpen={(text) => onJoin(decodeGroupCode(text))}
      />
      <Text style={styles.note}>
        {t('Anyone with the code can join. Members see you with your next message.')}
      </Text>
    </>
  );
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
        <Tile title={t('Scan')} icon={<QrFrame size={20} />} onPress={() => onPanel('scanner')} />
        {props.onOpenSquare && (
          <Tile title={t('Square')} icon={<SquareGlyph size={20} />} onPress={props.onOpenSquare} />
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
      {isSmall ? (
        <View style={styles.smallFields}>
          {peerField}
          {joinField}
        </View>
      ) : (
        <GroupedList>
          <View style={styles.fields}>{peerField}</View>
          {hasGroups && (
            <View style={styles.fields}>
              <ActionButton
                title={titleOf('join', t('Join a group'))}
                accessibilityLabel={t('Join a group')}
                onPress={() => toggle('join')}
              />
              {joinField}
            </View>
          )}
        </GroupedList>
      )}
      {hasGroups && panel === 'new group' && (
        <Contained name="new group">
          <NewGroupForm ownKey={ownKey} shortPub={shortPub} onCreated={onOpenGroup} />
        </Contained>
      )}
    </>
  );
}

/** Each as wide as its words: none needs two lines. */
const WideTile = (props: Parameters<typeof ToolTile>[0]) => (
  <ActionButton {...props} style={{ flexGrow: 1 }} />
);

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

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    note: { ...TYPE.secondary, color: muted, marginTop: space.sm },
    tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm, marginVertical: space.md },
    fields: { gap: space.sm, padding: space.md },
    smallTiles: { flexDirection: 'row', gap: space.sm },
    smallFields: { gap: space.sm, marginTop: space.sm },
  });
