/*
 * Draws the picture whose URL is in the route, or a network error with a retry button once that
 * URL has failed to load.
 */
import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';

import { images } from '@/components/images';
import { LoadError } from '@/components/lists/notices';
import { Screen } from '@/components/Screen';
import { useTexts } from '@/i18n/useTexts';
import { RequestError } from '@/services/requestError';
import { type RouteProps } from '@/services/routes';

/** Shows one picture, scaled to fit the screen. */
export default function ImageView({ route }: RouteProps<'ImageView'>) {
  const { t } = useTexts();
  const file = route.params?.file;
  // Holds the URL that failed rather than a flag, so a different `file` is tried at once without a
  // reset. Retrying clears it, which mounts a new `Image` and starts the load again.
  const [failed, setFailed] = useState<string>();
  return (
    <Screen title={t('image_title')} background={images.imageBg} scroll={false}>
      {!file ? null : failed === file ? (
        <LoadError error={new RequestError('network')} retry={() => setFailed(undefined)} />
      ) : (
        <Image
          source={{ uri: file }}
          aria-label={t('image_title')}
          resizeMode="contain"
          onError={() => setFailed(file)}
          style={styles.picture}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ picture: { height: '80%', width: '100%' } });
