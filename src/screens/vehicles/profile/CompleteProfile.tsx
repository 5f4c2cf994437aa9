import { useState } from 'react';
import { createStore, useStore } from 'zustand';

import { retentionPeriods } from '@/api/account';
import { currentSettings } from '@/api/settings';
import { Button } from '@/components/Button';
import { hasLost } from '@/components/forms/hasLost';
import { leaveField } from '@/components/forms/leaveField';
import { validateAndShowErrors } from '@/components/forms/rules';
import { images } from '@/components/images';
import { LoadError } from '@/components/lists/notices';
import { LoadingTip } from '@/components/Loading';
import { Screen } from '@/components/Screen';
import { type Customer } from '@/contract/session';
import { type ProfileFacts } from '@/contract/vehicles';
import { useTexts } from '@/i18n/useTexts';
import { isoDay } from '@/services/dates';
import { lookUpsDone } from '@/services/fieldLookUps';
import { type Market } from '@/services/markets';
import { showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { login } from '@/services/session';

import { fallbackSetting, formFromSetting } from './fromSetting';
import { profilePages } from './markets';
import { PersonField } from './PersonField';
import { profileSender } from './profileSender';
import { profileErrors } from './rules';
import { useFirstVehicle } from './useFirstVehicle';
import { VehicleGroup } from './VehicleGroup';

/** What a look-up can replace. */
const lookedUp = ['city', 'categoryId', 'manufacturerId', 'modelId', 'companyCar'] as const;

/** The form for personal and vehicle details that a new customer completes before using the app. */
export default function CompleteProfile({ market }: { market: Market }) {
  const { label, t } = useTexts();
  const { form, error, retry } = useProfileForm(market);
  // Kept in a store, so that `submit` sees the values that `leaveField` has just normalised.
  const [entered] = useState(() => createStore(() => factsOnFile(login()?.customer)));
  const person = useStore(entered);
  const vehicle = useFirstVehicle(form.vehicle);
  const periods = useQuery(form.sends.includes('expirationType') && retentionPeriods());
  const [noticed, setNoticed] = useState(false);
  const [send] = useState(profileSender);

  async function submit() {
    leaveField();
    vehicle?.plateLeft();
    const current = () => ({ ...trimmed(entered.getState()), ...vehicle?.finished().entry });
    const shown = current();
    await lookUpsDone();
    const state = vehicle?.finished();
    const facts = trimmed(entered.getState());
    if (hasLost(shown, current(), lookedUp)) {
      return showPrompt({ message: label('detailsChanged') });
    }
    const periodsOffered = periods.data?.length !== 0;
    if (
      !validateAndShowErrors(profileErrors(form, { market, person: facts, periodsOffered }, state))
    )
      return;
    if (form.notice && !noticed) {
      setNoticed(true);
      return showPrompt({ message: t(form.notice) });
    }
    await send(form, facts, state, vehicle?.owned);
  }

  return (
    <Screen
      title={t('complete_your_info.title')}
      background={images.imageBg}
      footer={
        error ? (
          <LoadError error={error} retry={retry} />
        ) : (
          !form.pending && <Button title={t(form.button)} onPress={submit} />
        )
      }
    >
      {form.pending && <LoadingTip />}
      {form.items.map((item) =>
        item.field === 'vehicle' ? (
          vehicle && <VehicleGroup key={item.field} item={item} vehicle={vehicle} />
        ) : (
          <PersonField
            key={item.field}
            item={item}
            market={market}
            checksEmailAtOnce={form.checksEmailAtOnce}
            person={person}
            onChange={entered.setState}
          />
        ),
      )}
    </Screen>
  );
}

/** Returns the market's form, or a fallback form if the setting that defines it fails to load. */
function useProfileForm(market: Market) {
  const page = profilePages[market];
  const bySetting = 'fromSetting' in page;
  const { data, ...setting } = useQuery(bySetting && currentSettings('complete_customer_info'));
  // A retry clears the query's error. Remember it, so that the fallback fields stay mounted.
  const [error, setError] = useState(setting.error);
  if (setting.error && !error) setError(setting.error);

  const form = bySetting
    ? formFromSetting(data ?? (error ? fallbackSetting : []), page.fromSetting)
    : page;
  return {
    form: { ...form, pending: bySetting && !data && !error },
    error: data ? undefined : (setting.error ?? error),
    retry: setting.reload,
  };
}

/** The form's initial values. A retailer may have entered some when registering tyres. */
function factsOnFile(customer?: Customer): ProfileFacts {
  const { name, email, address, postalCode, city, gender, birthYear, birthDay } = customer ?? {};
  return {
    ...{ name, email, address, postalCode, city },
    gender: Number(gender) || undefined,
    birthYear: Number(birthYear) || undefined,
    birthDay: isoDay(birthDay) || undefined,
    inviteCode: '',
  };
}

/** Trims the text fields on submit, since pressing a button doesn't blur the input on a phone. */
const trimmed = ({ name, email, address, city, ...rest }: ProfileFacts): ProfileFacts => ({
  ...rest,
  name: name?.trim(),
  email: email?.trim(),
  address: address?.trim(),
  city: city?.trim(),
});
