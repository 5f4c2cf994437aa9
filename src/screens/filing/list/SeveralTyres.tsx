/*
 * Lets the user tick several tyres and passes their ids to the batch filing page of the viewer's
 * side. The ticks are kept as ids in ticking order, and each render narrows them to the tyres that
 * can still be filed. The limits come from the service settings and are checked on pressing the
 * button, not on ticking.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { filingSettings } from '@/api/filing';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { widgetPictures } from '@/components/images';
import { colors, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type Id } from '@/contract/read';
import { useTexts } from '@/i18n/useTexts';
import { goTo } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { factsOf, sizeText } from '@/services/tyreFacts';

import { filingLimits, footerOf } from './cards';
import { RegistrationItemCard } from './RegistrationItemCard';
import { type TyresProps } from './RowTyres';

/** Cards with checkboxes, and one button that files a case for each ticked tyre. */
export function SeveralTyres({ row, tyres, viewer }: TyresProps) {
  const { t } = useTexts();
  // `data` is undefined until the settings have loaded, so `filingLimits` has to supply limits for
  // that case as well.
  const { min, max } = filingLimits(useQuery(filingSettings()).data);
  const [ticked, setTicked] = useState<Id[]>([]);
  const open = tyres.filter((tyre) => footerOf(tyre, viewer) === 'file').map(({ id }) => id);
  // A reload can close a tyre that was ticked. With 3, 1, 2 ticked and 1 no longer open, this
  // gives 3, 2, and the next press stores the shortened list.
  const chosen = ticked.filter((id) => open.includes(id));

  // Gives the message for a count outside the limits, or undefined if it fits. Both limits are
  // inclusive: with 2 and 3, one or four tyres are refused.
  const countError = () => {
    if (chosen.length > max) {
      return max === 1
        ? t('case.error_messages.3051')
        : t('case.tips.cases_selected_exceed_maximum', { max });
    }
    return chosen.length < min ? t('case.tips.cases_selected_insufficient', { min }) : undefined;
  };

  const fileCases = () => {
    const message = countError();
    if (message) return showPrompt({ message });
    const page = viewer.side === 'owner' ? 'ConsumerBatchFileCase' : 'RetailerBatchFileCase';
    // The ids travel as route parameters here, not through the storage that `handOver` fills.
    goTo(page, { registrationItemIds: chosen });
  };

  return (
    <>
      {tyres.map((tyre) => {
        // A tyre's own plate wins over that of the row. The default applies to undefined only, not
        // to null or an empty text.
        const { id, plateNumber = row.plateNumber, productId, productDot, productPattern } = tyre;
        const card = { plate: plateNumber, tyre, viewer };
        // A tyre that can't be filed still gets its card, but without a checkbox or a press
        // action.
        if (!open.includes(id)) return <RegistrationItemCard key={id} {...card} />;
        const on = chosen.includes(id);
        // Empty parts are filtered out before joining, so the spoken label has no stray commas.
        const labelParts = [productId, productDot, productPattern, sizeText(factsOf(tyre))];
        return (
          <Touchable
            key={id}
            role="checkbox"
            label={labelParts.filter(Boolean).join(', ')}
            aria-checked={on}
            onPress={() => setTicked(on ? chosen.filter((other) => other !== id) : [...chosen, id])}
            style={styles.choice}
          >
            <RegistrationItemCard {...card} box={<Box ticked={on} />} chosen={on} />
          </Touchable>
        );
      })}
      <Button
        title={t(
          max === 1 || chosen.length === 1
            ? 'my_registartions.file_a_case'
            : 'my_registartions.file_cases',
        )}
        disabled={chosen.length === 0 || !viewer.caseAbility}
        onPress={fileCases}
      />
    </>
  );
}

/**
 * Purely visual: the surrounding `Touchable` carries the checkbox role, the checked state and the
 * press.
 */
const Box = ({ ticked }: { ticked: boolean }) => (
  <View style={[styles.box, ticked && styles.ticked]}>
    {ticked && <Icon source={widgetPictures.stepDone} size={14} />}
  </View>
);

const styles = StyleSheet.create({
  choice: { borderRadius: wp(14) },
  box: {
    alignItems: 'center',
    borderColor: colors.faint,
    borderRadius: wp(5),
    borderWidth: 1.5,
    height: wp(22),
    justifyContent: 'center',
    width: wp(22),
  },
  ticked: { backgroundColor: colors.accent, borderColor: colors.accent },
});
