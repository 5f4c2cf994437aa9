/*
 * Connects the code scanner to a scan request found from the route parameters. A code that the
 * scanner reports finishes the request directly. The album button instead passes the same request
 * on to the album screen, so that a code read from a picture can answer it there.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';

import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { useTexts } from '@/i18n/useTexts';
import { openPickerEarly } from '@/platform/photoLibrary';
import { scanRequests } from '@/services/camera';
import { type RouteProps } from '@/services/routes';

import { CodeScanner } from './CodeScanner';
import { useRequest } from './useRequest';

/** The scanner screen that `scanCode` opens. The user can also pick a picture of a code. */
export default function MyScan({ route }: RouteProps<'MyScan'>) {
  const { t } = useTexts();
  const navigation = useNavigation();
  const request = useRequest(route.params);
  return (
    <CodeScanner onCode={(code) => scanRequests.finish(request, code)}>
      <IconButton
        label={t('MyCameraButtons.MyAlbum.name')}
        picture={images.photoAlbum}
        size={28}
        onPress={() => {
          // Comes before the navigation, so the call is made during the press and not once the
          // album screen has mounted.
          openPickerEarly();
          navigation.navigate('MyAlbum', { request });
        }}
        style={styles.album}
      />
    </CodeScanner>
  );
}

const styles = StyleSheet.create({
  album: { backgroundColor: 'rgba(60, 60, 60, 0.8)', borderRadius: 32, height: 64, width: 64 },
});
