import { type ListKind, listKindOf } from '@/api/filing';
import { RegistrationItemStatus as Status } from '@/contract/filing';
import { type TextKey } from '@/i18n';
import { type Market } from '@/services/markets';

/** Whose registrations are listed. Employees see their retailer's list. */
export type Side = 'retailer' | 'owner';

/** How the card of a tyre with a given status is rendered. */
export interface CardStyle {
  /** `active`: full colour. `filed`: dimmed text. `over`: all grey. */
  look: 'active' | 'filed' | 'over';
  /** The status whose name is shown. Defaults to the tyre's own status. */
  label?: Status | 'none';
  /** Shows a review icon instead of a status name. */
  mark?: 'waiting' | 'failed';
  hidesProgrammes?: true;
}

interface StatusOption {
  /** The value saved in storage when this option is selected. */
  id: number;
  name: TextKey;
  sent: Status | null;
}

export interface RegistrationListRules {
  kind: ListKind;
  texts: { drafts: TextKey; search: TextKey };
  /** Whether the search also runs when the search field loses focus. */
  searchOnBlur: boolean;
  /** The filter's options, starting with "All". */
  statuses: StatusOption[];
  /**
   * How tyres are picked. `cards`: each card has a button. `wheels`: the user first ticks a wheel
   * on a car diagram to see its card. `several`: the cards have checkboxes.
   */
  picking: 'cards' | 'wheels' | 'several';
  /** The card style for each status, with `otherwise` as fallback. Without a style, no card. */
  cardStyles: Partial<Record<number, CardStyle>> & { otherwise?: CardStyle };
  dot: 'ifKnown' | 'always' | 'behindSerialNumber' | 'never';
  showsInvoice?: true;
  showsMileage?: true;
  /** The screen that a tyre's button opens. In JP, the user first chooses a programme. */
  next:
    | 'ConfirmYourInfo'
    | 'INConfirmYourInfo'
    | `${Exclude<Market, 'JP'>}ConsumerConfirmYourInfo`
    | 'JPRetailerCaseType'
    | 'JPConsumerCaseType';
  needsUsableProgramme?: true;
}

const statuses = (filed: TextKey): StatusOption[] => [
  { id: 1, name: 'my_registartions.header_select.all', sent: null },
  { id: 2, name: 'my_registartions.header_select.active', sent: Status.ACTIVE },
  { id: 3, name: filed, sent: Status.CASE_FILED },
  { id: 4, name: 'my_registartions.header_select.expired', sent: Status.EXPIRED },
];

const over: CardStyle = { look: 'over' };

const cardStyles = {
  [Status.ACTIVE]: { look: 'active' },
  [Status.CASE_FILED]: { look: 'filed' },
  [Status.EXPIRED]: over,
  [Status.UNKNOWN]: over,
} satisfies RegistrationListRules['cardStyles'];

function reviewStyles(side: Side) {
  const cardStyle: CardStyle =
    side === 'owner'
      ? { look: 'active', label: 'none' }
      : { look: 'over', label: 'none', hidesProgrammes: true };
  return {
    [Status.IN_REVIEW]: { ...cardStyle, mark: 'waiting' },
    [Status.REVIEW_FAILED]: { ...cardStyle, mark: 'failed' },
    [Status.REVIEW_REFERRED]: { ...cardStyle, mark: side === 'owner' ? 'waiting' : 'failed' },
    otherwise: cardStyle,
  } satisfies RegistrationListRules['cardStyles'];
}

export function listRules(market: Market, side: Side): RegistrationListRules {
  const owner = side === 'owner';
  const common: RegistrationListRules = {
    kind: listKindOf(market),
    texts: { drafts: 'my_registartions_draft.title', search: 'my_registartions.vehicle_plate' },
    searchOnBlur: true,
    statuses: statuses('my_registartions.header_select.pending_to_submit'),
    picking: 'cards',
    cardStyles,
    dot: 'ifKnown',
    next: owner && market !== 'JP' ? `${market}ConsumerConfirmYourInfo` : 'ConfirmYourInfo',
  };
  const otherTexts: RegistrationListRules['texts'] = {
    drafts: owner ? 'my_registartions.draft' : common.texts.drafts,
    search: 'my_registartions.vehicle_plate_details',
  };
  const filedStatuses = statuses('my_registartions.header_select.case_filed');

  const own: Record<Market, Partial<RegistrationListRules>> = {
    AU: {
      picking: 'wheels',
      texts: { ...common.texts, drafts: 'my_registartions_draft.au_title' },
    },
    IN: {
      picking: 'wheels',
      showsInvoice: true,
      ...(!owner && { dot: 'always', next: 'INConfirmYourInfo' }),
    },
    MY: {},
    JP: {
      picking: 'wheels',
      texts: otherTexts,
      dot: 'always',
      next: owner ? 'JPConsumerCaseType' : 'JPRetailerCaseType',
      needsUsableProgramme: true,
    },
    TW: { dot: 'never', cardStyles: { ...cardStyles, ...reviewStyles(side) } },
    KR: {
      texts: otherTexts,
      statuses: filedStatuses,
      dot: 'behindSerialNumber',
      showsMileage: true,
      cardStyles: {
        ...cardStyles,
        [Status.DISCARD]: over,
        otherwise: owner ? { ...over, label: Status.UNKNOWN } : undefined,
      },
    },
    TH: {
      searchOnBlur: false,
      picking: 'several',
      statuses: [
        ...filedStatuses.map((option) => ({ ...option, id: option.sent ?? 0 })),
        {
          id: Status.DISCARD,
          name: 'my_registartions.header_select.discard',
          sent: Status.DISCARD,
        },
      ],
      cardStyles: { ...cardStyles, otherwise: over },
    },
  };
  return { ...common, ...own[market] };
}
