/*
 * Lays out the home screen around the tiles it is given. The header, banners, network notice and
 * tiles scroll together over a fixed background, while `above` is drawn after the scroll view and
 * stays in place. Pulling down runs `visits.pull`. The header puts the caller's tools first, then
 * its own buttons, which depend on the login role and on whether there are unread messages.
 */
import { type ReactNode } from 'react';
import {
  ImageBackground,
  type ImageSourcePropType,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { NoNetwork } from '@/components/NoNetwork';
import { PullToRefresh } from '@/components/PullToRefresh';
import { fullPicture } from '@/components/Screen';
import { colors, hp, minTouchSize, wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { useLogin } from '@/services/session';

import { Banners } from './Banners';
import { openEmployees, openMessages } from './destinations';
import { useUnread } from './useUnread';
import { type Visits } from './useVisits';

interface Props {
  visits: Visits;
  /** Extra header buttons, shown before the employees and messages buttons. */
  tools?: Tool[];
  /**
   * The picture of the messages button. It defaults to `images.bellIcon`.
   */
  bell?: ImageSourcePropType;
  /**
   * The tiles, placed below the network notice in a column that sets the gaps between them.
   */
  children: ReactNode;
  /** Rendered on top of the screen, such as pop-ups. */
  above?: ReactNode;
}

export interface Tool {
  /**
   * Serves as the button's label and as its React key, so names must differ within one `tools`
   * list.
   */
  name: string;
  picture: ImageSourcePropType;
  onPress: () => void;
}

/** The layout shared by both home screens: a header with logo and buttons, banners and tiles. */
export function HomeFrame({ visits, tools = [], bell = images.bellIcon, children, above }: Props) {
  // The top inset is used twice: as padding, so the header starts below the status bar, and as the
  // offset of the refresh indicator, which would otherwise appear under it.
  const top = useSafeAreaInsets().top;
  return (
    <ImageBackground source={images.imageBg} style={styles.page} imageStyle={fullPicture}>
      <ScrollView
        contentContainerStyle={[styles.content, { paddingTop: top }]}
        showsVerticalScrollIndicator={false}
        refreshControl={<PullToRefresh run={visits.pull} progressViewOffset={top} />}
      >
        <Header tools={tools} bell={bell} />
        <Banners />
        <View style={styles.tiles}>
          <NoNetwork />
          {children}
        </View>
      </ScrollView>
      {above}
    </ImageBackground>
  );
}

function Header({ tools, bell }: { tools: Tool[]; bell: ImageSourcePropType }) {
  const { label, t } = useTexts();
  const role = useLogin()?.role;
  // Drives both the dot and the label, so screen readers learn about new messages too.
  const unread = useUnread();
  return (
    <View style={styles.header}>
      <Icon source={images.logoIcon} size={112} height={24} style={styles.logo} />
      {tools.map((tool) => (
        <ToolButton key={tool.name} {...tool} />
      ))}
      {role === 'RETAILER' && (
        <ToolButton
          name={t('sub_account.title')}
          picture={images.subAccountIcon}
          onPress={openEmployees}
        />
      )}
      <ToolButton
        name={label(unread ? 'newMessages' : 'messages')}
        picture={bell}
        onPress={openMessages}
        marked={unread}
      />
    </View>
  );
}

/**
 * The dot is a child of the button, so its absolute position is measured from the button's corner.
 */
const ToolButton = ({ name, picture, onPress, marked }: Tool & { marked?: boolean }) => (
  <IconButton label={name} picture={picture} size={25} onPress={onPress}>
    {marked && <View style={styles.mark} />}
  </IconButton>
);

/**
 * The logo's automatic right margin pushes the buttons to the far side. The dot is 12 wide with a
 * border of 2 in the page colour, which leaves 8 of accent colour visible.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: colors.page, flex: 1 },
  content: { flexGrow: 1, paddingBottom: hp(20) },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    minHeight: Math.max(minTouchSize, hp(58)),
    paddingLeft: wp(18),
    paddingRight: wp(8),
  },
  logo: { marginRight: 'auto' },
  mark: {
    backgroundColor: colors.accent,
    borderColor: colors.page,
    borderRadius: 6,
    borderWidth: 2,
    height: 12,
    position: 'absolute',
    right: 8,
    top: 8,
    width: 12,
  },
  tiles: { flex: 1, gap: hp(12), paddingHorizontal: '4%', paddingTop: hp(6) },
});
