/*
 * Sets up the shared retailer map as a picker: a back button on top and rows that can be pressed.
 * There is no search, so the request always asks for retailers nearby and depends only on the
 * `around` the map supplies. A press finishes the request named in the route with the retailer's
 * id, which is how the waiting caller gets its answer.
 */
import { useNavigation } from '@react-navigation/native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { retailersToChoose } from '@/api/locator';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { wp } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';
import { type RouteProps } from '@/services/routes';

import { distanceText } from './distance';
import { pickerRequests } from './requests';
import { RetailerMap } from './RetailerMap';
import { hasBadge, peach, RetailerRow } from './RetailerRow';

/** Picks a nearby retailer from the list in the panel over the map. */
export default function MapPicker({ route }: RouteProps<'SelectRetailerNear'>) {
  const { label, t } = useTexts();
  const navigation = useNavigation();
  // The safe area hook is called inside the props, so this return must stay unconditional: an
  // early return above it would change the order of hooks.
  return (
    <RetailerMap
      zoom={15}
      timeoutMs={5000}
      bottom={useSafeAreaInsets().bottom}
      query={(around) => retailersToChoose({ ...around, nearBy: true })}
      top={() => (
        <IconButton
          label={label('back')}
          picture={images.mapBackIcon}
          size={42}
          style={{ alignSelf: 'flex-start', marginLeft: wp(16) }}
          onPress={() => navigation.goBack()}
        />
      )}
      renderRow={(retailer) => (
        <RetailerRow
          retailer={retailer}
          distance={distanceText(t, retailer.distance, true)}
          badge={hasBadge(retailer)}
          style={hasBadge(retailer) && { borderColor: peach }}
          onPress={() => pickerRequests.finish(route.params.request, retailer.retailerId)}
        />
      )}
    />
  );
}
