import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native';

import { type RouteParams } from '@/services/routes';

import { PhotoCamera } from './PhotoCamera';
import { useCamera } from './useCamera';

/** A camera for one screen, which gets the picture as its route's `file` and sends it itself. */
export default function ExpoCamera() {
  const navigation = useNavigation();
  const { pathFrom, specificItem, quality } =
    useRoute<RouteProp<RouteParams, 'ExpoCamera'>>().params;
  return (
    <PhotoCamera
      access={useCamera()}
      quality={quality || 0.5}
      flashModes={['off', 'on', 'auto', 'torch']}
      onClose={navigation.goBack}
      onDone={async (file) => {
        const result = { file, specificItem };
        navigation.dispatch(StackActions.popTo(pathFrom, result, { merge: true }));
        return undefined;
      }}
    />
  );
}
