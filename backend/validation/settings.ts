/*
 * Supplies case validation settings in which no approval by sales is required.
 */
import { type Settings } from '@/contract/settings';

export const validationSettings = () =>
  ({
    case_validation: { dot_skip_mapping: 2, require_sales_approve: { enabled: false } },
  }) satisfies Partial<Settings>;
