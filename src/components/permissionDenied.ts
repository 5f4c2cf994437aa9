import { t, type TextKey } from '@/i18n';
import { openDeviceSettings } from '@/platform/deviceSettings';
import { showPrompt } from '@/services/prompt';

const texts = {
  camera: { title: 'camera.warning', message: 'common.error_messages.no_camera_permission' },
  photos: { title: 'switch_avatar.warning', message: 'common.error_messages.no_media_permission' },
  location: {
    title: 'retailer_location.warning',
    message: 'common.error_messages.no_location_permission',
  },
} satisfies Record<string, { title: TextKey; message: TextKey }>;

/** Shows a prompt about a denied permission, with a button that opens the device's settings. */
export const showPermissionDenied = (what: keyof typeof texts, onCancel?: () => void) =>
  showPrompt({
    title: t(texts[what].title),
    message: t(texts[what].message),
    confirm: { text: t('confirm'), action: () => void openDeviceSettings() },
    cancel: { text: t('cancel'), action: onCancel },
    onBack: onCancel,
  });
