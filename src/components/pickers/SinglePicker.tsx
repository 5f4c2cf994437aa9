import { useEffect, useEffectEvent, useState } from 'react';

import { type RequestError } from '@/services/requestError';
import { sameId } from '@/services/sameId';

import { OptionList } from './OptionList';
import { type Choice, chosenOption, type Option, sameOptions, searchOptions } from './options';
import { PickerField, type PickerProps } from './PickerField';
import { PickerModal, PickerTop } from './PickerModal';
import { PickerSearch } from './PickerSearch';
import { useListState } from './useListState';

interface Props<O> extends PickerProps {
  /** Undefined while loading. */
  options?: readonly O[];
  /** The error from loading the options. */
  loadError?: RequestError;
  /** Shown when there are no options. */
  emptyText?: string;
  value?: Choice | null;
  /**
   * May be called on every keystroke: searching selects the first match, or clears the selection if
   * nothing matches.
   */
  onChange: (option: O | undefined) => void;
  /** Called with the selected option when the list closes. */
  onClose?: (option: O | undefined) => void;
  /** Shown instead of the full list until the user selects or searches for something. */
  recommended?: readonly O[];
  search?: boolean;
  searchPlaceholder?: string;
  /** Focuses the search field when the list opens. */
  autoFocus?: boolean;
}

/** A full-page picker with a search field, for long lists. */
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
  const [open, setOpen] = useListState<{ recommends: boolean }>(field.disabled);
  const [searched, setSearched] = useState({ text: '', options: offered });
  // What was typed while the options were loading is kept, and selects the first match below.
  if (offered && !searched.options) setSearched({ ...searched, options: offered });
  // The search text is dropped when the options change.
  const text = sameOptions(searched.options ?? [], options) ? searched.text : '';
  const chosen = chosenOption(options, value);

  const choose = (option?: O) => {
    if (option ? !sameId(option.id, value?.id) : value) onChange(option);
  };
  const close = (choice = chosen) => {
    setOpen(undefined);
    onClose?.(choice);
  };
  const chooseFirst = (query: string) => {
    if (query && offered) choose(searchOptions(query, offered)[0]);
  };
  const searchFor = (query: string) => {
    setSearched({ text: query, options: offered });
    chooseFirst(query);
  };
  const loaded = offered !== undefined;
  const onLoaded = useEffectEvent(() => open && chooseFirst(text));
  useEffect(() => {
    if (loaded) onLoaded();
  }, [loaded]);

  const title = field.label ?? field.placeholder;
  const recommends = open?.recommends && text === '' && recommended.length > 0;

  return (
    <>
      <PickerField
        {...field}
        text={chosen?.name ?? value?.name}
        open={open !== undefined}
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
                onSubmitEditing={() => offered && close()}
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
