/*
 * Reads the points data with one query and spreads it over the gauge, the balance card and the
 * benefits panel. The same reload serves pulling down, returning to the screen and retrying after
 * an error. The layout doesn't wait for data: the gauge starts empty with a dash, the card has no
 * balances and the benefits panel is absent. Most presses lead to the points mall through
 * openMall, while the gear icon leads to the profile.
 */
import { StyleSheet, View } from 'react-native';

import { pointsInfo } from '@/api/account';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { images, widgetPictures } from '@/components/images';
import { LoadError } from '@/components/lists/notices';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useOnReturn } from '@/components/useOnReturn';
import { useToday } from '@/components/useToday';
import { type PointsInfo } from '@/contract/account';
import { useTexts } from '@/i18n/useTexts';
import { goTo } from '@/services/navigation';
import { useQuery } from '@/services/queries';

import { Menu, menu, MenuRow } from '../Menu';
import { Gauge } from './Gauge';
import { ServiceRows } from './ServiceRows';

const { mallIcon } = images;

/**
 * Without an argument the route gets an undefined path, as from the balance card; the other
 * callers name a page of the mall.
 */
const openMall = (path?: string) => goTo('PointMallH5', { path });

/** Shows a retailer's points and links to the points mall. The gear icon opens the profile. */
export function PointsProfile() {
  const { t } = useTexts();
  const { data, error, reload } = useQuery(pointsInfo());
  // Points can change while another screen is in front, the mall for example, so they are read
  // again on return.
  useOnReturn(reload);
  // The year only fills in the caption under the number; the points request doesn't take it.
  const currentYear = useToday().getFullYear();
  // Shared by the arc, the number and the balance card, so the three change together once the data
  // brings a colour of its own.
  const color = data?.progress_color ?? colors.accent;
  // A missing tier or list becomes an empty array, which hides the whole panel. Of a longer list
  // only the first three entries are shown.
  const benefits = data?.tier?.benefits ?? [];

  // An error replaces the gauge only while there is no data, so a failed reload leaves earlier
  // points in view. Data without a progress_value fills the gauge completely, and no data leaves
  // it empty. A tyre count of 0 is shown as 0, because the dash stands in only for null or
  // undefined.
  return (
    <Screen
      title={t('my_profile.title')}
      onBack={false}
      tool={
        <IconButton
          label={t('my_profile.settings')}
          picture={mallIcon.setting}
          size={22}
          onPress={() => goTo('MyProfile')}
        />
      }
      background={images.imageBg}
      onRefresh={reload}
    >
      {error && !data ? (
        <LoadError error={error} retry={reload} />
      ) : (
        <Gauge filled={data ? (data.progress_value ?? 1) : 0} color={color}>
          <Text style={[styles.tyres, { color }]}>{data?.tyres?.toLocaleString() ?? '–'}</Text>
          <Text style={styles.caption}>
            {t('NewMyProfile.pointsInfo.describe', { currentYear })}
          </Text>
        </Gauge>
      )}
      <Balances balances={data?.pointUserPointDetails} color={color} />
      {benefits.length > 0 && (
        <View style={menu.panel}>
          <MenuRow
            title={t('NewMyProfile.levelInfo.title')}
            value={t('NewMyProfile.levelInfo.more')}
            onPress={() => openMall('/tier/1')}
          >
            <View style={styles.benefits}>
              {benefits.slice(0, 3).map(({ icon, name }, place) => (
                <View key={place} style={styles.benefit}>
                  <Icon source={icon ? { uri: icon } : mallIcon.levelInfo1} size={44} />
                  <Text style={styles.caption}>{name}</Text>
                </View>
              ))}
            </View>
          </MenuRow>
        </View>
      )}
      <Menu>
        <MenuRow
          icon={mallIcon.pointRecord}
          title={t('NewMyProfile.pointsRecord')}
          onPress={() => openMall('/record/list/points')}
        />
        <MenuRow
          icon={mallIcon.addressManagement}
          title={t('NewMyProfile.addressManagement')}
          onPress={() => openMall('/delivery_address/list?mode=edit')}
        />
      </Menu>
      <ServiceRows />
    </Screen>
  );
}

interface BalancesProps {
  /**
   * Undefined until the points have arrived; the card is then drawn with its title and icons but
   * no amounts.
   */
  balances: PointsInfo['pointUserPointDetails'];
  /**
   * Fills the card's background, so text and star on it use the onAccent colour.
   */
  color: string;
}

function Balances({ balances = [], color }: BalancesProps) {
  const { t } = useTexts();
  const title = t('NewMyProfile.my_balance');
  // Gives the touchable one label for everything on the card: a balance of 1200 named P adds "1200
  // P" after the title. The default name matters here, since a missing one would be written out as
  // "undefined".
  const labelParts = balances.map(({ points, name = '' }) => `${points} ${name}`);
  // The arrow function around openMall keeps the press event from being passed on as the path.
  return (
    <Touchable
      label={[title, ...labelParts].join(', ')}
      onPress={() => openMall()}
      style={[styles.card, { backgroundColor: color }]}
    >
      <View style={styles.line}>
        <Icon source={widgetPictures.star} size={16} tint={colors.onAccent} />
        <Text style={styles.onCard}>{title}</Text>
      </View>
      <View style={styles.line}>
        <View style={styles.balances}>
          {balances.map(({ points, name }, place) => (
            <Text key={place} style={styles.points}>
              {points.toLocaleString()}
              {'\u00a0\u00a0'}
              <Text style={styles.onCard}>{name}</Text>
            </Text>
          ))}
        </View>
        <Icon source={mallIcon.pointMall} size={28} />
        <Icon source={mallIcon.enterBlack} size={12} />
      </View>
    </Touchable>
  );
}

/**
 * Balances that don't fit side by side wrap onto another line, and the minimum height keeps room
 * for them while the list is empty.
 */
const styles = StyleSheet.create({
  tyres: { fontSize: hp(44), fontWeight: '700' },
  caption: { ...type.small, color: colors.soft, textAlign: 'center' },
  card: { borderRadius: wp(14), gap: hp(6), paddingHorizontal: wp(16), paddingVertical: hp(14) },
  line: { alignItems: 'center', flexDirection: 'row', gap: wp(8) },
  onCard: { ...type.note, color: colors.onAccent, fontWeight: '600' },
  balances: {
    columnGap: wp(18),
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    minHeight: hp(36),
  },
  points: { ...type.display, color: colors.onAccent, fontWeight: '700' },
  benefits: { flexDirection: 'row', gap: wp(8), paddingBottom: hp(16) },
  benefit: { alignItems: 'center', flex: 1, gap: hp(6) },
});
