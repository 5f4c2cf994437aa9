/*
 * Edits the dealer part of a truck tyre registration without keeping the entries itself: the
 * record comes in as `value` and edits go out through `onChange`. The chosen option's id decides
 * what appears below the picker, either a name and city for an unlisted dealer or a code
 * otherwise. `namedDealer` turns the same record into the request's fields.
 */
import { dealers } from '@/api/locator';
import { FormText } from '@/components/forms/FormText';
import { LoadError } from '@/components/lists/notices';
import { alwaysOffered } from '@/components/pickers/options';
import { SinglePicker } from '@/components/pickers/SinglePicker';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';

import { type DealerRecord, others } from './dealer';

interface Props {
  value: DealerRecord;
  /**
   * Gets just the fields that changed, so the caller must merge them into the record. Picking an
   * option clears `code`, which belonged to the previous choice, but leaves a typed name and city.
   */
  onChange: (changes: DealerRecord) => void;
}

/** Lets the customer pick a listed dealer, or enter another one by name and city. */
export function DealerForm({ value: dealer, onChange }: Props) {
  const { t } = useTexts();
  const { data: listed = [], loading, error, reload } = useQuery(dealers());
  const { id } = dealer;

  // With id 21 and no edited code, the code field shows 21. A code cleared to '' stays empty on
  // screen, and `namedDealer` then sends 21.
  return (
    <>
      <SinglePicker
        name="dealer"
        label={t('register_tt.step_three.dealer_name')}
        placeholder={t('register_tt.step_three.dealer_name_placeholder')}
        options={loading ? undefined : [...listed, { ...others, orderIndex: alwaysOffered }]}
        value={id === undefined ? undefined : { id, name: dealer.value }}
        onChange={(option) =>
          onChange({ key: option?.id, id: option?.id, value: option?.name, code: undefined })
        }
      />
      {id === others.id ? (
        <>
          <FormText
            label={t('register_tt.step_three.name_detail_of_other')}
            placeholder={t('register_tt.step_three.name_detail_of_other_placeholder')}
            autoCapitalize="characters"
            value={dealer.name ?? ''}
            onChangeText={(name) => onChange({ name })}
          />
          <FormText
            label={t('register_tt.step_three.dealer_city')}
            placeholder={t('register_tt.step_three.dealer_city_placeholder')}
            autoCapitalize="characters"
            value={dealer.city ?? ''}
            onChangeText={(city) => onChange({ city })}
          />
        </>
      ) : (
        <FormText
          label={t('register_tt.step_three.dealer_code')}
          placeholder={t('register_tt.step_three.dealer_code_placeholder')}
          autoCapitalize="characters"
          value={dealer.code ?? String(id ?? '')}
          onChangeText={(code) => onChange({ code })}
        />
      )}
      {error && listed.length === 0 && <LoadError error={error} retry={reload} />}
    </>
  );
}
