/*
 * Edits a draft of one tyre, held in a store that `openTyre` creates, and hands it over through
 * `onAccept` only at the end. The rows read the draft and write to it with `tyre.set`, while a
 * search by DOT code can fill in and lock some facts. Done waits for that search, checks the
 * entries, has the code validated, and then accepts. Closing the sheet abandons a check that is
 * still running.
 */
import { useRef, useState } from 'react';
import { useStore } from 'zustand';

import { isValidDot } from '@/api/normalWarranty';
import { Button } from '@/components/Button';
import { FormText } from '@/components/forms/FormText';
import { hasLost } from '@/components/forms/hasLost';
import { filled, must, validateAndShowErrors } from '@/components/forms/rules';
import { PhotoField } from '@/components/PhotoField';
import { Sheet } from '@/components/Sheet';
import { DotRow, PasteButton, PatternRow, SizeRow } from '@/components/tyres/factFields';
import { useTips } from '@/components/tyres/tips';
import { type Catalogue } from '@/components/tyres/useCatalogue';
import { type ProductValidation } from '@/contract/settings';
import { useTexts } from '@/i18n/useTexts';
import { isDotWeek } from '@/services/dotWeek';
import { formatSerialNumber } from '@/services/formats';
import { withLoading } from '@/services/loading';
import { showError, showPrompt } from '@/services/prompt';
import { sizeParts } from '@/services/tyreFacts';

import { type Facts } from './caseTyre';
import { openTyre } from './dotSearch';

interface Props {
  title: string;
  /**
   * Read once, when the sheet mounts; a later change of this prop doesn't reach the draft.
   */
  opened: Facts;
  /** The tyre entered before this one. */
  previous?: Facts;
  catalogue: Catalogue;
  settings: ProductValidation;
  onAccept: (facts: Facts) => void;
  onClose: () => void;
}

/** The sheet for entering a tyre by DOT code. The tyre is saved only if the code is valid. */
export function TyreSheet({ opened, previous, catalogue, settings, ...props }: Props) {
  const { label, t } = useTexts();
  const tips = useTips();
  const [tyre] = useState(() => openTyre(opened));
  const { facts, locked, looking } = useStore(tyre.store);
  // A ref, because `check` must see the closing that happens while it waits. A state value would
  // stay as it was when `check` began.
  const closed = useRef(false);

  // The local checks come before the request, so incomplete entries send none. After each wait
  // `closed` is tested again, so that a closed sheet shows no errors and accepts nothing.
  async function check() {
    const { facts: before } = tyre.store.getState();
    await tyre.settle();
    const { facts } = tyre.store.getState();
    if (closed.current) return;
    // If the search replaced a pattern or size chosen by hand, the user sees the new one first.
    // Pressing Done again finds no difference and goes on.
    if (hasLost(before, facts, ['pattern', ...sizeParts])) {
      return showPrompt({ message: label('detailsChanged') });
    }
    if (!validateAndShowErrors(entryErrors(facts, settings))) return;
    const valid = await isValidDot(facts.dot);
    // `closed` has to come first, because the validation after it shows its error as a side
    // effect.
    if (
      closed.current ||
      !validateAndShowErrors([must('dot', valid, 'normal_warranty.tip.invalid_dot')])
    )
      return;
    props.onAccept(facts);
  }
  // A failed request ends here as a message. Nothing was accepted, so the sheet stays open with
  // its entries.
  const done = () =>
    withLoading(check()).catch((error) => showError(error, t('common.error_messages.default')));

  const row = { tyre: facts, onChange: tyre.set, locked };
  const photo = t('consumer_register_tyre.serial_number_photo');
  return (
    <Sheet
      title={props.title}
      onClose={() => {
        // Set before `onClose`, so that a running check already finds the sheet closed.
        closed.current = true;
        props.onClose();
      }}
      footer={<Button title={t('register_tyre.step_three.cartyre.done')} onPress={done} />}
    >
      {previous && <PasteButton onPress={() => tyre.paste(previous)} />}
      {settings.serial_nubmer_image && (
        <PhotoField
          label={photo}
          placeholder={photo}
          required={settings.serial_nubmer_image_required}
          group="registration"
          photo={facts.serialNumberImage}
          onChange={(serialNumberImage) => tyre.set({ serialNumberImage })}
        />
      )}
      <DotRow
        {...row}
        required
        labels={dotTexts}
        looking={looking}
        onLeave={() => void tyre.settle()}
      />
      <PatternRow {...row} catalogue={catalogue} namedSearch />
      <SizeRow {...row} catalogue={catalogue} />
      <FormText
        label={t('common.name.vehicleInfo.serialNumber')}
        tip={tips.serial_number_tip}
        placeholder={t('normal_warranty.placeholder.vehicleInfo.serialNumber')}
        inputMode="numeric"
        value={facts.serialNumber}
        onChangeText={(text) => tyre.set({ serialNumber: formatSerialNumber(text) })}
      />
    </Sheet>
  );
}

/**
 * `as const` keeps the exact text keys instead of widening them to strings.
 */
const dotTexts = {
  label: 'common.name.vehicleInfo.dot',
  placeholder: 'common.placeholder.vehicleInfo.dot',
  week: 'common.placeholder.vehicleInfo.dotweek',
} as const;

/**
 * The `&&` chains pass on the first missing part: with a section and an aspect but no rim, the
 * size counts as empty. For the DOT code, the rule for a missing value stands before the one for
 * the week's format. Without a setting, the first year is 0.
 */
const entryErrors = (facts: Facts, { year_of_dotweek: firstYear = 0 }: ProductValidation) => [
  filled('pattern', facts.pattern, 'psar_required_tip'),
  filled('size', facts.section && facts.aspect && facts.rim, 'psar_required_tip'),
  filled('dot', facts.dot && facts.dotWeek),
  must('dot', isDotWeek(facts.dotWeek, firstYear), 'consumer_register_tyre.format_dotweek'),
];
