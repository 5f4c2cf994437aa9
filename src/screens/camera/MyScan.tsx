import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';

import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Touchable } from '@/components/Touchable';
import { t } from '@/i18n';
import { scanRequests } from '@/services/camera';

import { CodeScanner } from './CodeScanner';
import { useRequest } from './useRequest';

/** The scanner of `scanCode` and `openScan`. A picture of a code will do as well. */
export default function MyScan() {
  const navigation = useNavigation();
  const request = useRequest();
  return (
    <CodeScanner onCode={(code) => scanRequests.finish(request, code)}>
      <Touchable
        label={t('MyCameraButtons.MyAlbum.name')}
        onPress={() => navigation.navigate('MyAlbum', { request })}
        style={styles.album}
      >
        <Icon source={images.photoAlbum} size={28} />
      </Touchable>
    </CodeScanner>
  );
}

const styles = StyleSheet.create({
  album: {
    alignItems: 'center',
    backgroundColor: 'rgba(60, 60, 60, 0.8)',
    borderRadius: 32,
    height: 64,
    justifyContent: 'center',
    width: 64,
  },
});
