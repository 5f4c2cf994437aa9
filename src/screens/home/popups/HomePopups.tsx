export const HomePopups = (_: { pass: number; rewardRuns: number }) => null;
