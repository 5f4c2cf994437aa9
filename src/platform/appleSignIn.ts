import { Platform } from 'react-native';

export interface AppleUser {
  /** Apple's identifier of the user for this app. */
  id: string;
  /** The identity token that Apple has signed. */
  token?: string;
  /** Apple provides the email and name on the first sign-in only. */
  email?: string;
  name?: string;
}

/** `refused`: the user or Apple cancelled. `unavailable`: the device doesn't support it. */
export type AppleSignInError = 'refused' | 'unavailable';

export const appleSignInOffered = (): boolean => Platform.OS === 'ios';

export async function signInWithApple(): Promise<AppleUser | AppleSignInError> {
  const apple = await import('expo-apple-authentication');
  if (!(await apple.isAvailableAsync())) return 'unavailable';
  try {
    const { user, identityToken, email, fullName } = await apple.signInAsync({
      requestedScopes: [
        apple.AppleAuthenticationScope.FULL_NAME,
        apple.AppleAuthenticationScope.EMAIL,
      ],
    });
    return {
      id: user,
      token: identityToken ?? undefined,
      email: email ?? undefined,
      name: fullName ? apple.formatFullName(fullName) : undefined,
    };
  } catch (error) {
    return isCancellation(error) ? 'refused' : 'unavailable';
  }
}

const cancelCodes = ['ERR_REQUEST_CANCELED', 'ERR_CANCELED', 'ERR_REQUEST_UNKNOWN'];

const isCancellation = (error: unknown) =>
  error instanceof Error && 'code' in error && cancelCodes.includes(String(error.code));
