import { modelId, osBuildFingerprint, osVersion } from 'expo-device';
import { Platform } from 'react-native';

/** The device as the service's records name it. */
export const deviceFacts = () => ({
  os: Platform.OS,
  // On Android the service wants the API level (34), not the name of the release ("14").
  osVersion: Platform.OS === 'android' ? Platform.Version : (osVersion ?? ''),
  // Only Android has a fingerprint; elsewhere the model tells most.
  detail: osBuildFingerprint ?? String(modelId ?? ''),
});
