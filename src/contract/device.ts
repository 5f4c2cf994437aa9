import { id, optional, type Shape, text } from './read';

/** From which device and which version of the app a request comes. */
export const deviceFields = {
  os: optional(text),
  osVersion: optional(id),
  appVersion: optional(text),
  deviceDetail: optional(text),
};

export type DeviceDetails = Shape<typeof deviceFields>;
