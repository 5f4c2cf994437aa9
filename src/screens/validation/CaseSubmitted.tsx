import { StyleSheet, View } from 'react-native';

import { Rising, RollingIn } from '@/components/Entrance';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { hp, type } from '@/components/theme';
import { EndPage } from '@/flow/EndPage';
import { TwoWays } from '@/flow/TwoWays';
import { useTexts } from '@/i18n/useTexts';
import { goTo, marketRoute } from '@/services/navigation';
import { type RouteProps } from '@/services/routes';

/** Ends the validation of a case, and the filing of one under the normal warranty. */
export default function CaseSubmitted({ route }: RouteProps<'CaseSubmitSuccessfully'>) {
  const { t } = useTexts();
  const skipped = route.params?.isSkip;
  return (
    <EndPage
      footer={
        <TwoWays
          home={t('case_submit_successfully.go_home')}
          onward={t('case_submit_successfully.deal_another_case')}
          onOnward={() => goTo(marketRoute('MyRegistartions'))}
        />
      }
    >
      <View style={styles.page}>
        <RollingIn picture={images.Mileage03Icon} />
        <Rising after={200}>
          <Text
            role={skipped ? 'status' : 'heading'}
            style={skipped ? styles.message : styles.title}
          >
            {t(`case_submit_successfully.${skipped ? 'info_skipping_dot_validation' : 'info'}`)}
          </Text>
        </Rising>
      </View>
    </EndPage>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: hp(24), paddingTop: '22%' },
  title: { ...type.headline, fontWeight: '700', textAlign: 'center' },
  message: { ...type.lead, maxWidth: hp(300), textAlign: 'center' },
});
