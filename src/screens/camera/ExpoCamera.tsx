import { useNavigation } from '@react-navigation/native';

import { returnResult } from '@/services/navigation';
import { type RouteProps } from '@/services/routes';

import { PhotoCamera } from './PhotoCamera';
import { useCamera } from './useCamera';

/** A camera that returns the photo, not uploaded, to the opening screen as its `file` param. */
export default function ExpoCamera({ route }: RouteProps<'ExpoCamera'>) {
  const navigation = useNavigation();
  const { pathFrom, specificItem, quality } = route.params;
  return (
    <PhotoCamera
      access={useCamera()}
      quality={quality || 0.5}
      flashModes={['off', 'on', 'auto', 'torch']}
      onClose={navigation.goBack}
      onDone={async (file) => {
        const result = { file, specificItem };
        returnResult(pathFrom, result);
        return undefined;
      }}
    />
  );
}
