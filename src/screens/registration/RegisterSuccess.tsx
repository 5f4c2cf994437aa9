/*
 * Shows the end of a tyre registration: a picture, a message about the warranty and the plans that
 * were granted. One query loads the outcome, and the texts, the picture and the list are all
 * derived from it on each render. `SuccessForm` adapts the screen to its variants, so that they
 * share this one component. Data that is missing because of a failure is kept apart from an empty
 * list of plans throughout.
 */
import { StyleSheet, View } from 'react-native';

import { registrationOutcome } from '@/api/registration';
import { Button } from '@/components/Button';
import { Rising } from '@/components/Entrance';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Spinner } from '@/components/Loading';
import { Text } from '@/components/Text';
import { accentAt, colors, hp, type, wp } from '@/components/theme';
import { type WarrantyPlan } from '@/contract/registration';
import { EndPage, endPageText } from '@/flow/EndPage';
import { type Translate, useTexts } from '@/i18n/useTexts';
import { formatDay } from '@/services/dates';
import { isForCustomers } from '@/services/markets';
import { useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';

import { SocialLinks } from './SocialLinks';

/**
 * Each flag is either `true` or absent, and without flags the screen has its usual form. They
 * arrive as props next to `route`, not as route parameters.
 */
export interface SuccessForm {
  /** The customer registered the tyres, not a retailer. */
  customer?: true;
  /** TW: the registration may need a manual review before it gets warranty plans. */
  reviewFirst?: true;
  /** KR: shows the success title even if the registration got no warranty plan. */
  alwaysCongratulates?: true;
  /** Shows links to the tyre maker's social media pages. */
  socialLinks?: true;
}

/** The success screen of every tyre registration. Lists the warranty plans that were granted. */
export default function RegisterSuccess({
  route,
  ...form
}: RouteProps<'RegisterSuccess'> & SuccessForm) {
  const { label, t } = useTexts();
  const { params } = route;
  const { registrationId } = params;
  // Without an id, `false` is passed instead of a query and there is nothing to load. The
  // comparison with `undefined` lets an id of 0 through.
  const outcome = useQuery(
    registrationId !== undefined && registrationOutcome(registrationId, form.reviewFirst ?? false),
  );
  // The list is also empty while loading and after a failure, so its length alone doesn't show
  // that no plan was granted.
  const plans = outcome.data?.plans ?? [];
  // With `alwaysCongratulates` this is already true while loading, because `plans` is still empty
  // then. The picture below therefore also requires `outcome.data`; without that, a failed request
  // would show the validation icon.
  const isPending = outcome.data?.inReview || (form.alwaysCongratulates && plans.length === 0);
  // While the query is loading, this returns the texts for a failure. They don't appear, because
  // the spinner takes their place.
  const { title, message } = outcomeTexts(t, outcome.data, form, params.acquireProgramType);

  // The two `Rising` elements have different keys, so React mounts the second one anew and its
  // entrance starts from the beginning. The message comes in after 200 and the plans after 400,
  // 520, 640 and so on, so they appear one by one below it.
  return (
    <EndPage picture={outcome.data && isPending ? images.validateTyreIcon : images.completeIcon}>
      {outcome.loading ? (
        <Rising key="waiting" after={600}>
          <Spinner size={30} />
        </Rising>
      ) : (
        <Rising key="outcome" after={200} style={styles.message}>
          {title && (
            <Text role="heading" style={endPageText.title}>
              {title}
            </Text>
          )}
          <Text style={title ? styles.text : endPageText.message}>{message}</Text>
        </Rising>
      )}
      {outcome.error && (
        <Button kind="quiet" title={label('tryAgain')} onPress={() => outcome.reload()} />
      )}
      <View style={styles.plans}>
        {plans
          .filter((plan) => !form.customer || isForCustomers(plan))
          .map((plan, index) => (
            <Rising key={index} after={400 + index * 120}>
              <Plan {...plan} />
            </Rising>
          ))}
      </View>
      {form.socialLinks && <SocialLinks />}
    </EndPage>
  );
}

/**
 * The part of the query's result that the texts depend on. If there is no such object, the query
 * is still loading, has failed or was never started.
 */
interface Outcome {
  inReview: boolean;
  plans: WarrantyPlan[];
}

/** Picks the title and message. A failure to load the plans must not look like "no plans". */
function outcomeTexts(
  t: Translate,
  data: Outcome | undefined,
  { alwaysCongratulates }: SuccessForm,
  programType: 'all' | 'partial' = 'all',
): { title?: string; message: string } {
  const title = t('register_tyre.registration_success.success');
  // This has to come first, since everything below reads `data`. The title stays, because the
  // registration itself succeeded and only its plans are unknown.
  if (!data) {
    // KR's `get_service_fail` text wrongly says that the registration failed.
    return alwaysCongratulates
      ? { title, message: t('common.error_messages.default') }
      : { title, message: t('register_tyre.registration_success.get_service_fail') };
  }
  // A review outranks the plans: its message replaces both the title and any text about them.
  if (data.inReview) return { message: t('register_tyre.registration_success.validate_program') };
  // The program type changes only the message, and only if there are plans. Without plans,
  // `partial` leads to the same text as `all`.
  if (data.plans.length) {
    const plans = programType === 'partial' ? 'partial_warranty_plan' : 'warrant_plan';
    return { title, message: t(`register_tyre.registration_success.${plans}`) };
  }
  const message = t('register_tyre.registration_success.no_warranty');
  // Without a title, the message is drawn in the page's own message style instead of the smaller
  // text below a heading.
  return alwaysCongratulates ? { title, message } : { message };
}

/**
 * The icon depends on the exact name, including its capitals. Any other name gets the general
 * icon.
 */
const Plan = ({ name, expireDate }: WarrantyPlan) => {
  const { t } = useTexts();
  // If there is no day to show, the whole line is left out, so that "Valid until" never stands
  // without a date.
  const day = formatDay(expireDate);
  return (
    <View style={styles.plan}>
      <Icon
        source={name === 'Road Hazard' ? images.roadHazardIcon : images.staticFactionIcon}
        size={52}
      />
      <View style={styles.facts}>
        <Text style={styles.name}>{name}</Text>
        {day && (
          <Text style={styles.date}>
            {t('register_tyre.registration_success.valid')} <Text style={styles.day}>{day}</Text>
          </Text>
        )}
      </View>
    </View>
  );
};

/**
 * `facts` takes the width that the icon leaves, so a long plan name wraps instead of pushing out
 * of the row.
 */
const styles = StyleSheet.create({
  message: { alignItems: 'center', gap: hp(8) },
  text: { ...type.body, color: colors.soft, maxWidth: hp(300), textAlign: 'center' },
  plans: { alignSelf: 'stretch', gap: hp(12) },
  plan: {
    alignItems: 'center',
    backgroundColor: colors.field,
    borderColor: accentAt(0.35),
    borderRadius: wp(14),
    borderWidth: 1,
    flexDirection: 'row',
    gap: wp(14),
    paddingHorizontal: wp(16),
    paddingVertical: hp(14),
  },
  facts: { flex: 1, gap: hp(2) },
  name: { ...type.lead, fontWeight: '600' },
  date: { ...type.note, color: colors.soft },
  day: { ...type.note, color: colors.accent, fontWeight: '600' },
});
