/*
 * Draws a button with the icon of the current flash mode and, once pressed, a row of radio buttons
 * next to it. The parent owns the mode and the list of modes to offer, while this component keeps
 * only whether the row is open. Choosing a mode reports it to the parent and closes the row.
 */
import { useState } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';

import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useTexts } from '@/i18n/useTexts';
import { type Flash } from '@/platform/camera';

/**
 * The Record type requires an icon for every Flash value, so a mode added to that type fails to
 * compile until it has one here.
 */
const icons: Record<Flash, ImageSourcePropType> = {
  off: images.lightForbidIcon,
  on: images.lightOnIcon,
  auto: images.lightAutoIcon,
  torch: images.lightOpenIcon,
};

/**
 * The const assertion keeps the values as literal translation keys, which lets t check them. The
 * same names serve the button's label and the choices.
 */
const names = {
  off: 'camera.off',
  on: 'camera.on',
  auto: 'camera.auto',
  torch: 'camera.fill',
} as const;

/**
 * The row follows the order of modes. The selected look depends on mode coming back changed from
 * the parent, so onChange has to lead to a new value there.
 */
interface Props {
  modes: readonly Flash[];
  mode: Flash;
  onChange: (mode: Flash) => void;
}

/** Shows the current flash mode. A press reveals the other modes beside it. */
export function FlashControl({ modes, mode, onChange }: Props) {
  const { label, t } = useTexts();
  // The icon button only opens the row and does not toggle it. Picking a mode closes it, including
  // the mode already in use.
  const [open, setOpen] = useState(false);
  return (
    <View style={styles.control}>
      <IconButton
        label={`${label('flash')}: ${t(names[mode])}`}
        aria-expanded={open}
        picture={icons[mode]}
        size={24}
        onPress={() => setOpen(true)}
      />
      {open && (
        <View role="radiogroup" style={styles.choices}>
          {modes.map((each) => (
            <Touchable
              key={each}
              role="radio"
              label={t(names[each])}
              aria-checked={each === mode}
              onPress={() => {
                // Reports the choice even if it equals the current mode, so the parent must cope
                // with an unchanged value.
                onChange(each);
                setOpen(false);
              }}
              style={styles.choice}
            >
              <Text style={[type.note, each === mode && styles.chosen]}>{t(names[each])}</Text>
            </Touchable>
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * Half the minimum touch size as the radius rounds the ends of the bar, and the row direction lets
 * it grow sideways when the choices appear.
 */
const styles = StyleSheet.create({
  control: {
    backgroundColor: colors.shade,
    borderRadius: minTouchSize / 2,
    flexDirection: 'row',
  },
  choices: { flexDirection: 'row', paddingRight: wp(8) },
  choice: {
    justifyContent: 'center',
    minHeight: minTouchSize,
    minWidth: minTouchSize,
    paddingHorizontal: wp(8),
  },
  chosen: { color: colors.accent },
});
