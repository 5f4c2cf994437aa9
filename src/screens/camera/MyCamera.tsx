/*
 * Connects the photo camera to a photo request. The request found from the route parameters
 * supplies the title and quality, and the finished picture goes back together with that request.
 */
import { useNavigation } from '@react-navigation/native';

import { openPickerEarly } from '@/platform/photoLibrary';
import { photoRequests } from '@/services/camera';
import { type RouteProps } from '@/services/routes';

import { handOver } from './handOver';
import { PhotoCamera } from './PhotoCamera';
import { useCamera } from './useCamera';
import { useRequest } from './useRequest';

/** The camera screen that `takePhoto` opens. */
export default function MyCamera({ route }: RouteProps<'MyCamera'>) {
  const navigation = useNavigation();
  const request = useRequest(route.params);
  // Without options both values are undefined, and a missing or zero quality becomes 0.3 below.
  const { title, quality } = photoRequests.optionsOf(request) ?? {};
  return (
    <PhotoCamera
      access={useCamera(20_000)}
      title={title}
      quality={quality || 0.3}
      flashModes={['off', 'on', 'auto']}
      onAlbum={() => {
        // Called during the press itself, before the album screen opens.
        openPickerEarly();
        navigation.navigate('MyAlbum', { request });
      }}
      onClose={navigation.goBack}
      onDone={(uri) => handOver(request, uri)}
    />
  );
}
