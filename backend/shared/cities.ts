/*
 * Looks up city names for a postal code by its leading digits, separately for each market.
 */
import { type Market } from '@/services/marketTable';

/**
 * The numeric keys of the table arrive here as strings, so KR `04524` matches the key `0`. Within
 * a market no key is a prefix of another, so the result holds one city or none.
 */
export const citiesOf = (market: Market, postalCode: string): string[] =>
  Object.entries(cities[market])
    .filter(([start]) => postalCode.startsWith(start))
    .map(([, city]) => city);

/** Cities by the first digits of their postal codes. */
const cities: Record<Market, Record<string, string>> = {
  AU: {
    20: 'Sydney',
    26: 'Canberra',
    30: 'Melbourne',
    40: 'Brisbane',
    50: 'Adelaide',
    60: 'Perth',
    70: 'Hobart',
  },
  IN: {
    11: 'New Delhi',
    40: 'Mumbai',
    50: 'Hyderabad',
    56: 'Bengaluru',
    60: 'Chennai',
    70: 'Kolkata',
  },
  MY: { 5: 'Kuala Lumpur', 10: 'Georgetown', 80: 'Johor Bahru' },
  JP: { 10: '東京都', 53: '大阪市', 60: '京都市' },
  TW: { 10: '臺北市', 11: '臺北市', 22: '新北市', 40: '臺中市', 80: '高雄市' },
  KR: { 0: '서울특별시', 22: '인천광역시', 41: '대구광역시', 48: '부산광역시' },
  TH: { 10: 'กรุงเทพมหานคร', 50: 'เชียงใหม่', 83: 'ภูเก็ต' },
};
