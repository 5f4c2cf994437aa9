import { StyleSheet } from 'react-native';

import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';

import { type Locating } from './useLocating';

/** Explains why no distances are shown: permission was denied, or locating failed. */
export function PositionNote({ locating: { position, stage } }: { locating: Locating }) {
  const { t } = useTexts();
  if (position || (stage !== 'refused' && stage !== 'failed')) return null;
  return (
    <Note>
      {t(`retailer_location.${stage === 'refused' ? 'location_service_tip' : 'location_fail'}`)}
    </Note>
  );
}

/** A note above a list of retailers. */
export const Note = ({ children }: { children: string }) => (
  <Text role="status" style={styles.note}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  note: {
    ...type.small,
    color: colors.soft,
    paddingBottom: hp(10),
    paddingHorizontal: wp(20),
    textAlign: 'center',
  },
});
