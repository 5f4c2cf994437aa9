/*
 * Builds the bottom tab bar and sizes it to fit its labels at the user's text scale. The home tab
 * takes its component from the route table, while the other two have their own entries, whose code
 * loads on demand. Each tab's content is wrapped in a Backdrop that covers it while the tab is
 * unfocused. Mounting the tabs also opens a link that had to wait.
 */
import {
  type BottomTabNavigationOptions,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import { useIsFocused } from '@react-navigation/native';
import { type ComponentType, type ReactNode, useEffect } from 'react';
import { type ImageSourcePropType, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Backdrop } from '@/components/Backdrop';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text, useLargeText, useLineHeight, useTextScale } from '@/components/Text';
import { colors, hp, smallestText, tightScale } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { type RouteProps } from '@/services/routes';

import { openWaitingLink } from './links';
import { componentOf, homeRoute } from './routeTable';
import { screen } from './screen';

const Tab = createBottomTabNavigator();

/**
 * Created once at module level, because each `screen` call makes a new component with its own
 * store of fetched code. Calling it during a render would remount the tab and lose its state.
 */
const location = screen(() => import('@/screens/locator/LocationTab'));
const profile = screen(() => import('@/screens/account/profile/ProfileTab'));

/** The main screen of a signed-in user: home, retailers nearby, profile. */
export default function Tabs({ route }: RouteProps<'Navigation'>) {
  const { t } = useTexts();
  const { params } = route;
  // `||` rather than `??`, so that an inset of 0 also gets the fallback padding.
  const bottom = useSafeAreaInsets().bottom || hp(15);
  // Capped at the `tightScale` that also limits the labels' font size, so the bar and its labels
  // stop growing together.
  const scale = Math.min(useTextScale(), tightScale);
  // The height reserved for the labels: a line height of 12, a scale of 1.25 and two lines would
  // give 30.
  const names = useLineHeight(smallestText) * scale * useNameLines();
  // `follow` in `links.ts` opens a link at once only if `Navigation` is already among the routes.
  // An earlier link waits for this effect, which clears it, so a later mount doesn't open it
  // again.
  useEffect(openWaitingLink, []);

  return (
    <Tab.Navigator
      initialRouteName={params?.bottomTab === 'profile' ? 'profile' : 'home'}
      screenLayout={({ children }) => <TabPage>{children}</TabPage>}
      screenOptions={{
        headerShown: false,
        tabBarActiveTintColor: colors.accent,
        tabBarInactiveTintColor: 'rgba(196, 196, 196, 1)',
        tabBarLabelPosition: 'below-icon',
        tabBarLabel: TabName,
        tabBarStyle: {
          backgroundColor: colors.box,
          borderTopWidth: 0,
          height: hp(8) + iconAreaHeight + names + bottom,
          paddingBottom: bottom,
          paddingTop: hp(8),
        },
      }}
    >
      <Tab.Screen
        name="home"
        component={componentOf(homeRoute())}
        options={{ title: t('homeindex.bottom_bar.home'), tabBarIcon: icons.home }}
      />
      <Tab.Screen
        name="location"
        component={location.component as ComponentType}
        options={{ title: t('homeindex.bottom_bar.location'), tabBarIcon: icons.location }}
      />
      <Tab.Screen
        name="profile"
        component={profile.component as ComponentType}
        options={{ title: t('homeindex.bottom_bar.profile'), tabBarIcon: icons.profile }}
      />
    </Tab.Navigator>
  );
}

/** Browsers keep inactive tabs in the DOM, so they must be hidden from keyboard focus. */
const TabPage = ({ children }: { children: ReactNode }) => (
  <Backdrop covered={!useIsFocused()} style={styles.page}>
    {children}
  </Backdrop>
);

interface TabNameProps {
  color: string;
  children: string;
}

/** The height of a tab without its label. */
const iconAreaHeight = 38;

/**
 * Used for both the bar's height and the labels' line limit, which must agree or a second line
 * wouldn't fit.
 */
const useNameLines = () => (useLargeText() ? 2 : 1);

const TabName = ({ color, children }: TabNameProps) => (
  <Text
    numberOfLines={useNameLines()}
    maxFontSizeMultiplier={tightScale}
    style={[styles.name, { color }]}
  >
    {children}
  </Text>
);

/**
 * The navigator also passes a colour, but it is ignored: focus is shown by swapping the picture.
 */
const icon = (plain: ImageSourcePropType, chosen: ImageSourcePropType): TabIcon =>
  function TabIcon({ focused }) {
    return <Icon source={focused ? chosen : plain} size={26} />;
  };

type TabIcon = BottomTabNavigationOptions['tabBarIcon'];

const icons = {
  home: icon(images.homeTabIcon, images.homeTabFoucsIcon),
  location: icon(images.locationTabIcon, images.locationTabFocusIcon),
  profile: icon(images.profileTabIcon, images.profileTabFoucsIcon),
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  name: { fontSize: smallestText, flexShrink: 0, fontWeight: '300', textAlign: 'center' },
});
