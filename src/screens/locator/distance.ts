import { type Position } from '@/contract/locator';
import { type Translate } from '@/i18n/useTexts';

/** Formats a distance: whole metres up to 1 km, then kilometres with one decimal. */
export function distanceText(t: Translate, metres: number | undefined, zeroIsNear = false): string {
  if (metres === undefined || (metres === 0 && !zeroIsNear))
    return t('select_your_retailer.unknown');
  return metres > 1000
    ? (Math.round(metres / 100) / 10).toFixed(1) + t('select_your_retailer.km')
    : Math.round(metres) + t('select_your_retailer.m');
}

/** Whether two positions are less than about 100 metres apart. */
export const isNear = (one: Position, other: Position): boolean =>
  Math.hypot(one.latitude - other.latitude, one.longitude - other.longitude) < 0.001;
