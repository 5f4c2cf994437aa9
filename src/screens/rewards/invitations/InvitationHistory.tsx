/*
 * Shows the number of invited friends above a paged grid of their pictures and names. The campaign
 * id from the route selects the list, and `usePagedList` supplies both the rows and the total. The
 * text size setting decides the number of columns, which the grid and each cell must share for the
 * widths to fit.
 */
import { Image, StyleSheet, View } from 'react-native';

import { invitees } from '@/api/rewards';
import { images } from '@/components/images';
import { PagedList } from '@/components/lists/PagedList';
import { usePagedList } from '@/components/lists/usePagedList';
import { Screen } from '@/components/Screen';
import { Text, useLargeText } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { type Invitee } from '@/contract/rewards';
import { useTexts } from '@/i18n/useTexts';
import { type RouteProps } from '@/services/routes';

/** Lists the friends who have joined a campaign through the customer's invitation. */
export default function InvitationHistory({ route }: RouteProps<'InvitationHistory'>) {
  const { hasText, t } = useTexts();
  const list = usePagedList(invitees(route.params.campaignId));
  // Large text halves the columns, so that names get enough room.
  const columns = useLargeText() ? 2 : 4;
  // The total is compared with `undefined`, so a total of 0 is still shown while an unknown one is
  // left out.
  const header = (
    <View style={styles.header}>
      <Text style={styles.label}>{t('invitation.history.total')}</Text>
      {list.total !== undefined && <Text style={styles.total}>{list.total}</Text>}
      {hasText('invitation.history.desc') && (
        <Text style={styles.note}>{t('invitation.history.desc')}</Text>
      )}
    </View>
  );
  // The screen's own scrolling is off because the paged list scrolls itself and loads more at its
  // end.
  return (
    <Screen title={t('invitation.history.title')} scroll={false}>
      <PagedList
        list={list}
        columns={columns}
        header={header}
        renderItem={(row) => <Friend {...row} columns={columns} />}
      />
    </Screen>
  );
}

/**
 * Each cell gives up 2% of the width as spacing: four columns give 100 / 4 - 2 = 23%, two give
 * 48%. A missing or empty avatar falls back to the default icon. The picture has an empty `alt`
 * because the name below it says the same.
 */
const Friend = ({ avatar, inviteeName, columns }: Invitee & { columns: number }) => (
  <View style={[styles.friend, { width: `${100 / columns - 2}%` }]}>
    <Image
      source={avatar ? { uri: avatar } : images.defaultAvatarIcon}
      alt=""
      style={styles.avatar}
    />
    <Text style={styles.name}>{inviteeName}</Text>
  </View>
);

const styles = StyleSheet.create({
  header: { alignItems: 'center', gap: hp(4), paddingBottom: hp(24) },
  label: { ...type.body, color: colors.soft },
  total: { ...type.display, color: colors.accent, fontWeight: '700' },
  note: { ...type.small, color: colors.faint, textAlign: 'center' },
  friend: { alignItems: 'center', gap: hp(6), minHeight: hp(70) },
  avatar: { backgroundColor: colors.box, borderRadius: wp(22), height: wp(43), width: wp(43) },
  name: { ...type.small, color: colors.soft, maxWidth: '100%', textAlign: 'center' },
});
