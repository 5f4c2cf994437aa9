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
  /** Writes the customer's number as this page shows it. */
  mobile: (phone: string) => string;
  dot?: ComponentProps<typeof TyrePanel>['dot'];
  showsInvoice?: boolean;
  /** Something has to be changed before the case can be filed. */
  blocked?: boolean;
  onConfirm: (filing: Filing) => unknown;
  /** Below the tyres. */
  children?: ReactNode;
}

/** The last look at a case before it is filed. Without its tyres it can't be. */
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
  const { plate, first, filing, loading, error, reload } = tyres;
  const customerId = first?.customerId;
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
        plate={plate}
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
