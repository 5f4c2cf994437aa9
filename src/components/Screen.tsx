import { useNavigation } from '@react-navigation/native';
import { type ReactNode } from 'react';
import {
  ImageBackground,
  type ImageSourcePropType,
  KeyboardAvoidingView,
  StyleSheet,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTexts } from '@/i18n/useTexts';

import { FormScroll } from './forms/FormScroll';
import { IconButton } from './IconButton';
import { images } from './images';
import { PullToRefresh } from './PullToRefresh';
import { Text } from './Text';
import { colors, hp, minTouchSize, tightScale, type, wp } from './theme';

interface Props {
  children: ReactNode;
  /** A string, or an element such as a step bar. */
  title?: ReactNode;
  /** Overrides the back button, which by default pops the screen. `false` hides the button. */
  onBack?: (() => void) | false;
  /** A button at the right of the title. */
  tool?: ReactNode;
  /** Fixed between the title and the scrolling content. */
  subheader?: ReactNode;
  background?: ImageSourcePropType;
  /** False for pages that have their own scrolling (lists, maps) or don't scroll. */
  scroll?: boolean;
  /** Fixed below the scrolling content, usually for the main button. */
  footer?: ReactNode;
  /** Enables pull-to-refresh. The spinner shows until the promise settles. */
  onRefresh?: () => Promise<unknown>;
}

/** The layout of every screen: background, header, content and keyboard avoidance. */
export function Screen({
  children,
  title,
  onBack,
  tool,
  subheader,
  background,
  scroll = true,
  footer,
  onRefresh,
}: Props) {
  const insets = useSafeAreaInsets();
  return (
    <ImageBackground
      source={background ?? images.createAccountIcon}
      style={styles.page}
      imageStyle={fullPicture}
    >
      {/* Android needs this too: an edge-to-edge window isn't resized for the keyboard. */}
      <KeyboardAvoidingView behavior="padding" style={[styles.fill, { paddingTop: insets.top }]}>
        {(title !== undefined || onBack !== false) && (
          <TitleHeader onBack={onBack} tool={tool}>
            {title}
          </TitleHeader>
        )}
        {subheader && <View style={styles.subheader}>{subheader}</View>}
        {scroll ? (
          <FormScroll
            refreshControl={onRefresh && <PullToRefresh run={onRefresh} />}
            contentContainerStyle={[
              styles.content,
              { paddingBottom: footer ? hp(16) : insets.bottom + hp(24) },
            ]}
          >
            {children}
          </FormScroll>
        ) : (
          <View style={styles.fill}>{children}</View>
        )}
        {footer && (
          <View style={[styles.footer, { paddingBottom: insets.bottom + hp(14) }]}>{footer}</View>
        )}
      </KeyboardAvoidingView>
    </ImageBackground>
  );
}

/** A page's header, with the back button on the left and the title in the middle. */
export function TitleHeader({
  children,
  onBack,
  tool,
}: {
  children?: ReactNode;
  onBack?: Props['onBack'];
  tool?: ReactNode;
}) {
  const { label } = useTexts();
  const navigation = useNavigation();
  return (
    <View style={styles.header}>
      <View style={styles.side}>
        {onBack !== false && (
          <IconButton
            label={label('back')}
            picture={images.backIcon}
            height={16}
            onPress={onBack ?? (() => navigation.canGoBack() && navigation.goBack())}
          />
        )}
      </View>
      <View style={styles.middle}>
        {typeof children === 'string' ? (
          <Text role="heading" maxFontSizeMultiplier={tightScale} style={styles.title}>
            {children}
          </Text>
        ) : (
          children
        )}
      </View>
      <View style={styles.side}>{tool}</View>
    </View>
  );
}

/** An `imageStyle` for backgrounds, which browsers otherwise render at the file's own size. */
export const fullPicture = { height: '100%', width: '100%' } as const;

const styles = StyleSheet.create({
  page: { backgroundColor: colors.page, flex: 1 },
  fill: { flex: 1 },
  content: { flexGrow: 1, gap: hp(16), paddingHorizontal: wp(20), paddingTop: hp(12) },
  footer: { gap: hp(10), paddingHorizontal: wp(20), paddingTop: hp(10) },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    minHeight: Math.max(minTouchSize, hp(52)),
    paddingHorizontal: wp(8),
  },
  subheader: { paddingBottom: hp(8), paddingHorizontal: wp(8) },
  side: { width: minTouchSize },
  middle: { alignItems: 'center', flex: 1 },
  title: { ...type.title, fontWeight: '600', paddingVertical: hp(4), textAlign: 'center' },
});
