/*
 * Shows the facts of the case read-only, from finished values passed in as props. `OwnerCards`
 * turns the owner into lines of a text key and a value, leaving out what isn't asked for, and
 * `Facts` renders those lines in a card. The tyres reuse `ProofCard`, and Continue calls `onDone`
 * without further checks.
 */
import { type ImageSourcePropType, StyleSheet } from 'react-native';

import { Card } from '@/components/Card';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { colors, type } from '@/components/theme';
import { StepPage } from '@/flow/StepPage';
import { type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { shorten } from '@/services/formats';

import { type Proof } from './proof';
import { ProofCard } from './ProofCard';
import { asksFor, genderName, type Owner, type StepProps } from './records';

/**
 * Without `records`, this step can't change what was entered.
 */
interface Props extends Omit<StepProps, 'records'> {
  /** Undefined for a zero-mileage complaint. */
  owner?: Owner;
  proofs: Proof[];
}

/** Shows the whole case for review before it is submitted. */
export function SummaryStep({ frame, owner, proofs, onDone }: Props) {
  const { t } = useTexts();
  // Whether there is an owner decides between the two owner cards and a single line about the
  // complaint. The proof cards get no `complete` and no `onPress`, so they show no state of
  // completion and open nothing.
  return (
    <StepPage
      frame={frame}
      previous={{ title: t('common.previous'), onPress: frame.onBack }}
      continueTitle={t('submit')}
      onContinue={onDone}
    >
      {owner ? (
        <OwnerCards {...owner} />
      ) : (
        <Card rows={[{ text: t('mileage.zero_mileage_complaint') }]} />
      )}
      {proofs.map((proof, place) => (
        <ProofCard key={proof.tyre.key} proof={proof} place={place} />
      ))}
    </StepPage>
  );
}

function OwnerCards({ mileage, ...owner }: Owner) {
  const { t } = useTexts();
  // Phone and plate are listed unconditionally. Mileage depends on its value instead: when it is
  // empty the line is dropped, so the unit never stands alone. A mileage of "500" is followed by a
  // space and the unit.
  return (
    <>
      <Facts
        title={t('customer.info')}
        icon={images.profileIcon}
        lines={[
          asksFor('name') && ['common.name.name', shorten(owner.customerName)],
          asksFor('gender') && ['common.name.gender', genderName(owner.gender)],
          ['common.name.mobile', owner.phone],
          asksFor('email') && ['common.name.email', shorten(owner.email, 20)],
          asksFor('address') && ['common.name.address', shorten(owner.address, 25)],
        ]}
      />
      <Facts
        title={t('common.name.vehicle')}
        icon={images.vehicleIcon}
        lines={[
          ['common.name.vehicleInfo.vehiclePlateNumber', owner.plateNumber],
          asksFor('category') && ['common.name.vehicleInfo.vehicleCategory', owner.categoryName],
          asksFor('manufacturer') && [
            'common.name.vehicleInfo.vehicleManufacturer',
            owner.manufacturerName,
          ],
          asksFor('model') && ['common.name.vehicleInfo.vehicleModel', owner.modelName],
          Boolean(mileage) && ['mileage.title', `${mileage} ${t('mileage.km')}`],
        ]}
      />
    </>
  );
}

interface FactsProps {
  title: string;
  icon: ImageSourcePropType;
  /**
   * `false` lets a caller write a condition in place with `&&`. It drops the line, whereas an
   * undefined value keeps the line and shows a slash.
   */
  lines: ([name: TextKey, value: string | undefined] | false)[];
}

function Facts({ lines, ...card }: FactsProps) {
  const { t } = useTexts();
  // The text key is also the React key, so a name may occur only once per card. `||` rather than
  // `??` makes an empty string show the slash too.
  return (
    <Card {...card}>
      {lines
        .filter((line) => line !== false)
        .map(([name, value]) => (
          <Text key={name} style={styles.value}>
            <Text style={styles.name}>{`${t(name)}: `}</Text>
            {value || '/'}
          </Text>
        ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  name: { ...type.note, color: colors.accent },
  value: { ...type.note, color: colors.soft },
});
