import { CaseStatus } from '@/contract/cases';
import { coversAllTyres, RegistrationItemStatus } from '@/contract/filing';
import { type Id } from '@/contract/read';
import { type Role } from '@/contract/session';
import { type EvidenceItem } from '@/contract/validation';

import { examplesOf, exampleTyreId } from '../registration/examples';
import { type Tyre, tyreById } from '../registration/registrations';
import { type Warranty } from '../registration/warranties';
import { newId, perMarket, type Programme } from '../shared/programme';
import { belongsTo } from '../shared/rights';
import { type Session } from '../shared/sessions';
import { daysFrom } from '../shared/time';
import { notifyFiled } from './caseNews';

/**
 * A warranty case on one tyre. A case for all tyres of a registration (JP) is stored as one `Case`
 * per tyre, all with the same number. This is the stored object: mutate it to update the case.
 */
export interface Case {
  id: number;
  caseNumber: string;
  status: CaseStatus;
  /** Its `registration` has the owner, the vehicle and the purchase. */
  tyre: Tyre;
  /** The retailer who validates the case, not always the one who registered the tyre. */
  retailerId: number;
  operatorId?: Id;
  operatorType: Role;
  /** Chosen when the case is validated; in JP, when it is filed. */
  warranty?: Warranty;
  createdAt: string;
  /** The deadline for validating the case. */
  expiresAt: string;
  ochComplaintNumber?: string;
  /** The tyre's DOT code has passed its check. */
  dotValidated?: boolean;
  /** What the retailer submitted to validate the case. Seeded cases have none. */
  validation?: { at: string; evidence: EvidenceItem[]; mileage?: string; goodWill?: boolean };
}

/** KR's QR code screen tells the user that they have seven days. */
const daysToValidate = ({ market }: Programme) => (market === 'KR' ? 7 : 14);

/** Newest first. */
export const cases = perMarket<Case[]>(exampleCases);

export const caseById = (programme: Programme, id: Id): Case | undefined =>
  cases(programme).find((one) => one.id === Number(id));

/** Finds cases by number. A case for all tyres of a registration returns one entry per tyre. */
export const casesByNumber = (programme: Programme, caseNumber: string): Case[] =>
  cases(programme).filter((one) => one.caseNumber === caseNumber);

/** An owner's cases, or those of a retailer's store. */
export const casesOf = (programme: Programme, session: Session): Case[] =>
  cases(programme).filter(({ tyre, retailerId }) =>
    belongsTo(session, { customerId: tyre.registration.customer.id, retailerId }),
  );

type Filing = Pick<Case, 'retailerId' | 'operatorId' | 'operatorType' | 'warranty'>;

/** Files a case on these tyres under one number. The caller must check that this is allowed. */
export function fileCase(programme: Programme, tyres: Tyre[], filing: Filing): Case[] {
  const caseNumber = String(20_000_000 + newId(programme));
  const createdAt = new Date().toISOString();
  const filed = tyres.map((tyre): Case => {
    tyre.status = RegistrationItemStatus.CASE_FILED;
    return {
      ...filing,
      id: newId(programme),
      caseNumber,
      status: CaseStatus.PENDING_TO_SUBMIT,
      tyre,
      createdAt,
      expiresAt: daysFrom(createdAt, daysToValidate(programme)),
    };
  });
  cases(programme).unshift(...filed);
  notifyFiled(programme, filed[0]);
  return filed;
}

function exampleCases(programme: Programme): Case[] {
  const japan = programme.market === 'JP';
  return examplesOf(programme.market).flatMap(({ number, tyres, oneCase }) =>
    tyres.flatMap(({ case: status }, place): Case[] => {
      const tyre = tyreById(programme, exampleTyreId(number, place));
      if (!status || !tyre) return [];
      const { retailerId, operatorId, operatorType, registeredAt } = tyre.registration;
      const together = japan && oneCase === true;
      const validated = status !== CaseStatus.PENDING_TO_SUBMIT;
      const cover = tyre.covers.find(({ warranty }) => coversAllTyres(warranty.type) === together);
      const createdAt = daysFrom(registeredAt, 6);
      return [
        {
          id: 30_000_000 + tyre.id,
          caseNumber: `9${together ? exampleTyreId(number, 0) : tyre.id}`,
          status,
          tyre,
          retailerId,
          operatorId,
          operatorType,
          warranty: japan || validated ? cover?.warranty : undefined,
          createdAt,
          expiresAt: daysFrom(
            createdAt,
            status === CaseStatus.EXPIRED ? 0 : daysToValidate(programme),
          ),
          ochComplaintNumber: programme.market === 'IN' && validated ? `OCH${tyre.id}` : undefined,
        },
      ];
    }),
  );
}
