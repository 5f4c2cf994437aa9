/*
 * Pairs a form field with a bottom sheet that lists the options. The parent owns the selection,
 * while this component holds only whether the sheet is open. Choosing an option closes the sheet
 * and reports the option if it differs from the current value.
 */
import { type RequestError } from '@/services/requestError';
import { sameId } from '@/services/sameId';

import { OptionList } from './OptionList';
import { type Choice, chosenOption, type Option } from './options';
import { PickerField, type PickerProps } from './PickerField';
import { PickerModal, PickerTop } from './PickerModal';
import { useListState } from './useListState';

interface Props<O> extends PickerProps {
  /** Undefined while loading. */
  options?: readonly O[];
  /** The error from loading the options. */
  loadError?: RequestError;
  /**
   * If no option is found for it, its own name is shown in the field.
   */
  value?: Choice | null;
  onChange: (option: O) => void;
}

/** A picker for a few options, with optional pictures, in a bottom sheet. */
export function HalfPicker<O extends Option>({
  options,
  loadError,
  value,
  onChange,
  ...field
}: Props<O>) {
  // The state can be undefined, which counts as closed.
  const [open = false, setOpen] = useListState<boolean>(field.disabled);
  const chosen = chosenOption(options ?? [], value);
  const title = field.label ?? field.placeholder;
  const close = () => setOpen(false);
  return (
    <>
      <PickerField
        {...field}
        text={chosen?.name ?? value?.name}
        open={open}
        onPress={() => setOpen(!open)}
      />
      {open && (
        <PickerModal sheet title={title} onClose={close}>
          <PickerTop onCancel={close}>{title}</PickerTop>
          <OptionList
            loadError={loadError}
            pictures
            options={options}
            chosen={chosen}
            onChoose={(option) => {
              // Choosing the selected option again just closes the sheet, so the parent hears of
              // real changes only.
              if (!sameId(option.id, value?.id)) onChange(option);
              close();
            }}
          />
        </PickerModal>
      )}
    </>
  );
}
