/*
 * Turns Apple sign-in off in browsers: never offered, and always `unavailable`.
 */
import { type AppleSignInError, type AppleUser } from './appleSignIn';

export const appleSignInOffered = (): boolean => false;

export const signInWithApple = async (): Promise<AppleUser | AppleSignInError> => 'unavailable';
