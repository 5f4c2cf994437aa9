/*
 * Decides whether a registration may be stored, by throwing an error with the code for the first
 * rule it breaks. Passenger tyres go through `checkRegistration`, which adds the checks on the
 * buyer and the vehicle to `checkPassengerTyres`; truck tyres go through `checkTruckTyres`. Limits
 * and required fields come from the market's settings, while some rules are tied to named markets
 * in the code. Nothing is changed here, so the checks must run before the registration is saved.
 */
import {
  type RegisterOwnTruckTyres,
  type RegisterTruckTyres,
  type RegisterTyres,
  type RegistrationItem,
} from '@/contract/registration';

import { checkInvitation } from '../rewards/invitations';
import { checkPhone, unknownPerson, userByPhone } from '../shared/people';
import { type Programme } from '../shared/programme';
import { ApiError, invalid } from '../shared/replies';
import { checkOperator } from '../shared/rights';
import { type Session } from '../shared/sessions';
import { dayMs } from '../shared/time';
import { type Vehicle } from '../vehicles/data';
import { vehicleByPlate } from '../vehicles/onFile';
import { patterns } from './products';
import { isRegistered, rulesOf } from './registrations';

/**
 * Without the buyer's name, phone and email, so the shared checks can't come to depend on them.
 */
type PassengerTyres = Omit<RegisterTyres, 'customerName' | 'phone' | 'email'>;

/** Retailers and employees may only register for their own store, and under their own name. */
export function checkSender(session: Session, sent: RegisterTyres | RegisterTruckTyres) {
  // The ids are compared strictly, so the number 21 and the text '21' don't match. A user without
  // a retailer is refused for any `retailerId` that is sent.
  const { account, retailer } = session.user;
  if (sent.accountId !== account.id || sent.retailerId !== retailer?.id) {
    throw unknownPerson('retailer');
  }
  checkOperator(session, sent);
}

function checkItems(programme: Programme, items: { productId: string | null }[]) {
  if (items.length === 0) throw invalid('There are no tyres in this registration.');
  // Tyres without a serial number drop out here, so several of them don't count as duplicates of
  // each other.
  const numbers = items.flatMap(({ productId }) => productId || []);
  // `indexOf` gives the first position of a serial number, so a repeat is found at its second: for
  // A, B, A, index 2 differs from 0.
  const taken = numbers.find(
    (serial, index) => isRegistered(programme, serial) || numbers.indexOf(serial) !== index,
  );
  if (!taken) return;
  throw new ApiError(5010, {
    en: `The tyre ${taken} has already been registered.`,
    ja: `タイヤ ${taken} はすでに登録されています。`,
    ko: `타이어 ${taken}은(는) 이미 등록되어 있습니다.`,
    th: `ยาง ${taken} ลงทะเบียนแล้ว`,
    zh: `輪胎 ${taken} 已經登錄過。`,
  });
}

/** A vehicle with tyres under warranty can't be registered again, unless the settings allow it. */
export function checkWarranty(programme: Programme, vehicle?: Vehicle) {
  // A market without this setting forbids it, just as `enabled: false` does. A plate that isn't on
  // file has no vehicle and passes.
  const { allow_register_with_active_program: allowed } = rulesOf(programme);
  if (!vehicle?.underWarranty || allowed?.enabled) return;
  throw new ApiError(5014, {
    en: 'This vehicle still has a valid registration, so it cannot be registered again.',
    ja: 'この車両には有効な登録があるため、再登録できません。',
    ko: '이 차량은 유효한 등록이 있어 다시 등록할 수 없습니다.',
    th: 'รถคันนี้ยังมีการลงทะเบียนที่มีผลอยู่ จึงลงทะเบียนซ้ำไม่ได้',
    zh: '此車輛仍有有效的登錄，無法重複登錄。',
  });
}

function checkDate(programme: Programme, purchaseDate: string) {
  const { purchase_valid_period: days = 30 } = rulesOf(programme);
  // With 30 days, the age must lie between -1 and 31 days. An empty or unreadable date gives NaN,
  // which fails both comparisons and so ends in the error.
  const age = Date.now() - Date.parse(purchaseDate);
  // Allow an extra day at each end, since the buyer may be in another time zone.
  if (age > -dayMs && age < (days + 1) * dayMs) return;
  throw new ApiError(5025, 'The date of purchase lies outside the programme.');
}

/**
 * One object, created on loading and thrown by several checks, so don't add details of a request
 * to it.
 */
const noProof = new ApiError(5026, 'The proof of purchase is missing.');

/** Rejects a photo that is still a local file on the sender's device. */
function checkStored(photo: string) {
  // An empty string fails too, so callers check first that there is a photo.
  if (!/^https?:/.test(photo)) throw invalid('A photo has not been uploaded.');
}

function checkMileage(programme: Programme, { mileage, mileageImage }: PassengerTyres) {
  const { market } = programme;
  const rules = rulesOf(programme);
  // AU, MY and TH need the mileage whatever the setting says, IN and KR only if it is on, and JP
  // and TW not at all.
  const needed =
    ['AU', 'MY', 'TH'].includes(market) || (['IN', 'KR'].includes(market) && rules.check_mileage);
  if (needed && !mileage) throw new ApiError(5004, 'The mileage is missing.');
  if (['AU', 'IN', 'KR'].includes(market) && rules.check_mileage_photo && !mileageImage) {
    throw new ApiError(5100, 'The photo of the mileage is missing.');
  }
  // A photo that was sent is checked in every market, also where it is optional.
  if (mileageImage) checkStored(mileageImage);
}

function checkWheels(programme: Programme, items: RegistrationItem[]) {
  const { tyre_min: least = 1, tyre_max: most = 4 } = rulesOf(programme);
  if (items.length < least || items.length > most) {
    throw invalid(`A registration has from ${least} to ${most} tyres.`);
  }
  // A set drops repeats, so the wheels 1, 2, 2 leave two entries for three tyres and are refused.
  if (new Set(items.map(({ wheelPostion }) => wheelPostion)).size < items.length) {
    throw invalid('Two tyres are on the same wheel.');
  }
}

/**
 * Joins width, aspect ratio and rim into one key, such as "205,55,16". Two different sizes may be
 * mixed; a third is an error.
 */
function checkSizes(items: RegistrationItem[]) {
  const sizes = items.map((tyre) =>
    [tyre.productSection, tyre.productAspect, tyre.productRim].join(),
  );
  if (new Set(sizes).size > 2) throw new ApiError(40000, 'The sizes of the tyres do not match.');
}

/** The phone number must be valid, and must not belong to a retailer or an employee. */
export function checkCustomer(programme: Programme, phone: string) {
  checkPhone(programme, phone);
  if (userByPhone(programme, phone)?.retailer) {
    throw new ApiError(9002, 'This number belongs to a retailer.');
  }
}

export function checkTruckTyres(
  programme: Programme,
  sent: RegisterTruckTyres | RegisterOwnTruckTyres,
) {
  const rules = rulesOf(programme);
  // The settings choose which field counts as proof: the invoice number if it is required,
  // otherwise the uploaded document.
  const proof = rules.invoice_number_required ? sent.invoiceNumber : sent.proofOfPurchase;
  if (rules.check_invoice && !proof) throw noProof;
  if (sent.proofOfPurchase) checkStored(sent.proofOfPurchase);
  // Without `check_invoice` the date is optional, but a date that is sent must still be valid.
  // With it, a missing date becomes an empty string, which `checkDate` rejects.
  if (sent.purchaseDate || rules.check_invoice) checkDate(programme, sent.purchaseDate ?? '');
  if (sent.registrationItems.some(({ serialNumber, productId }) => serialNumber !== productId)) {
    throw invalid('A tyre has two serial numbers.');
  }
  checkItems(programme, sent.registrationItems);
}

/** Validates a registration sent by a retailer. */
export function checkRegistration(programme: Programme, sent: RegisterTyres) {
  // The vehicle comes last, so the sender hears about its warranty only once everything else is in
  // order.
  checkCustomer(programme, sent.phone);
  if (rulesOf(programme).postal_code_required && !sent.postalCode) {
    throw invalid('The postal code is missing.');
  }
  checkPassengerTyres(programme, sent);
  checkWarranty(programme, vehicleByPlate(programme, sent.plateNumber));
}

/**
 * The checks shared by retailers' and customers' registrations, with the error codes that the app
 * expects in each market.
 */
export function checkPassengerTyres(programme: Programme, sent: PassengerTyres) {
  // The order of the checks decides which code the app receives when several things are wrong, so
  // moving one can change the message that users see.
  const { market } = programme;
  const rules = rulesOf(programme);
  checkDate(programme, sent.purchaseDate);
  if (rules.purchase_proof_required && !sent.proofOfPurchase) throw noProof;
  if (sent.proofOfPurchase) checkStored(sent.proofOfPurchase);
  if (market === 'IN' && rules.invoice_number_required && !sent.invoiceNumber) {
    throw new ApiError(5026, 'The number of the invoice is missing.');
  }
  if (market === 'MY') {
    if (!sent.manufacturerId) throw new ApiError(12006, 'The manufacturer is missing.');
    if (!sent.modelId) throw new ApiError(12007, 'The model is missing.');
  }
  checkMileage(programme, sent);
  checkWheels(programme, sent.registrationItems);
  if (['MY', 'TH', 'KR', 'TW'].includes(market)) {
    checkSizes(sent.registrationItems);
    // A customer id of null, 0 or an empty string becomes undefined, meaning that no customer is
    // known yet.
    if (sent.inviteCode)
      checkInvitation(programme, sent.inviteCode, Number(sent.customerId) || undefined);
  }
  // Names are compared exactly, including case, and a tyre without a pattern passes.
  const forbidden = patterns.filter(({ blacklisted }) => blacklisted).map(({ pattern }) => pattern);
  if (sent.registrationItems.some(({ productPattern }) => forbidden.includes(productPattern))) {
    throw new ApiError(5011, 'A pattern among the tyres cannot be registered.');
  }
  checkItems(programme, sent.registrationItems);
}
