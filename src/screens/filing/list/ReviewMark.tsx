/*
 * Shows a small icon button for a review status and, once pressed, a dialog that explains it.
 * Whether the dialog is open is the sole state, kept separately by each mark.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { Dialog } from '@/components/Dialog';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, minTouchSize, type } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';

/** The icon of a tyre whose registration needs a review. Pressing it explains the status. */
export function ReviewMark({ mark }: { mark: 'waiting' | 'failed' }) {
  const { label, t } = useTexts();
  const [open, setOpen] = useState(false);
  // Everything but 'waiting' takes the failed texts, so a further status would need its own case.
  // `title` names both the button, for screen readers, and the dialog.
  const { icon, picture, title, message } =
    mark === 'waiting'
      ? {
          icon: images.validateIcon,
          picture: images.validateErrorIcon,
          title: t('register_tyre.registration_success.validate_tyre'),
          message: t('register_tyre.registration_success.validate_program'),
        }
      : {
          icon: images.validateFailIcon,
          picture: images.validateWhileFailIcon,
          title: label('reviewFailed'),
          message: label('reviewFailedTip'),
        };
  return (
    <>
      <IconButton label={title} picture={icon} onPress={() => setOpen(true)} style={styles.mark} />
      {open && (
        <Dialog
          title={title}
          picture={<Icon source={picture} size={56} />}
          onClose={() => setOpen(false)}
        >
          <Text style={styles.message}>{message}</Text>
        </Dialog>
      )}
    </>
  );
}

/**
 * With a touch size of 40, say, the margin is -10 on each side, so the button takes up 20 less in
 * the layout.
 */
const styles = StyleSheet.create({
  // Keeps the full touch target without making the card's header taller.
  mark: { margin: -minTouchSize / 4 },
  message: { ...type.note, color: colors.soft, textAlign: 'center' },
});
