let latest: object | undefined;

/**
 * Call it when a sign-in begins. The returned function tells whether no other has begun since: the
 * user can go back and sign in again, and a late response to the first must not replace that.
 */
export function beginSignIn(): () => boolean {
  const attempt = {};
  latest = attempt;
  return () => latest === attempt;
}
