export const INHomePopups = (_: { pass: number }) => null;
