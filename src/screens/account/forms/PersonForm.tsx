/*
 * Renders the fields that a `Description` lists and turns the input into one `onSave` call. Typed
 * values go into a store that lives as long as the form; a render merges them with the saved
 * values, the market facts and the SMS code into the `Form` that the rules read. Sending a code
 * and saving run different rule lists first. Saving then also waits for pending look-ups before it
 * hands over trimmed values.
 */
import { Fragment, useState } from 'react';
import { createStore, useStore } from 'zustand';

import { Button } from '@/components/Button';
import { hasLost } from '@/components/forms/hasLost';
import { useRetentionPeriods } from '@/components/forms/RetentionPeriodField';
import { runRules, validateAndShowErrors } from '@/components/forms/rules';
import { Screen } from '@/components/Screen';
import { SmsCodePanel } from '@/components/smsCode/SmsCodePanel';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { useBusy } from '@/components/useBusy';
import { useTexts } from '@/i18n/useTexts';
import { lookUpsDone } from '@/services/fieldLookUps';
import { showPrompt } from '@/services/prompt';

import { type Description } from './descriptions';
import { PersonField } from './PersonField';
import { type Entries, type Form, hasNewPhone, rules } from './rules';

/** The values of a form that has passed validation, with whitespace trimmed. */
export interface Filled extends Entries {
  name: string;
  phone: string;
  email: string;
  /** True if the phone number differs from the saved one. `code` is then its SMS code. */
  newPhone: boolean;
  code: string;
}

interface Props extends Partial<Pick<Form, 'onFile' | 'market' | 'showsStoreName'>> {
  description: Description;
  start?: Entries;
  onSave: (filled: Filled) => Promise<unknown>;
}

/** The screen shared by all forms about a person. A new phone number is verified by SMS code. */
export function PersonForm({ description, start = {}, onFile = {}, onSave, ...facts }: Props) {
  const { label, t } = useTexts();
  const { title, beforeCode, beforeSave, button, background } = description;
  // Hiding the store name removes just its field. The value from `start` stays in the entries and
  // still reaches `onSave`.
  const fields = description.fields.filter(({ is }) => is !== 'storeName' || facts.showsStoreName);
  // The initialiser runs on the first render only, so a later `start` doesn't overwrite what was
  // typed. Unlike plain state, a store can be read afresh after an `await`, which `save` relies
  // on.
  const [entered] = useState(() => createStore(() => start));
  const entries = useStore(entered);
  const sms = useSmsCode(description.sms, entries.phone ?? '');
  const periods = useRetentionPeriods(fields.some(({ is }) => is === 'period'));
  const form: Form = {
    ...entries,
    ...facts,
    onFile,
    code: sms.code,
    hasPeriods: periods?.length !== 0,
  };
  const newPhone = hasNewPhone(form);

  const sendCode = () => validateAndShowErrors(runRules(rules, beforeCode, form)) && sms.send();
  const [, save] = useBusy(async () => {
    if (!validateAndShowErrors(runRules(rules, beforeSave, form))) return;
    // `entries` belongs to the render that created this callback and would miss a city that
    // arrives during the wait, so the city is read from the store before and after it.
    const place = () => ({ city: entered.getState().city?.trim() });
    const shown = place();
    await lookUpsDone();
    // If Thane was on screen and the look-up turned it into Mumbai, saving stops so that the user
    // sees the new city first. A city that was empty before is saved at once.
    if (hasLost(shown, place(), ['city'])) {
      return showPrompt({ message: label('detailsChanged') });
    }
    // If the number isn't new, the saved one is passed on instead of the typed one, and the code
    // is blank.
    await onSave({
      ...entries,
      name: entries.name?.trim() ?? '',
      storeName: entries.storeName?.trim(),
      // The city of a new postal code may have arrived just now.
      ...place(),
      address: entries.address?.trim(),
      email: entries.email?.trim() ?? '',
      phone: (newPhone ? entries.phone : onFile.linkedPhone) ?? '',
      newPhone,
      code: newPhone ? sms.code : '',
    });
  });

  return (
    <Screen
      title={t(title)}
      background={background}
      footer={<Button title={t(button)} onPress={save} />}
    >
      {fields.map((field) => (
        <Fragment key={field.is}>
          <PersonField
            field={field}
            form={form}
            onChange={(changes) => entered.setState(changes)}
          />
          {field.is === 'phone' && newPhone && (
            <SmsCodePanel sms={sms} onSend={sendCode} onSubmit={save} />
          )}
        </Fragment>
      ))}
    </Screen>
  );
}
