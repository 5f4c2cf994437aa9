import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { shallow } from 'zustand/shallow';

import { Button } from '@/components/Button';
import { hasLost } from '@/components/forms/hasLost';
import { showFieldError } from '@/components/forms/rules';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Sheet } from '@/components/Sheet';
import { Text } from '@/components/Text';
import { colors, type } from '@/components/theme';
import { PasteButton } from '@/components/tyres/factFields';
import { type Catalogue } from '@/components/tyres/useCatalogue';
import { useTexts } from '@/i18n/useTexts';
import { pick } from '@/services/pick';
import { showError, showPrompt } from '@/services/prompt';
import { allFacts, sizeParts } from '@/services/tyreFacts';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { ManualForm } from './ManualForm';
import { scanSerial } from './scanSerial';
import { type Tyre, type TyreEntry, type Wheel } from './types';
import { openEntry } from './tyreEntry';
import { DotFields, PatternField, SerialFields, SizeField } from './TyreFields';
import { type TyreForm, tyreOf } from './tyreForm';
import { fieldOf, firstTyreError } from './tyreRules';

interface Props {
  title: string;
  wheel: Wheel;
  entry: TyreEntry;
  settings: RegistrationSettings;
  catalogue: Catalogue;
  /** The accepted tyres at the other positions. */
  others: Tyre[];
  /** The tyre entered before this one. */
  previous?: Tyre;
  scanAtOnce?: boolean;
  /** Shows an accepted tyre read-only until the user presses Edit. */
  shownFirst?: boolean;
  onDelete?: () => void;
  /** Called on every change. A tyre that differs from the accepted one must be accepted again. */
  onType: (wheel: Pick<Wheel, 'data' | 'found' | 'hasRegis'>) => void;
  onAccept: (wheel: Pick<Wheel, 'data' | 'found' | 'manualInput'>) => void;
  /** Called when the sheet is closed without Done. */
  onClose: (tyre: Tyre) => void;
}

/** The sheet in which one tyre is entered, looked up, checked and accepted. */
export function TyreSheet({
  wheel,
  entry,
  settings,
  catalogue,
  others,
  previous,
  ...props
}: Props) {
  const { label, t } = useTexts();
  const [opened] = useState(wheel);
  const [tyre] = useState(() => openEntry(wheel, entry));
  const { form, looking, error: shownError } = useStore(tyre.store);
  const { tyre: data, locked } = tyreOf(form);
  const [editable, setEditable] = useState(!(wheel.hasRegis && props.shownFirst));

  const keep = useEffectEvent((changed: TyreForm) => {
    const { tyre: data, found } = tyreOf(changed);
    props.onType({ data, found, hasRegis: opened.hasRegis && shallow(data, opened.data) });
  });
  useEffect(
    () => tyre.store.subscribe(({ form }, before) => form !== before.form && keep(form)),
    [tyre],
  );

  const scan = async () => {
    const serialNumber = await scanSerial(entry);
    if (!serialNumber) return;
    tyre.set({ serialNumber });
    await tyre.lookUp();
  };
  const begin = useEffectEvent(() => props.scanAtOnce && void scan());
  useEffect(() => void begin(), []);

  const open = useRef(true);
  const accept = (form: TyreForm) => {
    const { tyre, found } = tyreOf(form);
    props.onAccept({
      data: { ...tyre, dot: tyre.dot.toUpperCase() },
      found,
      manualInput: form.manual ? true : undefined,
    });
  };

  const done = async () => {
    const { tyre: shown } = tyreOf(tyre.store.getState().form);
    await tyre.lookUp();
    const { form: latest, error: lookUpError } = tyre.store.getState();
    if (!open.current) return;
    // The look-up has just switched to the manual form, so let the user fill that in first.
    if (latest.manual && !form.manual) return;
    const manual = latest.manual && entry.manual;
    const { tyre: entered } = tyreOf(latest);
    if (hasLost(shown, entered, allFacts)) return showPrompt({ message: label('detailsChanged') });
    try {
      const rules = manual ? manual.rules : entry.rules;
      const { blacklist } = catalogue;
      const current = (await settings.refetch?.()) ?? settings;
      const context = { tyre: entered, others, entry, settings: current, blacklist };
      const error = await firstTyreError(rules, context);
      // The user may have closed the sheet or changed the tyre while it was being checked.
      if (!open.current || tyre.store.getState().form !== latest) return;
      // A failed look-up doesn't block a tyre that was entered by hand. Show the error in a prompt,
      // because the one below the serial number disappears when the sheet closes.
      if (!error && lookUpError && !shownError) showError(lookUpError);
      if (!error) return accept(latest);
      const part = manual && manual.opens[error.rule];
      // A duplicate serial number can only be corrected in the regular form.
      if (part)
        tyre.change((form) => ({ ...form, manual: error.rule === 'notTwice' ? undefined : part }));
      const { rule, message, warning } = error;
      if (warning) showPrompt({ message, confirm: { action: () => accept(latest) } });
      else showFieldError({ field: fieldOf(rule, entered), message });
    } catch (error) {
      showError(error);
    }
  };

  const close = () => {
    open.current = false;
    props.onClose(data);
  };
  const shown = { tyre, data, locked: editable ? locked : allFacts };
  const fields = { ...shown, entry, settings, catalogue, editable };

  return (
    <Sheet
      title={props.title}
      onClose={close}
      actions={
        !editable && (
          <>
            <IconButton
              label={label('remove')}
              picture={images.deleteIcon}
              size={18}
              onPress={props.onDelete}
            />
            <IconButton
              label={label('edit')}
              picture={images.bianjiIcon}
              size={18}
              onPress={() => setEditable(true)}
            />
          </>
        )
      }
      footer={
        editable &&
        !form.manual && <Button title={t('register_tyre.step_three.cartyre.done')} onPress={done} />
      }
    >
      {form.manual && entry.manual ? (
        <ManualForm
          {...fields}
          part={form.manual}
          parts={entry.manual.parts}
          notice={form.notice}
          onDone={done}
        />
      ) : (
        <>
          {editable && entry.pastesPrevious && previous && (
            <View>
              <PasteButton
                onPress={() => {
                  const chosen = (['pattern', ...sizeParts] as const).filter(
                    (fact) => previous[fact],
                  );
                  tyre.set(pick(previous, chosen));
                }}
              />
              <Text style={styles.or}>{t('register_tyre.step_two.scan_tips_or')}</Text>
            </View>
          )}
          {entry.serial !== 'none' && (
            <SerialFields {...fields} looking={looking > 0} error={shownError} onScan={scan} />
          )}
          {entry.dot !== 'none' && <DotFields {...fields} />}
          <PatternField {...fields} />
          <SizeField {...fields} />
        </>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  or: { ...type.small, color: colors.faint, textAlign: 'center' },
});
