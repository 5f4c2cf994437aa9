import { type InvitationPage } from '@/api/rewards';
import { CommentField } from '@/components/forms/CommentField';
import { DateField } from '@/components/forms/DateField';
import { FormText } from '@/components/forms/FormText';
import { filled } from '@/components/forms/rules';
import { InvitationField } from '@/components/InvitationField';
import { PhotoField } from '@/components/PhotoField';
import { useTips } from '@/components/tyres/tips';
import { useTexts } from '@/i18n/useTexts';

const dayMs = 86_400_000;

/** What is known of a purchase. */
export interface Purchase {
  /** The day at noon, so that it is the same day in the time zones around. */
  purchaseDate?: string;
  /** The address of the proof's photo. */
  proof: string;
  invoiceNumber?: string;
  inviteCode?: string;
  otherComment?: string;
}

type Field = Exclude<keyof Purchase, 'purchaseDate'>;

export interface PurchaseFormSpec {
  /** The fields beside the date, which every purchase has. */
  fields: readonly Field[];
  required: readonly (keyof Purchase)[];
  /** How many days ago the tyres may have been bought. */
  validDays: number;
}

interface Props extends PurchaseFormSpec {
  value: Purchase;
  onChange: (changes: Partial<Purchase>) => void;
  /** Names the invoice's number where any invoice will do. */
  invoiceLabel?: string;
  /** The page for which the service switches invitation codes on. */
  invitationPage?: InvitationPage;
}

/** When and how the tyres were bought. */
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

  const today = new Date();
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

/** What is required and isn't there yet. */
export const purchaseErrors = (value: Purchase, required: readonly (keyof Purchase)[]) =>
  required.map((field) => filled(field, value[field]));
