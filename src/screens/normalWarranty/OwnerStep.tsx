/*
 * Shows one form made from two records: what the retailer typed (`entered`) and what the plate
 * look-up brought (`found`). `ownerOf` combines them for display, `factsOnFile` decides which
 * fields are locked, and edits go to the typed record only. Continue tidies the typed facts, waits
 * for the look-up, and stays if that changed something on the screen; otherwise the owner checks
 * decide. A ticked zero-mileage box locks the form and skips all of this.
 */
import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';

import { CheckedText } from '@/components/forms/CheckedText';
import { FormCheckbox } from '@/components/forms/FormCheckbox';
import { FormText } from '@/components/forms/FormText';
import { hasLost } from '@/components/forms/hasLost';
import { GenderField } from '@/components/forms/personFields';
import { type RuleResult, validateAndShowErrors } from '@/components/forms/rules';
import { Section } from '@/components/summary/Section';
import { hp } from '@/components/theme';
import { PlateField } from '@/components/vehicle/PlateField';
import { finishedPlate, plateForms } from '@/components/vehicle/plates';
import { VehicleFields } from '@/components/vehicle/VehicleFields';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';
import { useTexts } from '@/i18n/useTexts';
import { digits, formatMobile, isEmail, isMileage, isMobile } from '@/services/formats';
import { withLoading } from '@/services/loading';
import { country, market } from '@/services/markets';
import { showError } from '@/services/prompt';
import { toResult, useErrorMessage } from '@/services/requestError';
import { withTimeout } from '@/services/timeout';

import { ownerErrors } from './ownerChecks';
import { plateLookUp } from './plateLookUp';
import {
  asksFor,
  factsOnFile,
  isOnFile,
  type Owner,
  ownerOf,
  shownFacts,
  type StepProps,
} from './records';

/** The vehicle and owner form. It is disabled for a zero-mileage complaint (unused tyres). */
export function OwnerStep({ records, frame, onDone }: StepProps) {
  const { label, t } = useTexts();
  const getErrorMessage = useErrorMessage();
  const [entered, change] = useRecord(records, 'owner');
  const [found] = useRecord(records, 'found');
  const owner = ownerOf(entered, found);
  const onFile = factsOnFile(entered, found);
  // `ticked` is the box as it stands now. `counts` is written only when the step is passed.
  const [{ ticked }, changeZeroMileage] = useRecord(records, 'zeroMileage');
  const plateForm = plateForms[country()];
  // The initializer runs once, so the look-up and its store last as long as the component.
  // Creating it on each render would lose the state of a request under way.
  const [lookUp] = useState(() => plateLookUp(plateForm, records));
  const { looking, error } = useStore(lookUp.store);

  // Moves on only without a failure and without errors. When the box is ticked there is neither
  // data nor error, so `errors` falls back to an empty list and validation passes.
  async function next() {
    const { data: errors = [], error } = ticked
      ? {}
      : await toResult(withLoading(withTimeout(check())));
    // A failed request or a timeout is not a form error: it is shown by itself, and the step stays
    // open.
    if (error) return showError(error);
    if (!validateAndShowErrors(errors)) return;
    // Written before `onDone`, so that the following step already finds the choice.
    changeZeroMileage({ counts: ticked });
    onDone();
  }

  // Returns the errors that keep the step open. It reads the records afresh instead of using the
  // rendered values, which stay as they were while this function waits.
  async function check(): Promise<RuleResult[]> {
    const entered = records.read('owner');
    // Facts that were never entered stay undefined, because `?.` skips the trim.
    change({
      ...finishedPlate(plateForm, entered),
      customerName: entered.customerName?.trim(),
      email: entered.email?.trim(),
      address: entered.address?.trim(),
    });
    // A function, because the records are read twice: before and after the look-up settles.
    const current = () => ownerOf(records.read('owner'), records.read('found'));
    // Taken after the tidying. Otherwise "Lin " becoming "Lin" could look like a change made by
    // the look-up.
    const before = current();
    // Waits for the response to the current plate, so that the checks below don't judge the owner
    // of an earlier one.
    await lookUp.settle();
    const settled = current();
    // Stay here, so that the retailer sees what came with the plate.
    if (hasLost(before, settled, shownFacts())) return [{ message: label('detailsChanged') }];
    return ownerErrors(settled, plateForm);
  }

  // A ticked box locks every field; otherwise only the facts on file are locked.
  const form: FormProps = { owner, change, isLocked: (fact) => ticked || isOnFile(onFile, fact) };
  // The look-up starts when the plate field is left, and its error is hidden while the box is
  // ticked, since the plate doesn't matter then.
  return (
    <StepPage frame={frame} onContinue={next} continueTitle={t('continue')}>
      <View collapsable={false} style={[styles.forms, ticked && styles.dim]}>
        <Section title={t('common.name.vehicle')}>
          <PlateField
            required
            label={t('common.name.vehicleInfo.vehiclePlateNumber')}
            placeholder="common.placeholder.vehicleInfo.vehiclePlateNumber"
            form={plateForm}
            plate={owner}
            locked={ticked}
            looking={looking}
            {...(error && !ticked && { error: getErrorMessage(error) })}
            onChange={change}
            onLeave={lookUp.settle}
          />
          <VehicleForm {...form} />
        </Section>
        <Section title={t('customer.info')}>
          <CustomerForm {...form} hasOwner={found.customer.phone !== undefined} />
        </Section>
      </View>
      <FormCheckbox
        label={t('mileage.zero_mileage_complaint')}
        value={ticked}
        onChange={(ticked) => changeZeroMileage({ ticked })}
      />
    </StepPage>
  );
}

interface FormProps {
  /**
   * The combined facts, typed and on file.
   */
  owner: Owner;
  /**
   * Takes only the facts that change.
   */
  change: (facts: Partial<Owner>) => void;
  /**
   * Asked per fact, because a plate can bring some facts and leave others to be typed.
   */
  isLocked: (fact: keyof Owner) => boolean;
}

function VehicleForm({ owner, change, isLocked }: FormProps) {
  const { t } = useTexts();
  const { manufacturerId, manufacturerName, mileage = '' } = owner;
  // Builds the text keys from a name: "Model" gives `common.name.vehicleInfo.vehicleModel` and the
  // matching placeholder. The generic and `as const` keep the exact key types, so a key that
  // doesn't exist fails to compile.
  const fieldTexts = <Name extends 'Category' | 'Manufacturer' | 'Model'>(name: Name) =>
    ({
      label: `common.name.vehicleInfo.vehicle${name}`,
      placeholder: `common.placeholder.vehicleInfo.vehicle${name}`,
    }) as const;
  // A field that isn't asked for becomes `false` in the list. Mileage has its own entry, outside
  // `VehicleFields`.
  return (
    <>
      <VehicleFields
        vehicle={owner}
        // A model is kept together with its make, which may only be on file.
        onChange={(facts) => change({ manufacturerId, manufacturerName, ...facts })}
        fields={[
          asksFor('category') && {
            field: 'category',
            locked: isLocked('categoryId'),
            ...fieldTexts('Category'),
          },
          asksFor('manufacturer') && {
            field: 'make',
            locked: isLocked('manufacturerId'),
            ...fieldTexts('Manufacturer'),
          },
          asksFor('model') && {
            field: 'model',
            locked: isLocked('modelId'),
            ...fieldTexts('Model'),
          },
        ]}
      />
      {asksFor('mileage') && (
        <Entry
          name="mileage"
          label={t('mileage.title')}
          placeholder={t('mileage.placeholder')}
          suffix={t('mileage.km')}
          inputMode="numeric"
          editable={!isLocked('mileage')}
          value={mileage}
          onChangeText={(text) => change({ mileage: digits(text) })}
          wrong={!isMileage(mileage) && t('register_tyre.step_three.mileage_input_tip')}
        />
      )}
    </>
  );
}

/**
 * The phone number is the one field here without an `asksFor` condition. The hint about a new
 * owner appears only if the look-up brought a phone number.
 */
function CustomerForm({ owner, change, isLocked, hasOwner }: FormProps & { hasOwner: boolean }) {
  const { label, t } = useTexts();
  // The empty defaults keep the inputs controlled before anything is entered.
  const { customerName = '', phone = '', email = '', address = '' } = owner;
  // The e-mail address is trimmed for its format check but stored as typed, so a trailing space
  // shows no error; `check` removes it on Continue.
  return (
    <>
      {asksFor('name') && (
        <FormText
          name="name"
          required
          label={t('common.name.name')}
          placeholder={t('common.placeholder.name')}
          editable={!isLocked('customerName')}
          value={customerName}
          onChangeText={(customerName) => change({ customerName })}
        />
      )}
      {asksFor('gender') && (
        <GenderField
          disabled={isLocked('gender')}
          value={owner.gender}
          onChange={(gender) => change({ gender })}
        />
      )}
      <Entry
        name="phone"
        required
        label={t('common.name.mobile')}
        hint={hasOwner ? label('newOwner') : undefined}
        placeholder={t('common.placeholder.phone')}
        prefix={market().dialingCode}
        inputMode="tel"
        editable={!isLocked('phone')}
        value={phone}
        onChangeText={(text) => change({ phone: formatMobile(text) })}
        wrong={!isMobile(phone) && t('number_format_tip')}
      />
      {asksFor('email') && (
        <Entry
          name="email"
          label={t('common.name.email')}
          placeholder={t('common.placeholder.email')}
          inputMode="email"
          editable={!isLocked('email')}
          value={email}
          onChangeText={(email) => change({ email })}
          wrong={!isEmail(email.trim()) && t('email_format')}
        />
      )}
      {asksFor('address') && (
        <FormText
          label={t('common.name.address')}
          placeholder={t('common.placeholder.address')}
          editable={!isLocked('address')}
          value={address}
          onChangeText={(address) => change({ address })}
        />
      )}
    </>
  );
}

/** A `CheckedText` that shows no error while it is empty or read-only. */
const Entry = ({ wrong, ...field }: ComponentProps<typeof CheckedText>) => (
  <CheckedText {...field} wrong={field.editable && field.value !== '' && wrong} />
);

const styles = StyleSheet.create({
  forms: { gap: hp(16) },
  dim: { opacity: 0.6 },
});
