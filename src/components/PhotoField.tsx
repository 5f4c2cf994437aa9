import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { label } from '@/i18n/labels';
import { takePhoto } from '@/services/camera';

import { FormRow, type RowProps } from './forms/FormRow';
import { Icon } from './Icon';
import { images } from './images';
import { Overlay } from './Overlay';
import { Text } from './Text';
import { colors, hp, thumb, type, wp } from './theme';
import { Touchable } from './Touchable';

interface Props extends RowProps {
  /** Where the service keeps the photo. */
  photo?: string;
  onChange: (photo: string | undefined) => void;
  /** What to photograph, while there is no photo. */
  placeholder?: string;
  /** The photo can be looked at, and no more. */
  disabled?: boolean;
}

/** A row that asks for a photo, shows the one taken, and lets it be replaced or removed. */
export function PhotoField({ photo, onChange, placeholder, disabled, ...row }: Props) {
  const [large, setLarge] = useState(false);
  const take = async () => {
    const taken = await takePhoto({ title: row.label });
    if (taken?.httpURL) onChange(taken.httpURL);
  };
  return (
    <FormRow {...row}>
      {photo ? (
        <View style={styles.field}>
          <Touchable label={label('showPhoto')} onPress={() => setLarge(true)}>
            <Image source={{ uri: photo }} alt="" style={styles.thumbnail} />
          </Touchable>
          <View style={styles.fill} />
          {!disabled && (
            <>
              <PictureButton name="takePhoto" picture={images.carInfo5Icon} onPress={take} />
              <PictureButton
                name="removePhoto"
                picture={images.deleteIcon}
                onPress={() => onChange(undefined)}
              />
            </>
          )}
        </View>
      ) : (
        <Touchable
          disabled={disabled}
          label={`${label('takePhoto')}: ${row.label ?? placeholder ?? ''}`}
          onPress={take}
          style={styles.field}
        >
          <Text style={styles.placeholder}>{placeholder}</Text>
          <View style={styles.button}>
            <Icon source={images.carInfo5Icon} size={22} />
          </View>
        </Touchable>
      )}
      {photo && large && <LargePhoto photo={photo} onClose={() => setLarge(false)} />}
    </FormRow>
  );
}

interface PictureButtonProps {
  name: 'takePhoto' | 'removePhoto';
  picture: typeof images.deleteIcon;
  onPress: () => unknown;
}

const PictureButton = ({ name, picture, onPress }: PictureButtonProps) => (
  <Touchable label={label(name)} onPress={onPress} style={styles.button}>
    <Icon source={picture} size={22} />
  </Touchable>
);

const LargePhoto = ({ photo, onClose }: { photo: string; onClose: () => void }) => (
  <Overlay onBack={onClose}>
    <Touchable label={label('close')} onPress={onClose} style={styles.layer}>
      <Image source={{ uri: photo }} alt="" resizeMode="contain" style={styles.large} />
      <View style={styles.close}>
        <Icon source={images.XIcon} size={20} />
      </View>
    </Touchable>
  </Overlay>
);

const styles = StyleSheet.create({
  field: {
    alignItems: 'center',
    backgroundColor: colors.field,
    borderColor: colors.line,
    borderRadius: wp(10),
    borderWidth: 1,
    flexDirection: 'row',
    minHeight: Math.max(thumb, hp(48)),
    paddingLeft: wp(14),
    paddingRight: wp(4),
  },
  fill: { flex: 1 },
  placeholder: { ...type.body, color: colors.faint, flex: 1, paddingVertical: hp(8) },
  thumbnail: { borderRadius: wp(8), height: wp(64), marginVertical: hp(8), width: wp(64) },
  button: { alignItems: 'center', height: thumb, justifyContent: 'center', width: thumb },
  layer: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.85)',
    flex: 1,
    justifyContent: 'center',
  },
  large: { height: '80%', width: '100%' },
  close: { alignItems: 'center', height: thumb, justifyContent: 'center', width: thumb },
});
