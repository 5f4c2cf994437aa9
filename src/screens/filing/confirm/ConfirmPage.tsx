/*
 * Lays out the summary that both confirm screens share, with the owner's facts, the tyres to file
 * and a Confirm button in the footer. The tyres come in through `tyres`, and the page itself
 * queries just the customer, by the id on the first tyre. While `filing` is undefined, a
 * placeholder with a retry action stands in for the tyres and the children stay hidden. Confirm
 * hands the same `filing` that is on display to `onConfirm`.
 */
import { type ComponentProps, type ReactNode } from 'react';

import { customerInfo } from '@/api/account';
import { Button } from '@/components/Button';
import { ListPlaceholder } from '@/components/lists/notices';
import { Screen } from '@/components/Screen';
import { OwnerFacts } from '@/components/summary/OwnerFacts';
import { Section } from '@/components/summary/Section';
import { TyrePanel } from '@/components/summary/TyrePanel';
import { TyreFactsDiagram } from '@/components/tyres/TyreFactsDiagram';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';

import { type Filing } from '../order';
import { type TyresToFile } from './useTyresToFile';

interface Props {
  tyres: TyresToFile;
  /** Formats the customer's phone number for display. */
  mobile: (phone: string) => string;
  /**
   * Reaches the page only through TyrePanel, so it has no effect with scope 'all', which draws the
   * diagram instead. The same goes for `showsInvoice`.
   */
  dot?: ComponentProps<typeof TyrePanel>['dot'];
  showsInvoice?: boolean;
  /** Disables the Confirm button. */
  blocked?: boolean;
  onConfirm: (filing: Filing) => unknown;
  /** Rendered below the tyres. */
  children?: ReactNode;
}

/** The summary shown before a case is filed. Confirm is disabled until the tyres have loaded. */
export function ConfirmPage({
  tyres,
  mobile,
  dot,
  showsInvoice,
  blocked,
  onConfirm,
  children,
}: Props) {
  const { t } = useTexts();
  const { plateNumber, first, filing, loading, error, reload } = tyres;
  const customerId = first?.customerId;
  // The argument is `false` until the first tyre supplies a customer id. Loading and errors of
  // this query aren't read here: name and phone stay undefined meanwhile, and Confirm doesn't wait
  // for them.
  const { data: customer } = useQuery(customerId !== undefined && customerInfo(customerId));
  return (
    <Screen
      title={t('confirm_your_info.title')}
      footer={
        <Button
          title={t('confirm')}
          disabled={!filing || blocked}
          onPress={() => filing && onConfirm(filing)}
        />
      }
    >
      <OwnerFacts
        plate={plateNumber}
        name={customer?.name}
        mobile={customer?.phone && mobile(customer.phone)}
      />
      {filing ? (
        <Section title={t('confirm_your_info.tyre_info')}>
          {filing.scope === 'all' ? (
            <TyreFactsDiagram tyres={filing.tyres} />
          ) : (
            filing.tyres.map((tyre) => (
              <TyrePanel
                key={tyre.id}
                tyre={tyre}
                dot={dot}
                invoiceNumber={showsInvoice ? tyre.invoiceNumber : undefined}
              />
            ))
          )}
        </Section>
      ) : (
        <ListPlaceholder error={error} loading={loading} retry={reload} />
      )}
      {filing && children}
    </Screen>
  );
}
