/*
 * Puts together a web address from the market's site, the lower-case country code and the page
 * name, and shows it inside the screen. Where the page doesn't exist, the titled screen stays but
 * its body is empty.
 */
import { Screen } from '@/components/Screen';
import { type PolicyName } from '@/contract/account';
import { type TextKey } from '@/i18n';
import { useTexts } from '@/i18n/useTexts';
import { WebPage } from '@/platform/webPage';
import { config, country, market } from '@/services/markets';

/**
 * Partial because a page such as pii-policy has no entry; the screen then gets no title, while the
 * web page falls back to the privacy policy's.
 */
const titles: Partial<Record<PolicyName, TextKey>> = {
  privacy: 'about_marvek_rallo.privacy_policy',
  'terms-conditions': 'terms_condition.terms_condition',
};

/** Shows a policy page from the programme's website. Also available before sign-in. */
export default function Policy({ page }: { page: PolicyName }) {
  const { t } = useTexts();
  const { siteUrl } = config();
  const title = titles[page] && t(titles[page]);
  const exists = siteUrl !== '' && (page !== 'pii-policy' || market().asksConsentPeriod);
  return (
    <Screen title={title} scroll={false}>
      {exists && (
        <WebPage
          url={`${siteUrl}/site/rallo/${country().toLowerCase()}/${page}`}
          title={title ?? t('about_marvek_rallo.privacy_policy')}
        />
      )}
    </Screen>
  );
}
