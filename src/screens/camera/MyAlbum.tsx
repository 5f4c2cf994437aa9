/*
 * Opens the system picker shortly after mounting and routes its answer by the kind of request the
 * screen was opened for. An upload request gets a shrunken photo handed over, while a scan request
 * gets the code found in the photo. Failures offer another pick, except that a failed hand-over
 * keeps the photo for a retry in the review. Because picking, shrinking and uploading take time,
 * the steps check that the screen is still open before they act on a result.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { ImageBackground, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { LoadingTip } from '@/components/Loading';
import { fullPicture } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, tightScale, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useBusy } from '@/components/useBusy';
import { useTexts } from '@/i18n/useTexts';
import { pickerAlwaysAnswers, pickerDelay, pickPhoto } from '@/platform/photoLibrary';
import { photoRequests, scanRequests } from '@/services/camera';
import { isScreenOpen } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { type RouteProps } from '@/services/routes';

import { findCode } from './findCode';
import { handOver } from './handOver';
import { PhotoReview } from './PhotoReview';
import { shrinkPhoto } from './shrinkPhoto';
import { useRequest } from './useRequest';

/** Opens the system's photo picker, then returns the photo or a code read from it. */
export default function MyAlbum({ route }: RouteProps<'MyAlbum'>) {
  const { label, t } = useTexts();
  const navigation = useNavigation();
  // The route key identifies this very instance of the screen, so a second album opened later does
  // not count as this one still being open.
  const { key } = useRoute();
  const insets = useSafeAreaInsets();
  const request = useRequest(route.params);
  // A photo whose hand-over failed, together with the message to show. While it is set and nothing
  // is running, the review covers the page.
  const [unsent, setUnsent] = useState<{ uri: string; error: string }>();

  /** False once the user has left, for example while the phone was still fetching the photo. */
  const isOpen = () => isScreenOpen(key);

  // Cancelling the picker must not discard a photo whose upload is waiting for a retry.
  const leave = () => {
    // With an unsent photo the screen stays, and the review shows it again. The Cancel button in
    // the header calls goBack directly and leaves in any case.
    if (!unsent) navigation.goBack();
  };

  // Takes the work as an argument, so picking and handling can share one busy state, which
  // replaces the button with the loading tip.
  const [busy, run] = useBusy((work: () => Promise<void>) => work());

  async function choose() {
    // Turns a rejected pick into the value 'failed', so handle can deal with it alongside the
    // picker's other answers.
    const pick = () => pickPhoto().catch(() => 'failed' as const);
    // Where the picker is sure to answer, the busy state covers the pick as well. Otherwise it
    // begins only after the answer, since a picker that never answered would leave the page busy
    // with no button to try again.
    if (pickerAlwaysAnswers) return run(async () => handle(await pick()));
    const picked = await pick();
    return run(() => handle(picked));
  }

  async function handle(photo: Awaited<ReturnType<typeof pickPhoto>> | 'failed') {
    // The user may have left while the picker was open, in which case a prompt or a further goBack
    // would affect whatever screen is now on top.
    if (!isOpen()) return;
    // No photo means that the picker was cancelled, so no message is shown.
    if (!photo) {
      leave();
    } else if (photo === 'failed') {
      offerAnother(label('photoNotLoaded'));
    } else if (photo === 'notAPhoto') {
      // The order of the checks matters: both strings must be ruled out before the value can be
      // treated as a photo in the branches below.
      offerAnother(label('notAPhoto'));
    } else if (photoRequests.optionsOf(request)) {
      const uri = await shrinkPhoto(photo, 'upload');
      // Gives an error message if the hand-over failed and nothing if it succeeded. isOpen is
      // passed along so that the check can still be made during the upload.
      const error = await handOver(request, uri, isOpen);
      // A success also clears the photo left from an earlier failed attempt.
      setUnsent(error ? { uri, error } : undefined);
    } else {
      const code = await findCode(await shrinkPhoto(photo, 'scan'));
      // Checked again because shrinking and searching the photo take time, and the user may have
      // left since the first check.
      if (!isOpen()) return;
      if (code) scanRequests.finish(request, code);
      else offerAnother(t('MyCameraButtons.MyAlbum.errorTitle'));
    }
  }

  // Both Return and the system's back action go through leave, so dismissing the prompt has the
  // same effect either way and still keeps an unsent photo.
  const offerAnother = (message: string) =>
    showPrompt({
      title: '',
      message,
      confirm: { text: t('MyCameraButtons.MyAlbum.reselect'), action: () => void choose() },
      cancel: { text: t('MyCameraButtons.MyAlbum.return'), action: leave },
      onBack: leave,
    });

  // An effect event sees the latest render's values without being a dependency, so the effect
  // below runs once per mount and does not open the picker again on each render.
  const open = useEffectEvent(() => void choose());
  useEffect(() => {
    // Waits for the platform's delay before opening the picker. Leaving within that time clears
    // the timer, so the picker does not appear over another screen.
    const timer = setTimeout(open, pickerDelay);
    return () => clearTimeout(timer);
  }, []);

  return (
    <ImageBackground
      source={images.imageBg}
      imageStyle={fullPicture}
      style={[styles.page, { paddingTop: insets.top }]}
    >
      <View style={styles.header}>
        <View style={styles.side}>
          <Touchable label={t('cancel')} onPress={navigation.goBack} style={styles.cancel}>
            <Text>{t('cancel')}</Text>
          </Touchable>
        </View>
        <Text role="heading" maxFontSizeMultiplier={tightScale} style={styles.title}>
          {t('switch_avatar.recents')}
        </Text>
        <Icon source={images.xialaIcon} size={12} />
        <View style={styles.side} />
      </View>
      <View style={styles.middle}>
        <Icon source={images.photoAlbum} size={72} style={styles.picture} />
        {busy ? (
          <LoadingTip />
        ) : (
          <Button
            kind="quiet"
            title={t('MyCameraButtons.MyAlbum.name')}
            onPress={() => void choose()}
          />
        )}
      </View>
      {unsent && !busy && (
        <PhotoReview
          key={unsent.uri}
          {...unsent}
          again={t('MyCameraButtons.MyAlbum.reselect')}
          onAgain={choose}
          onClose={navigation.goBack}
          onDone={(uri) => handOver(request, uri, isOpen)}
        />
      )}
    </ImageBackground>
  );
}

/**
 * The two side boxes share the free width equally, which keeps the title and its arrow centred
 * although only the left side holds a button.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: colors.page, flex: 1 },
  header: { alignItems: 'center', flexDirection: 'row', gap: wp(6), paddingHorizontal: wp(16) },
  side: { flex: 1 },
  cancel: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    minHeight: minTouchSize,
    minWidth: minTouchSize,
  },
  title: { ...type.lead, fontWeight: '600' },
  middle: { alignItems: 'center', flex: 1, gap: hp(28), justifyContent: 'center', padding: wp(30) },
  picture: { opacity: 0.6 },
});
