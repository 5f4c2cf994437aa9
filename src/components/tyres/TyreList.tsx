import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { dotText, type RequiredFact, sizeText, validateTyreData } from '@/services/tyreFacts';

import { Button } from '../Button';
import { Card } from '../Card';
import { IconButton } from '../IconButton';
import { images } from '../images';
import { Text } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { isUnfinished, type Place } from './wheels';

interface Props<At extends string> {
  /** The tyres and free slots by their number. */
  places: Readonly<Record<At, Place>>;
  /** Called with the first free position when the user wants to type in a tyre. */
  onAdd: (position: At) => void;
  /** Like `onAdd`, but for scanning the serial number. */
  onScan?: (position: At) => void;
  onEdit: (position: At) => void;
  onDelete: (position: At) => void;
  /** The required fields. A tyre that lacks one shows a warning. */
  required?: readonly RequiredFact[];
}

/** The tyres entered so far, with buttons to add another. */
export function TyreList<At extends string>({
  places,
  onAdd,
  onScan,
  onEdit,
  onDelete,
  required,
}: Props<At>) {
  const { t } = useTexts();
  const positions = Object.keys(places) as At[];
  const entered = positions.filter(
    (position) => places[position].hasRegis || isUnfinished(places[position]),
  );
  const free = positions.find((position) => !entered.includes(position));
  return (
    <View style={styles.list}>
      {entered.map((position) => (
        <ListedTyre
          key={position}
          place={places[position]}
          required={required}
          onEdit={() => onEdit(position)}
          onDelete={() => onDelete(position)}
        />
      ))}
      {free && (
        <View style={styles.buttons}>
          {onScan && (
            <Button
              title={t('register_tyre.add_tyre.autofill')}
              onPress={() => onScan(free)}
              style={styles.button}
            />
          )}
          <Button
            kind="quiet"
            title={t('register_tyre.add_tyre.add_more')}
            onPress={() => onAdd(free)}
            style={styles.button}
          />
        </View>
      )}
    </View>
  );
}

interface CardProps {
  place: Place;
  required?: readonly RequiredFact[];
  onEdit: () => void;
  onDelete: () => void;
}

function ListedTyre({ place, required, onEdit, onDelete }: CardProps) {
  const { label, t } = useTexts();
  const { data: tyre } = place;
  const complete = validateTyreData(tyre, required);
  const warning = isUnfinished(place)
    ? label('unfinishedTyre')
    : !complete && t('required_items_tip');
  const wrongDot = complete && required?.includes('dot') && tyre.verifyDot === false;
  return (
    <Card
      title={String(tyre.serialNumber || '/')}
      icon={images.serialNumberYellowIcon}
      aside={
        <View style={styles.actions}>
          <IconButton label={label('edit')} picture={images.editAvatarIcon} onPress={onEdit} />
          <IconButton label={label('remove')} picture={images.deleteIcon} onPress={onDelete} />
        </View>
      }
      rows={[
        {
          icon: images.DOTIcon,
          text: wrongDot ? t('normal_warranty.tip.invalid_dot') : dotText(tyre),
          warning: wrongDot,
        },
        {
          icon: images.tyrePatternYellowIcon,
          text: [tyre.pattern, sizeText(tyre)].filter(Boolean).join(' - '),
        },
      ]}
    >
      {warning && <Text style={styles.warning}>{warning}</Text>}
    </Card>
  );
}

const styles = StyleSheet.create({
  list: { gap: hp(12) },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(12) },
  // The buttons stack if their titles don't fit side by side.
  button: { flexGrow: 1, maxWidth: '100%', minWidth: '35%' },
  // Negative margins give full-size touch targets without making the row taller.
  actions: { flexDirection: 'row', marginRight: wp(-10), marginVertical: -12 },
  warning: { ...type.note, color: colors.accent },
});
