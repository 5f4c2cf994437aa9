/*
 * Turns the name of a denied permission into a prompt that either leads to the device's settings
 * or is cancelled. The cancel button and the back action share one optional callback, so a caller
 * handles both the same way.
 */
import { t } from '@/i18n';
import { label } from '@/i18n/labels';
import { openDeviceSettings } from '@/platform/deviceSettings';
import { showPrompt } from '@/services/prompt';

/**
 * Each entry is a function, so its texts are looked up when the prompt is shown and not when the
 * module loads.
 */
const texts = {
  camera: () => ({
    title: t('camera.warning'),
    message: t('common.error_messages.no_camera_permission'),
  }),
  photos: () => ({
    title: t('switch_avatar.warning'),
    message: t('common.error_messages.no_media_permission'),
  }),
  location: () => ({
    title: t('retailer_location.warning'),
    message: t('common.error_messages.no_location_permission'),
  }),
  exactLocation: () => ({
    title: t('retailer_location.warning'),
    message: label('exactLocationNeeded'),
  }),
};

/** Shows a prompt about a denied permission, with a button that opens the device's settings. */
export const showPermissionDenied = (what: keyof typeof texts, onCancel?: () => void) =>
  showPrompt({
    ...texts[what](),
    confirm: { text: t('confirm'), action: () => void openDeviceSettings() },
    cancel: { text: t('cancel'), action: onCancel },
    onBack: onCancel,
  });
