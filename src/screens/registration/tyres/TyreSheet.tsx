import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';

import { Button } from '@/components/Button';
import { FormScroll } from '@/components/forms/FormScroll';
import { showFault } from '@/components/forms/rules';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Overlay } from '@/components/Overlay';
import { Text } from '@/components/Text';
import { colors, hp, thumb, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useTexts } from '@/i18n/useTexts';
import { showFailure, showPrompt } from '@/services/prompt';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { ManualForm } from './ManualForm';
import { scanSerial } from './scanSerial';
import { openEntry } from './tyreEntry';
import { type TyreForm } from './tyreForm';
import { DotFields, PatternField, SerialFields, SizeField } from './TyreFields';
import { fieldOf, firstFault } from './tyreRules';
import { type Tyre, type TyreEntry, type Wheel } from './types';
import { type Catalogue } from './useCatalogue';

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
  /** An accepted tyre is only shown until its owner wants to change it. */
  shownFirst?: boolean;
  onDelete?: () => void;
  /** Whatever is entered, as it is entered. */
  onType: (tyre: Tyre) => void;
  onAccept: (wheel: Pick<Wheel, 'data' | 'manualInput'>) => void;
  /** Closed without Done. */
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
  const [tyre] = useState(() => openEntry(wheel, entry));
  const { form, looking, failure } = useStore(tyre.store);
  const [editable, setEditable] = useState(!(wheel.hasRegis && props.shownFirst));
  const { onType } = props;
  useEffect(() => tyre.store.subscribe(({ form }) => onType(form.tyre)), [tyre, onType]);

  const scan = async () => {
    const serialNumber = await scanSerial(entry);
    if (!serialNumber) return;
    tyre.set({ serialNumber });
    await tyre.lookUp();
  };
  const begin = useEffectEvent(() => props.scanAtOnce && void scan());
  useEffect(() => void begin(), []);

  const open = useRef(true);
  const accept = ({ tyre, manual }: TyreForm) => {
    // The user may have closed the sheet while the tyre was judged.
    if (!open.current) return;
    props.onAccept({
      data: { ...tyre, dot: tyre.dot.toUpperCase() },
      manualInput: manual ? true : undefined,
    });
  };

  const done = async () => {
    const before = form.manual;
    await tyre.lookUp();
    const { form: judged, failure } = tyre.store.getState();
    if (!open.current) return;
    if (failure) return showFailure(failure);
    // The look-up has just opened the other form, which says why.
    if (judged.manual && !before) return;
    const manual = judged.manual && entry.manual;
    try {
      const rules = manual ? manual.rules : entry.rules;
      const { blacklist } = catalogue;
      const context = { tyre: judged.tyre, others, entry, settings, blacklist };
      const fault = await firstFault(rules, context);
      if (!fault) return accept(judged);
      const part = manual && manual.opens[fault.rule];
      // The usual form has the serial number that is there twice.
      if (part)
        tyre.change((form) => ({ ...form, manual: fault.rule === 'notTwice' ? undefined : part }));
      const { rule, message, warning } = fault;
      if (warning) showPrompt({ message, confirm: { action: () => accept(judged) } });
      else showFault({ field: fieldOf(rule, judged.tyre), message });
    } catch (failure) {
      showFailure(failure);
    }
  };

  const close = () => {
    open.current = false;
    props.onClose(tyre.store.getState().form.tyre);
  };
  const fields = { tyre, form, entry, settings, catalogue, editable };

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
        <ManualForm {...fields} part={form.manual} parts={entry.manual.parts} onDone={done} />
      ) : (
        <>
          {editable && entry.pastesPrevious && previous && (
            <PasteButton
              onPress={() => {
                const { pattern, section, aspect, rim } = previous;
                tyre.set({ pattern, section, aspect, rim });
              }}
            />
          )}
          {entry.serial !== 'none' && (
            <SerialFields {...fields} looking={looking > 0} failure={failure} onScan={scan} />
          )}
          {entry.dot !== 'none' && <DotFields {...fields} />}
          <PatternField {...fields} />
          <SizeField {...fields} />
        </>
      )}
    </Sheet>
  );
}

const PasteButton = ({ onPress }: { onPress: () => void }) => {
  const { t } = useTexts();
  return (
    <View style={styles.paste}>
      <Touchable
        label={t('register_tyre.step_two.copy_tips')}
        onPress={onPress}
        style={styles.link}
      >
        <Icon source={images.copyIcon} size={18} />
        <Text style={styles.linkText}>{t('register_tyre.step_two.copy_tips')}</Text>
      </Touchable>
      <Text style={styles.or}>{t('register_tyre.step_two.scan_tips_or')}</Text>
    </View>
  );
};

interface SheetProps {
  title: string;
  children: ReactNode;
  actions?: ReactNode;
  footer?: ReactNode;
  onClose: () => void;
}

function Sheet({ title, children, actions, footer, onClose }: SheetProps) {
  const { label } = useTexts();
  const insets = useSafeAreaInsets();
  return (
    <Overlay label={title} onBack={onClose}>
      <KeyboardAvoidingView
        behavior="padding"
        style={[styles.layer, { paddingTop: insets.top + hp(20) }]}
      >
        <View style={[styles.sheet, { paddingBottom: insets.bottom + hp(4) }]}>
          <View style={styles.header}>
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
            {actions}
            <IconButton label={label('close')} picture={images.XIcon} size={18} onPress={onClose} />
          </View>
          <FormScroll contentContainerStyle={styles.content}>{children}</FormScroll>
          {footer && <View style={styles.footer}>{footer}</View>}
        </View>
      </KeyboardAvoidingView>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'flex-end' },
  sheet: {
    backgroundColor: '#232326',
    borderTopLeftRadius: wp(24),
    borderTopRightRadius: wp(24),
    flexShrink: 1,
    overflow: 'hidden',
  },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    paddingLeft: wp(20),
    paddingRight: wp(8),
    paddingTop: hp(10),
  },
  title: { ...type.title, flex: 1, fontWeight: '600' },
  content: { gap: hp(16), paddingHorizontal: wp(20), paddingVertical: hp(10) },
  footer: { paddingBottom: hp(10), paddingHorizontal: wp(20), paddingTop: hp(6) },
  paste: { alignItems: 'center', gap: hp(4) },
  link: { alignItems: 'center', flexDirection: 'row', gap: wp(8), minHeight: thumb },
  linkText: { ...type.body, color: colors.accent },
  or: { ...type.small, color: colors.faint },
});
