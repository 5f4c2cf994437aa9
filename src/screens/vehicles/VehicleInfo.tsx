/*
 * Lists the customer's vehicles as folding rows, from which each can be edited or deleted. The
 * list comes from the `customerVehicles` query and is reloaded when the customer returns, for
 * example from the form for adding or editing. The screen owns the state of the folds and hands
 * each row its part. A row opens the form with the latest version of its vehicle, or asks for
 * confirmation before deleting it.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { customerVehicles, deleteVehicle } from '@/api/vehicles';
import { DashLine } from '@/components/DashLine';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { NoRows } from '@/components/lists/notices';
import { PlateFold } from '@/components/lists/PlateFold';
import { Loaded } from '@/components/Loaded';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { useOneOpen } from '@/components/useOneOpen';
import { useOnReturn } from '@/components/useOnReturn';
import { type Id } from '@/contract/read';
import { type CustomerVehicle } from '@/contract/vehicles';
import { t } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { country } from '@/services/markets';
import { goTo, marketRoute } from '@/services/navigation';
import { openLatest } from '@/services/openLatest';
import { showError, showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';

import { vehiclePages } from './markets';

/**
 * Stands in for a missing plate in the row's heading, button labels and delete prompt, and for a
 * missing value in its facts.
 */
const unknown = '---';

/** Lists the customer's vehicles. At most one row is expanded. */
export default function VehicleInfo() {
  const { t } = useTexts();
  const list = useQuery(customerVehicles());
  // Folds are tracked by vehicle id and not by position, so the open row stays with its vehicle
  // when a reload changes the order.
  const folds = useOneOpen();
  // The form is a separate screen, so without this the list would still show the old data after a
  // vehicle was added or edited there.
  useOnReturn(list.reload);

  return (
    <Screen
      title={t('vehicle_info')}
      tool={
        <IconButton
          label={t('add_vehicle')}
          picture={images.plusLightIcon}
          onPress={() => goTo(marketRoute('ConsumerAddAndEditVehicle'), { type: 'add' })}
        />
      }
    >
      <Loaded query={list} showRefetchError>
        {(vehicles) => (
          <View>
            {vehicles.length === 0 && <NoRows query={list} />}
            {vehicles.map((vehicle, place) => (
              <Fragment key={vehicle.id}>
                {place > 0 && <DashLine />}
                <Row vehicle={vehicle} {...folds.of(vehicle.id)} />
              </Fragment>
            ))}
          </View>
        )}
      </Loaded>
    </Screen>
  );
}

/**
 * Takes the vehicle out of the props and passes the rest, `open` and `onPress`, on to `PlateFold`
 * unchanged. The screen must therefore supply both.
 */
function Row({
  vehicle,
  ...fold
}: {
  vehicle: CustomerVehicle;
  open: boolean;
  onPress: () => void;
}) {
  const { t, label } = useTexts();
  // The plate is also part of both button labels. Otherwise a screen reader would announce the
  // same "remove" and "edit" for every row.
  const plate = vehicle.plateNumber ?? unknown;
  // The form gets `latest` and not the row's own `vehicle`, which dates from the last load of the
  // list. Editing an outdated copy could overwrite newer values.
  const edit = () =>
    openLatest(customerVehicles(), vehicle, (latest) =>
      goTo(marketRoute('ConsumerAddAndEditVehicle'), { type: 'edit', editItme: latest }),
    );
  return (
    <PlateFold
      {...fold}
      plate={plate}
      actions={
        <>
          <IconButton
            label={`${label('remove')} ${plate}`}
            picture={images.deleteLightIcon}
            onPress={() => confirmDelete(vehicle.id, plate)}
          />
          <IconButton
            label={`${label('edit')} ${plate}`}
            picture={images.editIcon}
            onPress={edit}
          />
        </>
      }
    >
      <View style={styles.facts}>
        {!vehiclePages[country()].hidesCategory && (
          <Fact name={t('common.name.vehicleInfo.vehicleCategory')} value={vehicle.categoryName} />
        )}
        <Fact
          name={t('common.name.vehicleInfo.vehicleManufacturer')}
          value={vehicle.manufacturerName}
        />
        <Fact name={t('common.name.vehicleInfo.vehicleModel')} value={vehicle.modelName} />
      </View>
    </PlateFold>
  );
}

/**
 * The default applies only to an undefined `value`; an empty string is shown as it is. The value
 * is a nested `Text`, so it stays on the line of its name but has its own colour.
 */
const Fact = ({ name, value = unknown }: { name: string; value?: string }) => (
  <Text style={styles.name}>
    {name}: <Text style={styles.value}>{value}</Text>
  </Text>
);

/**
 * Nothing is deleted until the customer confirms. The message depends on the trailing space of the
 * translation: "Delete " and plate ABC123 give "Delete ABC123?", while a text without that space
 * gets the plate on a line of its own. Trimming the translations would change the English prompt.
 * The prompt doesn't wait for the deletion, so a failure has to be caught here to be shown.
 */
function confirmDelete(id: Id, plate: string) {
  const text = t('error_messages.vehicle_delete_msg');
  showPrompt({
    title: t('notifications.warning'),
    // The English text ends mid-sentence and expects the plate; the others are full sentences.
    message: text.endsWith(' ') ? `${text}${plate}?` : `${text}\n${plate}`,
    confirm: { action: () => void withLoading(deleteVehicle(id)).catch(showError) },
  });
}

const styles = StyleSheet.create({
  facts: { backgroundColor: colors.panel, borderRadius: wp(12), gap: hp(8), padding: wp(14) },
  name: { ...type.note, color: colors.faint },
  value: { ...type.note, color: colors.text },
});
