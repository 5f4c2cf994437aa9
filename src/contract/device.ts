import { id, optional, type Shape, text } from './read';

/** The device and app version that a request comes from. */
export const deviceFields = {
  os: optional(text),
  osVersion: optional(id),
  appVersion: optional(text),
  deviceDetail: optional(text),
};

export type DeviceDetails = Shape<typeof deviceFields>;
