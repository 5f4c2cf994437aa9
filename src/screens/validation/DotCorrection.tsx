/*
 * Renders one of three dialogs according to the stage it is given; it doesn't change the stage
 * itself but reports back through the callbacks. What the user types goes straight into the shared
 * "dot" record, keyed by case, so the code that handles onConfirm can read it from there rather
 * than receive it as an argument.
 */
import { StyleSheet } from 'react-native';

import { Button } from '@/components/Button';
import { Dialog } from '@/components/Dialog';
import { FormText } from '@/components/forms/FormText';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, type } from '@/components/theme';
import { useBusy } from '@/components/useBusy';
import { type CaseToValidate } from '@/contract/validation';
import { useRecord } from '@/flow/records';
import { useTexts } from '@/i18n/useTexts';

import { type StepProps } from './records';
import { dotField, type Stage } from './useDotCheck';

/**
 * Apart from market and records, these values are spread in from the correction object of
 * useDotCheck, so the two shapes have to stay compatible.
 */
interface Props extends Pick<StepProps, 'market' | 'records'> {
  /**
   * The form shows one field for each tyre in this list, with customerCaseId as its key; duplicate
   * ids would share one typed value.
   */
  tyres: CaseToValidate[];
  stage: Stage;
  onEdit: () => void;
  onConfirm: () => Promise<void>;
  onClose: () => void;
}

/** The dialog for correcting a DOT code: an error notice, then the form, then a confirmation. */
export function DotCorrection({
  market,
  records,
  tyres,
  stage,
  onEdit,
  onConfirm,
  onClose,
}: Props) {
  const { t, tList } = useTexts();
  // Because the entries live in the records and not in component state, closing the dialog doesn't
  // by itself discard them.
  const [{ typed }, change] = useRecord(records, 'dot');
  // The keyboard's submit key and the confirm button share this one wrapped handler.
  const [, confirm] = useBusy(onConfirm);

  if (stage === 'notice') {
    return (
      <Dialog
        title={t('dot_verification.invalid_dot')}
        picture={<Icon source={images.validateErrorIcon} size={60} />}
        onClose={onClose}
      >
        <Text style={styles.message}>{t('dot_verification.correct_dot')}</Text>
        <Button title={t('dot_verification.edit_now')} onPress={onEdit} />
      </Dialog>
    );
  }
  if (stage === 'success') {
    return (
      <Dialog
        title={t('dot_verification.edit_success')}
        picture={<Icon source={images.validateSuccessIcon} size={60} />}
        onClose={onClose}
      >
        <Button title={t('change_your_info.done')} onPress={onClose} />
      </Dialog>
    );
  }

  // Wheel names are needed only where several tyres are shown. wheelPostion counts from 1, so
  // position 3 reads wheels[2]. A missing position gives index -1, hence undefined, which the
  // label's filter removes, leaving just the DOT text.
  const wheels = market.allTyres ? tList('common.name.vehicleInfo.wheel_postion') : [];
  const { tips } = market.dot.correction;
  return (
    <Dialog title={t('dot_verification.edit_dot')} onClose={onClose}>
      {tyres.map((tyre) => (
        <FormText
          key={tyre.customerCaseId}
          name={dotField(tyre)}
          label={[wheels[(tyre.wheelPostion ?? 0) - 1], t('my_registartions.dot')]
            .filter(Boolean)
            .join(' ')}
          required
          tip={{ title: t('dot_example.title'), imageUrl: images.dotExampleIcon, description: '' }}
          placeholder={t('dot_verification.enter_dot')}
          autoCapitalize="characters"
          value={typed[tyre.customerCaseId] ?? ''}
          onChangeText={(dot) => change({ typed: { ...typed, [tyre.customerCaseId]: dot } })}
          onSubmitEditing={() => void confirm()}
        />
      ))}
      <Button title={t('confirm')} onPress={confirm} />
      {tips && <Text style={styles.tips}>{t(tips)}</Text>}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  message: { color: colors.soft, textAlign: 'center' },
  tips: { ...type.small, color: colors.faint },
});
