import { type Validation } from '@/api/validation';
import { type EvidenceForm } from '@/components/evidence/evidence';
import { type SendLabels, sendLabels } from '@/components/smsCode/sendLabels';
import { DotStatus } from '@/contract/validation';
import { type TextKey } from '@/i18n';
import { type Market } from '@/services/markets';

/** The configuration of a validation route. There is one per market, and two for JP. */
export interface ValidationMarket {
  code: Market;
  /** The case is for all tyres of a registration, whose DOT codes are checked together. */
  allTyres?: true;
  /** The SMS verification of the owner's number. Undefined if the market has none. */
  sms?: { labels: SendLabels; button: 'inline' | 'wide' | 'besideMobile'; remark?: TextKey };
  showsInvoice?: true;
  dot: DotRules;
  /** Adds the step for choosing a programme. Undefined if it is chosen when the case is filed. */
  caseTypes?: { continuesWithNone?: true };
  evidence: EvidenceForm;
  /** The name of the rule whose dialog shows the case number, to be written on the tyre. */
  numberedRule?: string;
  /** The fields shown below the evidence rules. */
  extraFields?: 'goodWillAndMileage' | 'comment';
  path: Validation['path'];
  draft?: { withoutOperator?: true; programNameOfRule?: true };
}

interface DotRules {
  /** The check of the registered DOT code. `written` lists the statuses that update the case. */
  first: DotCheck & { written: readonly DotStatus[] };
  /** The check of a code that the retailer types. */
  correction: DotCheck & {
    whenEmpty: PromptTexts;
    whenRejected: PromptTexts;
    /** Saves the typed code in upper case, instead of the code in the response. */
    writesTyped?: true;
    tips?: TextKey;
  };
}

export interface DotCheck {
  omits?: 'internalProductId' | 'customerCaseId';
  /** Replaces the case's original tread depth with the one in the response. */
  takesDepth?: true;
}

/** A prompt's texts. Without `title`, the prompt has no title instead of the default "Tip". */
export interface PromptTexts {
  title?: TextKey;
  message: TextKey;
}

const invalidDot: PromptTexts = {
  title: 'dot_verification.invalid_dot',
  message: 'dot_verification.invalid_dot_message',
};

const dot: DotRules = {
  first: { written: [DotStatus.FITS, DotStatus.DIFFERS] },
  correction: { whenEmpty: invalidDot, whenRejected: invalidDot },
};

const evidence: EvidenceForm = { depths: 1, storeKeepsPhotos: true };

const AU: ValidationMarket = {
  code: 'AU',
  sms: { labels: sendLabels.validation, button: 'inline' },
  dot,
  caseTypes: {},
  evidence,
  path: 'validate/case',
};

const IN: ValidationMarket = {
  ...AU,
  code: 'IN',
  showsInvoice: true,
  dot: {
    first: { ...dot.first, takesDepth: true },
    correction: { ...dot.correction, takesDepth: true, tips: 'dot_verification.dot_tips' },
  },
  evidence: { ...evidence, depths: 3, depthHint: 'maximum', showsWornRate: true },
  extraFields: 'goodWillAndMileage',
};

const MY: ValidationMarket = {
  ...AU,
  code: 'MY',
  sms: { labels: sendLabels.usual, button: 'inline' },
  evidence: { ...evidence, mileage: {} },
};

const TH: ValidationMarket = {
  ...MY,
  code: 'TH',
  sms: { labels: sendLabels.usual, button: 'wide' },
};

const KR: ValidationMarket = {
  ...MY,
  code: 'KR',
  dot: {
    ...dot,
    correction: {
      ...dot.correction,
      whenEmpty: { title: 'tip', message: 'dot_verification.enter_dot' },
    },
  },
  caseTypes: { continuesWithNone: true },
  evidence: {
    ...evidence,
    depths: 3,
    depthHint: 'original',
    mileage: { mostDriven: 30_000, fromZero: true },
    knowsRulesWithoutPhotos: true,
  },
  path: 'kr/validate/case',
};

const TW: ValidationMarket = {
  ...AU,
  code: 'TW',
  sms: {
    labels: sendLabels.validationTW,
    button: 'besideMobile',
    remark: 'common.tips.otp_remark_validate',
  },
  evidence: { ...evidence, depths: 3, depthHint: 'maximumInBrackets' },
  numberedRule: '輪胎報廢',
  draft: { programNameOfRule: true },
};

const japanese = {
  code: 'JP',
  evidence: { ...evidence, missingInTurn: true },
  extraFields: 'comment',
  path: 'jp/validate/case',
} as const;

const JP: ValidationMarket = {
  ...japanese,
  dot: {
    first: { omits: 'customerCaseId', written: [DotStatus.DIFFERS] },
    correction: {
      omits: 'internalProductId',
      takesDepth: true,
      writesTyped: true,
      whenEmpty: invalidDot,
      whenRejected: { message: 'dot_verification.enter_dot' },
    },
  },
  draft: { withoutOperator: true },
};

const JPAllTyres: ValidationMarket = {
  ...japanese,
  allTyres: true,
  dot: {
    ...dot,
    correction: {
      whenEmpty: { message: 'dot_verification.dot_required_tip' },
      whenRejected: { message: invalidDot.message },
    },
  },
};

export const validationMarkets = { AU, IN, MY, TH, KR, TW, JP, JPAllTyres };

export type Member = keyof typeof validationMarkets;
