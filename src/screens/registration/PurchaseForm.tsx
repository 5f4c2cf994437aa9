import { type InvitationPage } from '@/api/rewards';
import { CommentField } from '@/components/forms/CommentField';
import { DateField } from '@/components/forms/DateField';
import { FormText } from '@/components/forms/FormText';
import { filled } from '@/components/forms/rules';
import { InvitationField } from '@/components/InvitationField';
import { PhotoField } from '@/components/PhotoField';
import { useTips } from '@/components/tyres/tips';
import { useToday } from '@/components/useToday';
import { useTexts } from '@/i18n/useTexts';

const dayMs = 86_400_000;

/** The values of the purchase form. */
export interface Purchase {
  /** Set to noon, so that the date is the same in nearby time zones. */
  purchaseDate?: string;
  /** URL of the proof of purchase photo. */
  proof: string;
  invoiceNumber?: string;
  inviteCode?: string;
  otherComment?: string;
}

type Field = Exclude<keyof Purchase, 'purchaseDate'>;

export interface PurchaseFormSpec {
  /** The fields to show in addition to the date, which is always shown. */
  fields: readonly Field[];
  required: readonly (keyof Purchase)[];
  /** How many days ago the tyres may have been bought. */
  validDays: number;
}

interface Props extends PurchaseFormSpec {
  value: Purchase;
  onChange: (changes: Partial<Purchase>) => void;
  /** Replaces the default label of the invoice number field. */
  invoiceLabel?: string;
  /** The page name used to check whether the service has enabled invitation codes. */
  invitationPage?: InvitationPage;
}

/** The form for the purchase date, the proof of purchase and the market's extra fields. */
export function PurchaseForm({
  value,
  onChange,
  fields,
  required,
  invoiceLabel,
  validDays,
  invitationPage = 'retailer_purchase_info_page',
}: Props) {
  const { t } = useTexts();
  const tips = useTips();

  const today = useToday();
  const row = (field: keyof Purchase) => ({ name: field, required: required.includes(field) });

  return (
    <>
      <DateField
        {...row('purchaseDate')}
        label={t('register_tyre.step_four.purchase_date')}
        placeholder={t('register_tyre.step_four.purchase_date_placeholder')}
        value={value.purchaseDate}
        from={new Date(today.getTime() - validDays * dayMs)}
        to={today}
        onChange={(day) => onChange({ purchaseDate: day.toISOString() })}
      />
      {fields.includes('proof') && (
        <PhotoField
          {...row('proof')}
          label={t('register_tyre.step_four.purchase_proof')}
          placeholder={t('register_tyre.step_four.purchase_proof_placeholder')}
          tip={tips.purchase_proof_tip}
          photo={value.proof || undefined}
          onChange={(proof = '') => onChange({ proof })}
        />
      )}
      {fields.includes('invoiceNumber') && (
        <FormText
          {...row('invoiceNumber')}
          label={
            invoiceLabel ??
            `${t('register_tyre.step_four.invoice_number')} ${t('in_invoice_comment')}`
          }
          placeholder={t('register_tyre.step_four.purchase_proof_invoice_number')}
          maxLength={100}
          value={value.invoiceNumber ?? ''}
          onChangeText={(invoiceNumber) => onChange({ invoiceNumber })}
        />
      )}
      {fields.includes('inviteCode') && (
        <InvitationField
          page={invitationPage}
          code={value.inviteCode ?? ''}
          onChange={(inviteCode) => onChange({ inviteCode })}
        />
      )}
      {fields.includes('otherComment') && (
        <CommentField
          label={t('register_tyre.step_four.remark')}
          value={value.otherComment ?? ''}
          onChange={(otherComment) => onChange({ otherComment })}
        />
      )}
    </>
  );
}

/** Checks that the required fields are filled in. */
export const purchaseErrors = (value: Purchase, required: readonly (keyof Purchase)[]) =>
  required.map((field) => filled(field, value[field]));
