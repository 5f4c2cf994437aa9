/**
 * Helpers for testing code that calls the service. Requests go to an in-process stand-in.
 *
 *     const { sent } = await openScreen('KRRegistrationTyre', { as: 'retailer' });
 *
 * To test code without a screen, import `startService` from `./service`, which loads no screens.
 */
export { screen } from '@testing-library/react-native';

export { type Sent, settle } from './network';
export * from './screens';
export * from './service';
export * from './user';
