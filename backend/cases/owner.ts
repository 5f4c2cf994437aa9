/*
 * Gives tyre owners their cases: the vehicles that have some, a filtered page of them, and the
 * details of one. The first two read the same filter through `matching`, which also checks that
 * the owner asks for himself.
 */
import { type Context, Hono } from 'hono';

import { type OwnerCaseDetails, type OwnerCaseFilter } from '@/contract/cases';
import { type PlateRow } from '@/contract/filing';

import { type Case, casesOf } from '../filing/cases';
import { caseRecord, retailerContact, tyreFacts, tyreRecord } from '../filing/replyRecords';
import { body, id, list, nullable, number, oneOf, optional, query } from '../read';
import { pageOf, replyPage } from '../shared/paging';
import { users } from '../shared/people';
import { reply } from '../shared/replies';
import { checkOwner } from '../shared/rights';
import { type SignedIn } from '../shared/sessions';
import { noSuchCase } from '../validation/access';
import { ownCases } from './store';

export const ownerRoutes = new Hono<SignedIn>()
  .post('/account/:accountId/customer/tyre/case/vehicles', async (c) => {
    // A registration without a vehicle adds nothing here.
    const all = (await matching(c)).flatMap(({ tyre }) => tyre.registration.vehicle ?? []);
    // Keyed by vehicle id, so two cases for one vehicle give a single row.
    const plates = new Map(all.map((one) => [Number(one.customerVehiclesId), one.plateNumber]));
    return replyPage(c, [...plates], ([id, plateNumber]): PlateRow => ({ id, plateNumber }));
  })
  .post('/account/:accountId/customer/tyre/cases', async (c) =>
    reply(
      c,
      pageOf(c, await matching(c), (one) => caseRecord(c.var.programme, one)),
    ),
  )
  .get('/account/:accountId/customer/tyre/case/detail', (c) => {
    const { programme, session } = c.var;
    const { caseId } = query(c, { caseId: number });
    // The search covers the cases open to this session, so another owner's case is reported like a
    // missing one.
    const one = casesOf(programme, session).find(({ id }) => id === caseId);
    if (!one) throw noSuchCase;
    const { operatorId, operatorType, tyre } = one;
    // Finds a name only when an employee handled the case. For another operator type the reply
    // leaves `retailerSubAccount` undefined.
    const employee = users(programme).find(
      ({ role, retailerSubAccount }) =>
        role === operatorType && retailerSubAccount?.id === Number(operatorId),
    )?.retailerSubAccount;
    return reply<OwnerCaseDetails>(c, {
      ...caseRecord(programme, one),
      vehicle: { plateNumber: tyre.registration.vehicle?.plateNumber },
      operatorType,
      retailerSubAccount: employee && { name: employee.name, displayName: employee.displayName },
      registrationItem: tyreFacts(tyreRecord(programme, tyre)),
      retailer: retailerContact(programme, one.retailerId),
    });
  });

async function matching(c: Context<SignedIn>): Promise<Case[]> {
  const sent = await body<OwnerCaseFilter>(c, {
    customerId: id,
    customerVehicleId: optional(id),
    productType: optional(oneOf('PLT', 'TT')),
    status: nullable(number),
    statusArr: list(number),
  });
  checkOwner(c.var.session, sent);
  const { customerVehicleId: vehicleId, productType } = sent;
  return ownCases(c).filter(({ status, tyre }) => {
    const { vehicle } = tyre.registration;
    // A null status lets each case through, whatever `statusArr` holds. Otherwise the two add up:
    // status 3 with [5] matches 3 and 5. A case counts as `PLT` if its registration has a vehicle,
    // and as `TT` if not.
    return (
      (sent.status === null || [sent.status, ...sent.statusArr].includes(status)) &&
      (vehicleId === undefined || vehicle?.customerVehiclesId === Number(vehicleId)) &&
      (productType === undefined || productType === (vehicle ? 'PLT' : 'TT'))
    );
  });
}
