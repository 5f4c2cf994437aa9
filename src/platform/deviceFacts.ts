import { modelId, osBuildFingerprint, osVersion } from 'expo-device';
import { Platform } from 'react-native';

/** The device details, in the format that the service expects. */
export const deviceFacts = () => ({
  os: Platform.OS,
  // On Android the service wants the API level (34), not the name of the release ("14").
  osVersion: Platform.OS === 'android' ? Platform.Version : (osVersion ?? ''),
  // Only Android has a build fingerprint. Elsewhere the model id is the best substitute.
  detail: osBuildFingerprint ?? String(modelId ?? ''),
});
