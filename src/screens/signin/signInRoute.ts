/*
 * Finds the sign-in route for a market and a role.
 */
import { type Market } from '@/services/markets';
import { type RouteName } from '@/services/routes';

import { type Role } from './roles';

const usual = { customer: 'ConsumerLogin', retailer: 'RetailerLogin' } as const;

/**
 * `satisfies` makes a missing market or an unknown route name a type error, while `as const` keeps
 * the exact names for `navigate`.
 */
const routes = {
  AU: usual,
  IN: usual,
  MY: usual,
  JP: usual,
  TW: { customer: 'TWConsumerLogin', retailer: 'TWRetailerLogin' },
  KR: { customer: 'KRConsumerLogin', retailer: 'KRRetailerLogin' },
  TH: { customer: 'THConsumerLogin', retailer: 'THRetailerLogin' },
} as const satisfies Record<Market, Record<Role, RouteName>>;

export const signInRoute = (side: Role, market: Market) => routes[market][side];
