import { ActivityIndicator } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { useReducedMotion } from '../../platform/animate.ts';
import { useT } from '../theme.tsx';

type Props = {
  readonly size?: 'small' | 'large' | number;
  readonly color?: string;
  /** One of very many. */
  readonly isStill?: boolean;
};

/** Something is on its way. It stands still where the system asks for less motion. */
export function Spinner({ size = 'small', color, isStill = false }: Props) {
  const { gold } = useT();
  const isReduced = useReducedMotion();
  return (
    <ActivityIndicator
      accessibilityLabel={t('Loading')}
      animating={!isReduced && !isStill}
      hidesWhenStopped={false}
      size={size}
      color={color ?? gold}
    />
  );
}
