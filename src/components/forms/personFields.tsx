/*
 * Renders the inputs for a customer's mobile number, gender, birth year, postal code and city.
 * `PersonFactField` chooses one of them by `fact` and reduces its result to an object with just
 * the changed values, while the mobile and gender fields can also be used directly. The values
 * live in the parent, which passes them in and receives each change. Only the postal code field
 * keeps something of its own, a city look-up that may report a city after the typing has ended.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { cityLookUp } from '@/services/cityLookUp';
import {
  formatMobile,
  formatPostalCode,
  isPostalCode,
  postalCodeHint,
  recentYears,
} from '@/services/formats';
import { type Market, market as marketRow } from '@/services/markets';

import { images } from '../images';
import { HalfPicker } from '../pickers/HalfPicker';
import { type PickerProps } from '../pickers/PickerField';
import { SinglePicker } from '../pickers/SinglePicker';
import { colors, hp } from '../theme';
import { FieldInput } from './FieldInput';
import { FieldBox, FormRow, type RowProps } from './FormRow';
import { FormText } from './FormText';

// Customer fields shared by several forms. Their names in rules match their names in requests.

/** The form values that `PersonFactField` edits. */
interface PersonFacts extends Place {
  gender?: number | string;
  birthYear?: number | string;
}

/**
 * `onChange` receives only what changed, so the parent must merge it into its values rather than
 * replace them.
 */
interface FactProps extends RowProps {
  fact: 'postalCode' | 'postalCodeAndCity' | 'gender' | 'birthYear';
  market?: Market;
  person: PersonFacts;
  onChange: (changes: Place & { gender?: number; birthYear?: number }) => void;
}

/** Renders the field for the given `fact`. */
export function PersonFactField({ fact, market, person, onChange, ...row }: FactProps) {
  // Both postal code facts end in the default branch, and only `postalCodeAndCity` turns the city
  // input on.
  switch (fact) {
    case 'gender':
      return (
        <GenderField
          {...row}
          market={market}
          value={person.gender}
          onChange={(gender) => onChange({ gender })}
        />
      );
    // Clearing the picker sends `{ birthYear: undefined }`, so a merge also removes the old year.
    case 'birthYear':
      return (
        <BirthYearField
          {...row}
          value={person.birthYear}
          onChange={(birthYear) => onChange({ birthYear })}
        />
      );
    default:
      return (
        <PostalCodeField
          {...row}
          market={market}
          withCity={fact === 'postalCodeAndCity'}
          value={person}
          onChange={onChange}
        />
      );
  }
}

type MobileProps = RowProps & {
  market?: Market;
  placeholder?: string;
  value: string;
  onChange: (phone: string) => void;
};

/** A mobile number field with the dialling code. The market's example overrides `placeholder`. */
export function MobileField({ market, placeholder, onChange, ...field }: MobileProps) {
  const { t } = useTexts();
  // The text is formatted on every keystroke, so the parent always stores the formatted number.
  const { dialingCode, mobileExample } = marketRow(market);
  return (
    <FormText
      name="phone"
      {...field}
      prefix={dialingCode}
      placeholder={mobileExample ?? placeholder ?? t('sign_in.enter_mobile')}
      inputMode="numeric"
      onChangeText={(text) => onChange(formatMobile(text, market))}
    />
  );
}

interface NumberProps extends PickerProps {
  /** Records contain this as either a number or a string. */
  value?: number | string;
}

/** TW, TH: 1 is male, 2 is female. The option names come from the market and aren't translated. */
export function GenderField({
  market,
  value,
  onChange,
  ...field
}: NumberProps & { market?: Market; onChange: (gender: number, name: string) => void }) {
  const { t } = useTexts();
  // The icons are matched to the market's names by position, so both must list male first. The id
  // is the position plus one: index 0 gives 1 and index 1 gives 2. A market without names gets an
  // empty list of options.
  const icons = [images.genderMaleIcon, images.genderFemaleIcon];
  const { genderNames = [] } = marketRow(market);
  return (
    <HalfPicker
      name="gender"
      label={t('common.name.gender')}
      placeholder={t('common.placeholder.gender')}
      {...field}
      options={genderNames.map((name, index) => ({ id: index + 1, name, icon: icons[index] }))}
      value={{ id: value }}
      onChange={({ id, name }) => onChange(id, name)}
    />
  );
}

function BirthYearField({
  value,
  onChange,
  ...field
}: NumberProps & { onChange: (year: number | undefined) => void }) {
  const { t } = useTexts();
  // The current year is turned into an option of its own, so it can be shown even if `recentYears`
  // doesn't contain it. A missing or empty value selects nothing.
  return (
    <SinglePicker
      name="birthYear"
      label={t('common.name.birth_year')}
      placeholder={t('common.placeholder.birth_year')}
      searchPlaceholder={t('common.placeholder.birth_year')}
      arrow={images.calendarImage}
      {...field}
      options={recentYears().map((id) => ({ id, name: String(id) }))}
      value={value ? { id: value, name: String(value) } : undefined}
      onChange={(year) => onChange(year?.id)}
    />
  );
}

interface Place {
  postalCode?: string;
  city?: string;
}

interface PostalCodeProps extends RowProps {
  market?: Market;
  value: Place;
  /** May also be called later, when the city look-up finishes. */
  onChange: (changes: Place) => void;
  /** Adds an editable city field, which is filled in when the code is complete or loses focus. */
  withCity?: boolean;
}

function PostalCodeField({ market, value, onChange, withCity, ...row }: PostalCodeProps) {
  const { t } = useTexts();
  const { postalCode = '', city = '' } = value;
  // React calls `cityLookUp` once, on the first render, so the field keeps the same look-up object
  // between renders and its state isn't lost while the user types.
  const [lookUp] = useState(cityLookUp);
  // The label is worked out here because the row and the input's accessibility label both use it.
  // It is set after the spread, so an undefined label from the caller can't remove it.
  const { label = t('common.name.postalCode') } = row;

  // Reports the city alone, so that a late result can't overwrite a postal code typed in the
  // meantime. Without the city input it does nothing.
  const fillCity = () => withCity && lookUp.fill((found) => onChange({ city: found }));

  // The city is trimmed on blur rather than while typing, since a space between two words would
  // otherwise vanish as soon as it was typed. Leaving a city without outer spaces reports no
  // change.
  return (
    <FormRow name="postalCode" {...row} label={label}>
      <FieldBox>
        <FieldInput
          aria-label={label}
          placeholder={postalCodeHint(t, market)}
          inputMode="numeric"
          autoComplete="postal-code"
          value={postalCode}
          onChangeText={(text) => {
            const typed = formatPostalCode(text, market);
            // The look-up must learn the new code before `fillCity` runs, because `fill` is given
            // only a callback and no code.
            lookUp.codeTyped(typed);
            onChange({ postalCode: typed });
            if (isPostalCode(typed, market)) fillCity();
          }}
          onBlur={fillCity}
          style={styles.code}
        />
        {withCity && (
          <>
            <View style={styles.line} />
            <FieldInput
              aria-label={t('register_tyre.step_two.city')}
              placeholder={t('common.placeholder.city')}
              autoCapitalize="words"
              value={city}
              onChangeText={(text) => {
                // Tells the look-up that the user has edited the city by hand, before the parent
                // receives the text.
                lookUp.cityTyped();
                onChange({ city: text });
              }}
              onBlur={() => city !== city.trim() && onChange({ city: city.trim() })}
              style={styles.city}
            />
          </>
        )}
      </FieldBox>
    </FormRow>
  );
}

/**
 * The two inputs share the free width 5 to 3, so 160 units would be split into 100 and 60. Without
 * the city, the code input takes all of it.
 */
const styles = StyleSheet.create({
  code: { flex: 5 },
  city: { flex: 3 },
  line: { backgroundColor: colors.grey, height: hp(20), width: 1 },
});
