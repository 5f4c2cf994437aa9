/*
 * Validates a tyre against named rules, which the caller passes as a list in the order of its
 * market. Each rule returns a message or undefined, and `firstTyreError` stops at the first
 * message, so one error is shown at a time. Some rules ask the service, and they differ in whether
 * a failed request lets the tyre pass or rejects the whole check. `fieldOf` then tells where to
 * show the error.
 */
import { checkProgramme, getProduct, isTyreRegistered } from '@/api/registration';
import { t, tCode } from '@/i18n';
import { isBefore, isDotWeek } from '@/services/dotWeek';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { type Tyre, type TyreEntry, type TyreRule } from './types';

/** A tyre and everything that the rules need to validate it. */
export interface RuleContext {
  tyre: Tyre;
  /** The accepted tyres at the other positions. */
  others: Tyre[];
  /**
   * Decides how the registration check sends empty values, and whether it sends a DOT code at all.
   */
  entry: TyreEntry;
  /**
   * A switch that is missing counts as off.
   */
  settings: RegistrationSettings;
  /** Patterns that can't be registered. */
  blacklist: string[];
}

export interface TyreError {
  rule: TyreRule;
  message: string;
  /** The user may accept the tyre anyway. */
  warning?: boolean;
}

/** Runs the rules in order and returns the first error. Rejects if a required request fails. */
export async function firstTyreError(
  rules: TyreRule[],
  context: RuleContext,
): Promise<TyreError | undefined> {
  // The rules run one after another, so a rule that sends a request isn't reached while an earlier
  // one fails.
  for (const rule of rules) {
    const message = await tyreRules[rule](context);
    if (message) return { rule, message, warning: warnings.includes(rule) };
  }
  return undefined;
}

/** Returns the field at which a rule's error is shown. */
export function fieldOf(rule: TyreRule, { pattern }: Tyre): string | undefined {
  // This rule covers four details. The pattern is reported first, and the size only once there is
  // a pattern.
  if (rule === 'complete') return pattern ? 'size' : 'pattern';
  return fields[rule];
}

/**
 * The week has no field of its own here, so its errors appear at the DOT code. The two rules that
 * only warn have no field.
 */
const fields: Partial<Record<TyreRule, string>> = {
  serialPhoto: 'serialPhoto',
  notBlacklisted: 'pattern',
  dotGiven: 'dot',
  weekGiven: 'dot',
  weekGivenWithDot: 'dot',
  weekValid: 'dot',
  dotWeekInOrder: 'dot',
  serialGiven: 'serialNumber',
  serialLength: 'serialNumber',
  serialFull: 'serialNumber',
  serialFullWhereRequired: 'serialNumber',
  serialFullUnlessDot: 'serialNumber',
  notTwice: 'serialNumber',
  notRegistered: 'serialNumber',
  known: 'serialNumber',
};

const warnings: TyreRule[] = ['programme', 'extendedWarranty'];

/** Returns an error message, or undefined if the tyre passes. */
type Rule = (context: RuleContext) => string | undefined | Promise<string | undefined>;

const unless = (valid: unknown, message: string) => (valid ? undefined : message);
/**
 * These are functions so that the text is looked up at each check and not once when the module
 * loads.
 */
const incomplete = () => t('required_items_tip');
const badWeek = () => t('consumer_register_tyre.format_dotweek');
const badSerial = () => t('barcode_validation');

/**
 * With 2018 as the first year, 0317 is refused and 0319 is accepted.
 */
const weekFits = ({ tyre, settings }: RuleContext) =>
  isDotWeek(tyre.dotWeek, settings.year_of_dotweek);

const tyreRules: Record<TyreRule, Rule> = {
  complete: ({ tyre }) =>
    unless(tyre.pattern && tyre.section && tyre.aspect && tyre.rim, t('psar_required_tip')),

  // A photo is demanded only if both settings are on.
  serialPhoto: ({ tyre, settings }) =>
    unless(
      tyre.serialNumberImage ||
        !settings.serial_nubmer_image ||
        !settings.serial_nubmer_image_required,
      incomplete(),
    ),

  notBlacklisted: ({ tyre, blacklist }) =>
    unless(!blacklist.includes(tyre.pattern), t('selected_pattern_in_blacklist_tip')),

  dotGiven: ({ tyre }) => unless(tyre.dot, incomplete()),
  weekGiven: ({ tyre }) => unless(tyre.dotWeek, incomplete()),
  weekGivenWithDot: ({ tyre }) => unless(tyre.dotWeek || !tyre.dot, incomplete()),
  // An empty week passes here, so a market that needs one must also use a rule that demands it.
  weekValid: (context) => unless(!context.tyre.dotWeek || weekFits(context), badWeek()),
  // A DOT code without a week is reported as a bad week, not as a missing entry. A tyre with
  // neither passes.
  dotWeekInOrder: (context) =>
    unless(!(context.tyre.dot || context.tyre.dotWeek) || weekFits(context), badWeek()),

  serialGiven: ({ tyre, settings }) =>
    unless(tyre.serialNumber || settings.tyre_identify === 'dot', incomplete()),
  // Accepts an empty serial number, unlike `serialFull`.
  serialLength: ({ tyre }) =>
    unless(!tyre.serialNumber || tyre.serialNumber.length === 10, badSerial()),
  serialFull: ({ tyre }) => unless(tyre.serialNumber.length === 10, badSerial()),
  serialFullWhereRequired: ({ tyre, settings }) =>
    unless(tyre.serialNumber.length === 10 || !settings.serial_number_required, badSerial()),
  // When tyres are identified by DOT code, even a partial serial number such as "123" passes.
  serialFullUnlessDot: ({ tyre, settings }) =>
    unless(tyre.serialNumber.length === 10 || settings.tyre_identify === 'dot', badSerial()),

  // Tyres without a serial number are not duplicates of each other.
  notTwice: ({ tyre, others }) =>
    unless(
      !tyre.serialNumber || others.every((other) => other.serialNumber !== tyre.serialNumber),
      t('consumer_register_tyre.add_same_tip'),
    ),

  async notRegistered({ tyre, entry, settings }) {
    if (settings.enable_duplicated_registration) return undefined;
    // Markets without a manual form send the string "null" for an empty field.
    const empty = entry.manual ? '' : 'null';
    // A failed request isn't caught, so it rejects the whole check. Markets without a DOT field
    // pass undefined for it, not an empty value.
    const registered = await isTyreRegistered(
      tyre.serialNumber || empty,
      entry.dot === 'none' ? undefined : tyre.dot || empty,
    );
    return unless(!registered, t('consumer_register_tyre.tyre_has_register'));
  },

  async known({ tyre, settings }) {
    const enabled = settings.check_barcode_in_db && settings.tyre_identify !== 'dot';
    // A product id means that the look-up has already found this serial number.
    if (!enabled || !tyre.serialNumber || tyre.internalProductId) return undefined;
    // Null means that the service doesn't know the serial number. A failed request gives undefined
    // instead, which lets the tyre pass.
    const product = await getProduct(tyre.serialNumber).catch(() => undefined);
    return unless(product !== null, t('consumer_register_tyre.tyre_not_exist'));
  },

  async programme({ tyre, settings }) {
    const code = await programmeCode(tyre, settings);
    // Zero means success. A code without a text of its own, or no code, gets the default message.
    return unless(
      code === 0,
      tCode('common.error_messages', code ?? 'default') ?? t('common.error_messages.default'),
    );
  },

  async extendedWarranty({ tyre, settings }) {
    const { dotweek_limitation: limit } = settings;
    // A week before the limit settles it without a request: with the limit 0120, 0319 fails at
    // once, while 0121 goes on to the programme check.
    const entitled =
      !(limit && isBefore(tyre.dotWeek, limit)) && (await programmeCode(tyre, settings)) === 0;
    return unless(entitled, t('common.tips.no_ew_program_tip'));
  },
};

async function programmeCode(tyre: Tyre, settings: RegistrationSettings) {
  // With the check off, the result is the success code, so both rules that use it pass without a
  // request.
  if (!settings.check_program) return 0;
  const { aspect, pattern, rim, section } = tyre;
  return checkProgramme({ aspect, pattern, rim, section });
}
