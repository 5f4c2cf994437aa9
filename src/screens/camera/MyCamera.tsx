import { useNavigation } from '@react-navigation/native';

import { photoRequests } from '@/services/camera';

import { handOver } from './handOver';
import { PhotoCamera } from './PhotoCamera';
import { useCamera } from './useCamera';
import { useRequest } from './useRequest';

/** The camera of `takePhoto`. */
export default function MyCamera() {
  const navigation = useNavigation();
  const request = useRequest();
  const { title, quality } = photoRequests.ask(request) ?? {};
  return (
    <PhotoCamera
      access={useCamera(20_000)}
      title={title}
      quality={quality || 0.3}
      flashModes={['off', 'on', 'auto']}
      onAlbum={() => navigation.navigate('MyAlbum', { request })}
      onClose={navigation.goBack}
      onDone={(uri) => handOver(request, uri)}
    />
  );
}
