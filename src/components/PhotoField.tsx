import { Image, StyleSheet } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { type PhotoGroup, takePhoto } from '@/services/camera';
import { rootNavigation } from '@/services/navigation';

import { FieldBox, FieldButton, FormRow, type RowProps } from './forms/FormRow';
import { Icon } from './Icon';
import { IconButton } from './IconButton';
import { images } from './images';
import { Text } from './Text';
import { colors, hp, type, wp } from './theme';
import { Touchable } from './Touchable';

interface Props extends RowProps {
  /** The URL of the uploaded photo. */
  photo?: string;
  /** Without this, the photo is read-only. */
  onChange?: (photo: string | undefined) => void;
  /** Tells the user what to photograph. Shown while there is no photo. */
  placeholder?: string;
  /** Called before the camera opens. If it returns false, it must show the reason itself. */
  mayTake?: () => boolean;
  group?: PhotoGroup;
}

/** A form row for taking, viewing, replacing and removing one photo. */
export function PhotoField({ photo, onChange, placeholder, mayTake, group, ...row }: Props) {
  const { label } = useTexts();
  const take = async () => {
    if (mayTake && !mayTake()) return;
    const taken = await takePhoto({ title: row.label, group });
    if (taken?.httpURL) onChange?.(taken.httpURL);
  };
  const showLarge = () =>
    rootNavigation.navigate('PictureView', { title: row.label ?? '', imageUrl: [photo ?? ''] });
  const subject = [...new Set([row.label, placeholder])].filter(Boolean).join(', ');

  return (
    // The key remounts the row for each new photo, which clears a "required" error.
    <FormRow key={photo} {...row}>
      {photo ? (
        <FieldBox style={styles.box}>
          <Touchable label={label('showPhoto')} onPress={showLarge} style={styles.photo}>
            <Image source={{ uri: photo }} alt="" style={styles.thumbnail} />
          </Touchable>
          {onChange && (
            <>
              <IconButton
                label={label('takePhoto')}
                picture={images.carInfo5Icon}
                size={22}
                onPress={take}
              />
              <IconButton
                label={label('removePhoto')}
                picture={images.deleteIcon}
                size={22}
                onPress={() => onChange(undefined)}
              />
            </>
          )}
        </FieldBox>
      ) : (
        <FieldButton
          value={photo}
          label={[label('takePhoto'), subject].filter(Boolean).join(': ')}
          onPress={take}
        >
          <Text style={styles.placeholder}>{placeholder}</Text>
          <Icon source={images.carInfo5Icon} size={22} />
        </FieldButton>
      )}
    </FormRow>
  );
}

const styles = StyleSheet.create({
  box: { gap: 0, paddingRight: wp(4) },
  photo: { flex: 1, paddingVertical: hp(8) },
  thumbnail: { borderRadius: wp(8), height: wp(64), width: wp(64) },
  placeholder: { ...type.field, color: colors.faint, flex: 1, paddingVertical: hp(8) },
});
