/*
 * Ends the flow with a picture, one translated line and two buttons, one of which leads to the
 * market's registrations list. The only input is the route's optional isSkip flag, which selects
 * the wording together with its role and style.
 */
import { Rising } from '@/components/Entrance';
import { images } from '@/components/images';
import { Text } from '@/components/Text';
import { DoneButtons } from '@/flow/DoneButtons';
import { EndPage, endPageText } from '@/flow/EndPage';
import { useTexts } from '@/i18n/useTexts';
import { goTo, marketRoute } from '@/services/navigation';
import { type RouteProps } from '@/services/routes';

/** The success screen after validating a case or filing a normal warranty case. */
export default function CaseSubmitted({ route }: RouteProps<'CaseSubmitSuccessfully'>) {
  const { t } = useTexts();
  // Missing params count as not skipped. With the flag set, the line is a plain message with the
  // role "status"; otherwise it is the heading.
  const skipped = route.params?.isSkip;
  return (
    <EndPage
      picture={images.Mileage03Icon}
      footer={
        <DoneButtons
          home={t('case_submit_successfully.go_home')}
          nextTitle={t('case_submit_successfully.deal_another_case')}
          onNext={() => goTo(marketRoute('MyRegistartions'))}
        />
      }
    >
      <Rising after={200}>
        <Text
          role={skipped ? 'status' : 'heading'}
          style={skipped ? endPageText.message : endPageText.title}
        >
          {t(`case_submit_successfully.${skipped ? 'info_skipping_dot_validation' : 'info'}`)}
        </Text>
      </Rising>
    </EndPage>
  );
}
