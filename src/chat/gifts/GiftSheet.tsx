/*
 * Offers a gold packet and a transfer as two buttons and tells the caller which one was pressed.
 * It opens no screen itself, and a press on either button calls only `onGive`, not `onClose`.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { BorderedButton } from '../../ui/components/BorderedButton.tsx';
import { FittedSheet } from '../../ui/components/FittedSheet.tsx';
import { ArrowLeftRight, RedPacket } from '../../ui/icons/icons.tsx';

type Props = {
  /**
   * `give` in `useGiftRoutes` accepts the same two kinds and uses them as the kinds of its routes.
   */
  readonly onGive: (kind: 'redpacket-create' | 'transfer-create') => void;
  readonly onClose: () => void;
};

/** A sheet with the ways to give money in a conversation. */
export const GiftSheet = ({ onGive, onClose }: Props) => (
  <FittedSheet name={t('Gold packet')} onClose={onClose} closeLabel={t('Cancel')}>
    <View style={styles.content}>
      <BorderedButton
        title={t('Gold packet')}
        icon={<RedPacket />}
        onPress={() => onGive('redpacket-create')}
      />
      <BorderedButton
        title={t('Send a transfer')}
        icon={<ArrowLeftRight />}
        onPress={() => onGive('transfer-create')}
      />
    </View>
  </FittedSheet>
);

const styles = StyleSheet.create({ content: { gap: 8, padding: 16 } });
