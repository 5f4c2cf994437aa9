/*
 * Maps one item of the profile form to the input that edits it, showing values from `person` and
 * reporting edits through `onChange`. It keeps no state: the parent owns the facts and passes them
 * back down after each change. Name, address and email share `Typed`, which trims on blur; the
 * other fields hand over to inputs with their own pickers or look-ups.
 */
import { type TextInputProps } from 'react-native';

import { CheckedText } from '@/components/forms/CheckedText';
import { DateField } from '@/components/forms/DateField';
import { type RowProps } from '@/components/forms/FormRow';
import { PersonFactField } from '@/components/forms/personFields';
import { RetentionPeriodField } from '@/components/forms/RetentionPeriodField';
import { images } from '@/components/images';
import { InvitationField } from '@/components/InvitationField';
import { type ProfileFacts } from '@/contract/vehicles';
import { useTexts } from '@/i18n/useTexts';
import { isoDay } from '@/services/dates';
import { isEmail } from '@/services/formats';
import { type Market } from '@/services/markets';

import { type PersonItem } from './types';

interface PersonProps {
  person: ProfileFacts;
  /**
   * Takes only the facts that changed, as in `{ birthDay }`. The receiver must merge them into the
   * rest, or the other fields would be lost.
   */
  onChange: (changes: ProfileFacts) => void;
}

interface Props extends PersonProps {
  item: PersonItem;
  market: Market;
  checksEmailAtOnce?: boolean;
}

/** Renders one of the profile's personal fields. */
export function PersonField({ item, market, checksEmailAtOnce, person, onChange }: Props) {
  const { t } = useTexts();
  const { field, required } = item;
  // An item marked `withoutIcon` gets none, and so does a field whose entry in `icons` is
  // undefined.
  const row = { required, icon: item.withoutIcon ? undefined : icons[field] };
  const { email = '' } = person;
  const typed = { ...row, person, onChange };

  switch (field) {
    case 'name':
      return <Typed {...typed} name={field} autoCapitalize="words" autoComplete="name" />;
    case 'address':
      return <Typed {...typed} name={field} autoCapitalize="words" autoComplete="street-address" />;
    // With `checksEmailAtOnce`, a malformed address is marked without waiting for a submit. An
    // empty one isn't, so the form doesn't open with an error.
    case 'email':
      return (
        <Typed
          {...typed}
          name={field}
          inputMode="email"
          autoComplete="email"
          wrong={checksEmailAtOnce && email !== '' && !isEmail(email) && t('email_format')}
        />
      );
    case 'postalCode':
    case 'postalCodeAndCity':
    case 'gender':
    case 'birthYear':
      return (
        <PersonFactField
          {...row}
          fact={field}
          market={market}
          person={person}
          onChange={onChange}
        />
      );
    // The picked day is converted to the ISO form before it is stored, for example 2 January 1990
    // to '1990-01-02'.
    case 'birthDay':
      return (
        <DateField
          {...row}
          {...birthdays()}
          name={field}
          label={t('complete_your_info.field.birthday')}
          placeholder={t('complete_your_info.placeholder.birthday')}
          pattern="yyyy-mm-dd"
          value={person.birthDay}
          onChange={(day) => onChange({ birthDay: isoDay(day) })}
        />
      );
    case 'expirationType':
      return (
        <RetentionPeriodField
          {...row}
          hint={t('common.tips.pii_valid_period_desc')}
          value={person.expirationType}
          onChange={(expirationType) => onChange({ expirationType })}
        />
      );
    // `row` isn't passed on, so `required` and the icon have no effect on this field. A scanned
    // code is accepted unchecked.
    case 'inviteCode':
      return (
        <InvitationField
          page="complete_info_page"
          scansUnchecked
          code={person.inviteCode ?? ''}
          onChange={(inviteCode) => onChange({ inviteCode })}
        />
      );
  }
}

/**
 * The native `onChange` is left out because its event handler would clash with the one here, which
 * takes changed facts.
 */
type TypedProps = PersonProps &
  RowProps &
  Omit<TextInputProps, 'onChange'> & { name: 'name' | 'email' | 'address'; wrong?: string | false };

function Typed({ name, person, onChange, wrong, ...input }: TypedProps) {
  const { t } = useTexts();
  const text = person[name] ?? '';
  return (
    <CheckedText
      {...input}
      wrong={wrong}
      name={name}
      label={t(`common.name.${name}`)}
      placeholder={t(`common.placeholder.${name}`)}
      value={text}
      onChangeText={(typed) => onChange({ [name]: typed })}
      onBlur={() => {
        // Reports a change only if there are outer spaces to remove, so merely leaving a field
        // causes no update.
        if (text !== text.trim()) onChange({ [name]: text.trim() });
      }}
    />
  );
}

/**
 * The range ends now and starts 150 times 365 days earlier. Leap days aren't counted, so it falls
 * about 36 days short of 150 full years.
 */
function birthdays() {
  const to = new Date();
  return { from: new Date(to.getTime() - 150 * 365 * 86_400_000), to, opensAt: new Date(1990, 0) };
}

const icons = {
  name: images.profileIcon,
  email: images.emailIcon,
  address: images.addressIconHighlight,
  postalCode: images.zipcodeIconHighlight,
  postalCodeAndCity: images.zipcodeIconHighlight,
  gender: images.genderIcon,
  birthYear: images.birthYearIcon,
  birthDay: images.birthYearIcon,
  expirationType: images.cancellationYellowIcon,
  inviteCode: undefined,
};
