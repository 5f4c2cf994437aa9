/*
 * Puts the account screen together from the login, whose role decides which rows appear, the
 * user's own profile, and the store behind the QR code. One reload refreshes the profile along
 * with the retailer profile and the service card setting, which other parts of the screen read.
 * Editing and changing the picture don't work from the profile on display but fetch a new one
 * first. A failed load is reported on the page only when the query has no data to show.
 */
import { StyleSheet, View } from 'react-native';

import { changeAvatar, ownProfile, profileInLogin, retailerProfile, signOut } from '@/api/account';
import { serviceCardSetting } from '@/api/serviceCards';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { LoadError } from '@/components/lists/notices';
import { Screen } from '@/components/Screen';
import { hp, minTouchSize } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useBusy } from '@/components/useBusy';
import { useOnReturn } from '@/components/useOnReturn';
import { type Profile, profileReaders } from '@/contract/account';
import { readOrNothing } from '@/contract/read';
import { useTexts } from '@/i18n/useTexts';
import { takePhoto } from '@/services/camera';
import { fullMobile } from '@/services/formats';
import { withLoading } from '@/services/loading';
import { config } from '@/services/markets';
import { goTo, marketRoute } from '@/services/navigation';
import { showError } from '@/services/prompt';
import { fetchQuery, refresh, useQuery } from '@/services/queries';
import { useLogin } from '@/services/session';

import { Menu, MenuRow } from '../Menu';
import { useStoreNames } from '../useStoreNames';
import { Avatar } from './Avatar';
import { ServiceRows } from './ServiceRows';

/**
 * The signed-in user's profile and account menu. Rendered as a tab, or as a separate screen when
 * opened from `PointsProfile`.
 */
export default function ProfilePage({ asTab }: { asTab?: boolean }) {
  const { label, t } = useTexts();
  const login = useLogin();
  const customer = login?.role === 'CUSTOMER';
  const own = useQuery(login && ownProfile());
  // Falls back from the fetched profile to the one in the login and then to an empty object. The
  // rows can therefore render at once, with blank values if need be, and need no null checks.
  const profile = own.data ?? profileInLogin(login) ?? {};
  const store = useShownStore(profile);
  const showsStoreName = useStoreNames(Boolean(login?.retailer));
  // The failure is handled inside the callback, so a sign-out that fails shows its error instead
  // of rejecting towards useBusy.
  const [, leave] = useBusy(() => withLoading(signOut, { blocking: true }).catch(showError));

  // The last two queries are used in useShownStore and CustomerRows, not here, so they are
  // refreshed through the functions that define them. The combined promise resolves once both
  // parts are done.
  const reload = () => Promise.all([own.reload(), refresh(retailerProfile, serviceCardSetting)]);
  useOnReturn(reload);

  /** The form saves the whole profile, so it is fetched again first: this page may be a week old. */
  const edit = () =>
    withLoading(fetchQuery(ownProfile())).then(
      (userInfo) =>
        goTo(customer ? marketRoute('ConsumerChangeYourInfo') : 'ChangeYourInfo', { userInfo }),
      showError,
    );

  // As a tab the page has no back action and includes the service rows. Opened from PointsProfile
  // it leaves those rows out, because that screen already shows them.
  return (
    <Screen
      title={t('my_profile.title')}
      onBack={asTab ? false : undefined}
      background={customer ? undefined : images.imageBg}
      onRefresh={reload}
    >
      <View style={styles.head}>
        <Touchable label={label('changePicture')} onPress={takePicture}>
          <Avatar url={profile.avatar} size={64} />
          <Icon source={images.editAvatarIcon} size={22} style={styles.pencil} />
        </Touchable>
        <Button
          kind="quiet"
          title={t(customer ? 'common.edit' : 'my_profile.edit')}
          onPress={edit}
          style={styles.edit}
        />
      </View>
      {own.error && !own.data && <LoadError error={own.error} retry={reload} />}
      <Menu>
        <MenuRow icon={images.userIcon} title={t('my_profile.nick_name')} value={profile.name} />
        {showsStoreName && (
          <MenuRow
            icon={images.retailerGreyIcon}
            title={t('common.name.displayName')}
            value={profile.storeName}
          />
        )}
        <MenuRow
          icon={images.shoujiIcon}
          title={t(customer ? 'common.name.mobile' : 'my_profile.mobile')}
          value={fullMobile(profile.phone)}
        />
        <MenuRow
          icon={images.emeilIcon}
          title={t(customer ? 'common.name.email' : 'my_profile.email')}
          value={profile.email}
        />
        {store && (
          <MenuRow
            icon={images.barcodeIcon}
            title={t('my_profile.my_qr_code')}
            value={store.retailerId}
            onPress={() => goTo('MyQRCode', { userInfo: store })}
          />
        )}
      </Menu>
      {customer && <CustomerRows />}
      <Menu>
        <MenuRow
          icon={images.aboutIcon}
          title={t('my_profile.about_marvek_RALLO')}
          onPress={() => goTo('ConsumerAboutMarvekRallo')}
        />
      </Menu>
      {asTab && <ServiceRows />}
      <Menu>
        <MenuRow
          icon={images.settingIcon}
          title={t('my_profile.settings')}
          onPress={() => goTo('Settings')}
        />
        <MenuRow icon={images.logoutIcon} title={t('my_profile.log_out')} onPress={leave} />
      </Menu>
    </Screen>
  );
}

/** Returns the store for the QR code: the retailer's own, or the one an employee works for. */
function useShownStore(own: Profile): Profile | undefined {
  const login = useLogin();
  // Only an employee's login asks for the retailer profile; for other roles the condition passes
  // false in place of a query.
  const employer = useQuery(login?.role === 'SUBACCOUNT' && retailerProfile()).data;
  // A retailer is the store, so the profile on display serves as it is. This return has to stay
  // below the hooks, which must run in the same order on every render.
  if (login?.role === 'RETAILER') return own;
  const read = (record: unknown) => readOrNothing(profileReaders.RETAILER, record);
  // The fetched employer wins, and the record in the login fills in until it arrives or when it
  // can't be read. If neither is readable the result is undefined and the page shows no QR code
  // row.
  return read(employer) ?? read(login?.retailer);
}

/**
 * Takes the photo first and shows the loading state only for the steps after it: fetching the
 * profile and saving the new picture.
 */
async function takePicture() {
  const url = (await takePhoto())?.httpURL;
  // Without a photo or an address for it there is nothing to save, so this ends quietly.
  if (!url) return;
  // changeAvatar receives a whole profile next to the url, so it gets a newly fetched one and not
  // the copy on the page, which may be older.
  await withLoading(async () => changeAvatar(await fetchQuery(ownProfile()), url)).catch(showError);
}

/** Links to the customer's coupons, vehicles and service cards. */
function CustomerRows() {
  const { t } = useTexts();
  // Undefined until the setting has loaded, so the service card row appears only after the reply
  // has enabled it.
  const cards = useQuery(serviceCardSetting()).data?.enabled;
  return (
    <Menu>
      {config().showCoupon && (
        <MenuRow
          icon={images.couponIcon}
          title={t('my_profile.coupon')}
          onPress={() => goTo('ConsumerCoupon')}
        />
      )}
      <MenuRow
        icon={images.businessCardIcon}
        title={t('my_profile.registered_vechile')}
        onPress={() => goTo('ConsumerVehicleInfo')}
      />
      {cards && (
        <MenuRow
          icon={images.mallIcon.serviceCard}
          title="Service Card"
          onPress={() => goTo('ConsumerServiceCardList')}
        />
      )}
    </Menu>
  );
}

/**
 * The pencil sticks out of the avatar's corner by 2 units. It has to be a sibling of Avatar, since
 * the circle clips whatever lies inside it.
 */
const styles = StyleSheet.create({
  head: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  pencil: { bottom: -2, position: 'absolute', right: -2 },
  edit: { minHeight: minTouchSize, paddingVertical: hp(2) },
});
