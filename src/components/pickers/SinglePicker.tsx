import { useState } from 'react';

import { type RequestError } from '@/services/requestError';
import { sameId } from '@/services/sameId';

import { OptionList } from './OptionList';
import { type Choice, chosenOption, type Option, sameOptions, searchOptions } from './options';
import { PickerField, type PickerProps } from './PickerField';
import { PickerModal, PickerTop } from './PickerModal';
import { PickerSearch } from './PickerSearch';

interface Props<O> extends PickerProps {
  /** Absent while they are on their way. */
  options?: readonly O[];
  /** Why they haven't come. */
  loadError?: RequestError;
  /** Why there are none. */
  emptyText?: string;
  value?: Choice | null;
  /**
   * Typing in the search chooses too: the first match at once, nothing when there is none. So this
   * may be called at every keystroke.
   */
  onChange: (option: O | undefined) => void;
  /** The list has closed, with this choice. */
  onClose?: (option: O | undefined) => void;
  /** Offered in place of the whole list, until something is chosen or searched for. */
  recommended?: readonly O[];
  search?: boolean;
  searchPlaceholder?: string;
  /** The keyboard comes up with the list. */
  autoFocus?: boolean;
}

/** A choice from a long list, on a page of its own with a search. */
export function SinglePicker<O extends Option>({
  options: offered,
  loadError,
  emptyText,
  value,
  onChange,
  onClose,
  recommended = [],
  search = true,
  searchPlaceholder,
  autoFocus,
  ...field
}: Props<O>) {
  const options = offered ?? [];
  const [open, setOpen] = useState<false | { recommends: boolean }>(false);
  const [searched, setSearched] = useState({ text: '', options });
  // What was searched for in other options says nothing about these.
  const text = sameOptions(searched.options, options) ? searched.text : '';
  const chosen = chosenOption(options, value);

  const choose = (option?: O) => {
    if (option ? !sameId(option.id, value?.id) : value) onChange(option);
  };
  const close = (choice = chosen) => {
    setOpen(false);
    onClose?.(choice);
  };
  const searchFor = (query: string) => {
    setSearched({ text: query, options });
    if (query) choose(searchOptions(query, options)[0]);
  };
  const title = field.label ?? field.placeholder;
  const recommends = open && open.recommends && text === '' && recommended.length > 0;

  return (
    <>
      <PickerField
        {...field}
        text={chosen?.name ?? value?.name}
        open={open !== false}
        onPress={() => setOpen({ recommends: !value })}
      />
      {open && (
        <PickerModal title={title} onClose={() => close()}>
          <PickerTop onCancel={() => close()}>
            {search ? (
              <PickerSearch
                placeholder={searchPlaceholder}
                autoFocus={autoFocus}
                value={text}
                onChangeText={searchFor}
                onSubmitEditing={() => close()}
              />
            ) : (
              title
            )}
          </PickerTop>
          <OptionList
            loadError={loadError}
            emptyText={emptyText}
            key={recommends ? 'recommended' : text}
            grid={recommends}
            options={recommends ? recommended : offered && searchOptions(text, offered)}
            chosen={chosen}
            onChoose={(option) => {
              choose(option);
              close(option);
            }}
          />
        </PickerModal>
      )}
    </>
  );
}
