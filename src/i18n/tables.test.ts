/*
 * Guards the translation tables against drifting from English. `leavesOf` flattens each table into
 * a map from dotted key to text or list, and both tests work on those maps. The first compares the
 * key sets of the tables in `keySets` with the differences recorded there, in both directions. The
 * second compares each text with its English model in kind, list length, placeholders and
 * emptiness. Adding or removing a key in `en` or in a table therefore usually means updating the
 * lists here too.
 */
import { en } from './en';
import en_AU from './en_AU';
import en_IN from './en_IN';
import en_TH from './en_TH';
import ja from './ja';
import ko from './ko';
import { lastResort } from './lastResort';
import ms from './ms';
import ms_MY from './ms_MY';
import th from './th';
import type { TextTree } from './types';
import zh from './zh';
import zhHant from './zh-Hant';

/**
 * The shape test runs on all of these, but only those with an entry in `keySets` have their exact
 * keys checked. The names double as test titles and as the prefix in the exception lists below.
 */
const tables: Record<string, TextTree> = {
  en_AU,
  en_IN,
  en_TH,
  ja,
  ko,
  ms,
  ms_MY,
  th,
  zh,
  'zh-Hant': zhHant,
};

// Each entry in these lists is the key of one text, or of a whole group.
const indianTruckTyres = [
  'register_tt',
  'register_tyre.header_step.select_retailer',
  'register_tyre.header_step.select_dealer',
];
/**
 * Keys of `en` that every entry of `keySets` lists as lacked. Once one of those tables gains such
 * a text, its name must move from here into the lists of the others.
 */
const inNoTable = [
  ...indianTruckTyres,
  'card.issue.error.required_items_tip',
  'card.issue.error.number_format_tip',
  'my_profile.display_name',
];
/**
 * Lacked by every table in `keySets` except `zh-Hant`.
 */
const vehicleFieldsAndSteps = [
  'common.name.vehicleInfo.tyreBrand',
  'common.name.vehicleInfo.dotweek',
  'common.placeholder.vehicleInfo.dot',
  'common.placeholder.vehicleInfo.dotweek',
  'common.placeholder.vehicleInfo.tyreBrand',
  'common.previous',
  'common.next',
  'mileage.placeholder',
  'mileage.zero_mileage_complaint',
];
/**
 * Lacked by `zh`, `ja` and `ko`. The first three names are whole groups, so a new English text in
 * them needs no change here.
 */
const normalWarranty = [
  'customer',
  'extended_warranty',
  'normal_warranty',
  'register_tyre.carInfo_step',
  'register_tyre.step_three.manualInputToast',
];
/**
 * Lacked by `ja`, `ko` and `th`. The spelling has to match the keys in the tables, even where it
 * looks odd.
 */
const taiwaneseTowing = [
  'coupon_detail.welfare_desc',
  'coupon_detail.welfare_title',
  'coupon_detail.welfare_phone',
  'coupon_detail.welfare_name',
  'coupon_detail.policy_note_one',
  'coupon_detail.policy_note_two',
  'coupon_detail.polict_note_three',
  'coupon_detail.policy',
  'coupon_detail.trailer_service',
  'agree_button',
  'wait_button',
];
/**
 * Extra keys of `zh-Hant` and `th`, which `en` doesn't have.
 */
const normalWarrantyTexts = [
  'common.return',
  'normal_warranty.header_title',
  'normal_warranty.step_bar',
  'normal_warranty.case_number',
  'normal_warranty.tip',
  'normal_warranty.case_status',
  'normal_warranty.placeholder',
  'upload_images.remove_reason',
  'tread_depth.original_tread_depth',
];

/**
 * Extra keys of every table in `keySets` except `ja`.
 */
const mileageRules = [
  'validate.original_mileage',
  'validate.mileage_min_tip',
  'validate.mileage_exceed_tip',
];

/** For each Asian table: the English keys that it lacks, and the extra keys that it has. */
const keySets: Record<string, { lacked: string[]; extra: string[]; leaves: number }> = {
  zh: {
    leaves: 758,
    lacked: [
      ...inNoTable,
      'dot_verification.dot_required_tip',
      ...vehicleFieldsAndSteps,
      ...normalWarranty,
    ],
    extra: ['validate.mileage_max', ...mileageRules, 'invitation.reminder'],
  },
  'zh-Hant': {
    leaves: 802,
    lacked: [...inNoTable, 'dot_verification.dot_required_tip'],
    extra: [
      'invitation.verification.error.title',
      ...normalWarrantyTexts,
      'common.tips.otp_remark_registration',
      'common.tips.otp_remark_validate',
      'common.delete',
      ...mileageRules,
      'common.remarks.serialNumber',
      'sign_in.sendToConsumer',
      'sign_in.sent',
      'sign_in.s',
      'register_tyre.step_two.sendToConsumer',
      'register_tyre.step_two.sent',
      'case_details.ostrel_compensate_title',
      'invitation.history.desc',
    ],
  },
  ja: {
    leaves: 741,
    lacked: [...inNoTable, ...vehicleFieldsAndSteps, ...normalWarranty, ...taiwaneseTowing],
    extra: [],
  },
  ko: {
    leaves: 757,
    lacked: [
      ...inNoTable,
      'dot_verification.dot_required_tip',
      ...vehicleFieldsAndSteps,
      ...normalWarranty,
      ...taiwaneseTowing,
      'my_cases.case_status.3',
      'my_cases.case_status.4',
      'register_tyre.step_three.mileage_max',
      'mileage.title',
      'mileage.original_mileage',
      'mileage.km',
    ],
    extra: [
      'invitation.verification.error.title',
      'complete_profile_tip',
      'select_retailer_reminder',
      'goback',
      'kakao_feedback',
      'website_feedback',
      'pii_agreement_tip',
      'my_registartions.header_select.case_filed',
      'my_registartions.header_select.discard',
      'my_registartions.list_details_status.7',
      'my_registartions.initial_mileage',
      ...mileageRules,
      'register_tyre.submit_tip',
      'policy.title',
      'policy.policy_three',
      'policy.show_detail',
      'sign_in.send_kr',
      'sign_in.s',
      'about_marvek_rallo.website.KR',
      'tread_depth.original_tread_depth',
    ],
  },
  th: {
    leaves: 766,
    lacked: [
      ...inNoTable,
      'dot_verification.dot_required_tip',
      ...vehicleFieldsAndSteps,
      ...taiwaneseTowing,
      'common.default_unknown',
      'common.error_messages.5013',
      'my_registartions.unavailable_purchase_date',
      'homeindex.registration',
      'serviceCard.list.category',
      'serviceCard.delete',
      'serviceCard.redeem',
      'addCardType.validation',
    ],
    extra: [
      'invitation.verification.error.title',
      ...normalWarrantyTexts,
      'common.tips.otp_remark_registration',
      'select_vehicle_brand_tip',
      'select_vehicle_model_tip',
      'brand_model_required_tip',
      'customer_brand_model_required_tip',
      'my_registartions.header_select.case_filed',
      'my_registartions.header_select.discard',
      'my_registartions.list_details_status.7',
      'my_cases_retailer.select.discard',
      'confirm_your_info_end.batch_file_case_result_info',
      ...mileageRules,
      'register_tyre.step_two.get_code',
      'register_tyre.step_two.sendToConsumer',
      'register_tyre.step_two.sent',
      'policy.terms_condition',
      'policy.and',
      'sign_in.second',
      'about_marvek_rallo.website.TH',
      'complete_your_info.field',
      'complete_your_info.placeholder',
      'serviceCard.ServiceCardDetail.dateSelect.-1',
    ],
  },
};

/** Texts that are empty on purpose, because a neighbouring text contains the whole sentence. */
const emptyOnPurpose = [
  'ja my_qrcode.info1',
  'ko splash.further',
  'th my_qrcode.info2',
  'zh-Hant select_your_retailer.unknown',
];
/** Texts with a placeholder that English lacks. Their callers pass its value in every language. */
const ownPlaceholders = ['zh-Hant NewMyProfile.pointsInfo.describe'];

/**
 * The key test compares with `en` alone, so a key that only `lastResort` defines counts as extra
 * there.
 */
const english = leavesOf(en);
/**
 * Later entries win in a `Map`, so where both tables define a key, the text of `en` is the model.
 */
const allEnglish = new Map([...leavesOf(lastResort), ...english]);

test.each(Object.entries(keySets))(
  '%s has exactly its keys',
  (locale, { lacked, extra, leaves }) => {
    const keys = [...leavesOf(tables[locale]).keys()];
    // `lacking` and `own` are the two halves of the difference: English keys that are absent here,
    // and keys here that are absent in English.
    const lacking = [...english.keys()].filter((key) => !keys.includes(key));
    const own = keys.filter((key) => !english.has(key));

    // Each pair of checks works both ways: the first finds a difference that no list mentions, the
    // second a listed name that no longer matches any difference.
    expect(lacking.filter((key) => !covers(lacked, key))).toEqual([]);
    expect(lacked.filter((name) => !lacking.some((key) => covers([name], key)))).toEqual([]);
    expect(own.filter((key) => !covers(extra, key))).toEqual([]);
    expect(extra.filter((name) => !own.some((key) => covers([name], key)))).toEqual([]);
    // A group name hides changes inside the group, which the count reveals. If `ko` gained one
    // English text of `normal_warranty` while still lacking the rest, the four checks above would
    // pass, but there would be 758 leaves instead of 757.
    expect(keys).toHaveLength(leaves);
  },
);

test.each(Object.entries(tables))('%s matches the shape of English', (locale, table) => {
  // Collected rather than asserted one at a time, so a single run reports every mismatch in the
  // table.
  const errors: string[] = [];
  for (const [key, value] of leavesOf(table)) {
    const model = allEnglish.get(key);
    // A key without an English model has nothing to be compared with. Whether it may exist is for
    // the key test to decide.
    if (model === undefined) continue;
    const at = `${locale} ${key}`;
    if (Array.isArray(value) !== Array.isArray(model)) errors.push(`${at}: text or list`);
    if (Array.isArray(value) && value.length !== model.length) errors.push(`${at}: length`);
    // Interpolating the sorted arrays turns them into comparable strings. A translation may
    // reorder its placeholders, but not drop, add or rename one.
    if (`${placeholders(value)}` !== `${placeholders(model)}` && !ownPlaceholders.includes(at)) {
      errors.push(`${at}: placeholders`);
    }
    if (isEmpty(value) && !isEmpty(model) && !emptyOnPurpose.includes(at)) {
      errors.push(`${at}: empty`);
    }
  }
  expect(errors).toEqual([]);
});

/**
 * Recurses through the groups, and `path` carries the prefix including its final dot: `{ common: {
 * next: 'Next' } }` gives the single key `common.next`. A list is one leaf however long it is, and
 * an empty group contributes none.
 */
function leavesOf(tree: TextTree, path = ''): Map<string, string | readonly string[]> {
  return new Map(
    Object.entries(tree).flatMap(([name, value]) => {
      if (value === undefined) return [];
      // The pair sits in an outer array because `flatMap` removes one level, which would otherwise
      // split key and value.
      if (typeof value === 'string' || isList(value)) return [[path + name, value] as const];
      return [...leavesOf(value, `${path}${name}.`)];
    }),
  );
}

/**
 * `Array.isArray` alone doesn't narrow a readonly array out of the union, so this guard is what
 * lets `leavesOf` recurse with a plain `TextTree`.
 */
function isList(value: TextTree | readonly string[]): value is readonly string[] {
  return Array.isArray(value);
}

/**
 * The dot keeps a name from matching its longer neighbours: `coupon_detail.policy` covers itself
 * and anything below it, but not `coupon_detail.policy_note_one`.
 */
function covers(names: string[], key: string) {
  return names.some((name) => key === name || key.startsWith(`${name}.`));
}

/**
 * A list is joined into one string first, so its placeholders are compared as a whole and not per
 * entry. Repeats are kept: using `%{counts}` twice differs from using it once.
 */
function placeholders(value: string | readonly string[]) {
  return [...`${value}`.matchAll(/%\{\w+\}/g)].map(([name]) => name).sort();
}

/**
 * Wrapping and flattening treats a text as a list of one. A list counts as empty as soon as one
 * entry is, while a list without entries doesn't.
 */
function isEmpty(value: string | readonly string[]) {
  return [value].flat().some((text) => text === '');
}
