import { modelId, osBuildFingerprint, osVersion } from 'expo-device';
import { Platform } from 'react-native';

/** The device as the service's records name it. */
export const deviceFacts = () => ({
  os: Platform.OS,
  osVersion: osVersion ?? '',
  // Only Android has a fingerprint; elsewhere the model tells most.
  detail: osBuildFingerprint ?? String(modelId ?? ''),
});
