/*
 * Tracks whether the camera may be used, starting at 'pending' and moving on once the permission
 * request settles. The effect asks again only if `timeoutMs` changes, while a separate
 * subscription can still turn a refusal into 'granted'. A refusal and a timeout each open their
 * own prompt, and both prompts are given `goBack`.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import { showPermissionDenied } from '@/components/permissionDenied';
import { useTexts } from '@/i18n/useTexts';
import { askForCamera, type CameraAccess, whenCameraAllowed } from '@/platform/camera';
import { showPrompt } from '@/services/prompt';
import { isNetworkError } from '@/services/requestError';
import { withTimeout } from '@/services/timeout';

/**
 * Requests the camera permission on mount. If it is denied, shows a prompt that links to the
 * settings, and updates once the user grants it there. `timeoutMs` limits the wait for the result.
 */
export function useCamera(timeoutMs?: number): CameraAccess | 'pending' {
  const { t } = useTexts();
  const navigation = useNavigation();
  const [access, setAccess] = useState<CameraAccess | 'pending'>('pending');

  // Effect events see the latest texts and navigation without being dependencies, so a change in
  // either does not request the permission again.
  const showDenied = useEffectEvent(() => showPermissionDenied('camera', navigation.goBack));
  const showTimeout = useEffectEvent(() =>
    showPrompt({
      title: t('camera.warning'),
      message: t('common.error_messages.camera_permission_timeout'),
      confirm: { text: t('confirm'), action: navigation.goBack },
      cancel: false,
      onBack: navigation.goBack,
    }),
  );

  useEffect(() => {
    // The cleanup clears this flag, so a request that settles after unmounting neither sets state
    // nor opens a prompt.
    let mounted = true;
    const request = timeoutMs ? withTimeout(askForCamera(), timeoutMs) : askForCamera();
    request.then(
      (result) => {
        if (!mounted) return;
        setAccess(result);
        if (result === 'refused') showDenied();
      },
      (error: unknown) => {
        if (!mounted) return;
        const timedOut = isNetworkError(error);
        // An error that `isNetworkError` accepts is treated as the timeout; any other ends in
        // 'none' without a prompt.
        setAccess(timedOut ? 'refused' : 'none');
        if (timedOut) showTimeout();
      },
    );
    const unsubscribe = whenCameraAllowed(() => setAccess('granted'));
    return () => {
      mounted = false;
      unsubscribe();
    };
  }, [timeoutMs]);

  return access;
}
