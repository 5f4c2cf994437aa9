/**
 * The one way to test what speaks to the service: through the stand-in, inside the test's process.
 *
 *     const { sent } = await openScreen('KRRegistrationTyre', { as: 'retailer' });
 *
 * Code without a screen takes `startService` from `./service`, which loads no screens.
 */
export { screen } from '@testing-library/react-native';

export { type Sent, settle } from './network';
export * from './screens';
export * from './service';
export * from './user';
