import { useNavigation } from '@react-navigation/native';
import {
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { FieldInput } from '../forms/FieldInput';
import { FieldBox } from '../forms/FormRow';
import { IconButton } from '../IconButton';
import { images } from '../images';
import { colors, floatingShadow, hp, minTouchSize, wp } from '../theme';

export interface SearchHandle {
  /**
   * Applies typed text. If there is none, it calls `onRepeat`. When another filter changes as well,
   * the list reloads anyway, so pass false.
   */
  search: (repeat?: boolean) => void;
}

interface Props {
  ref?: Ref<SearchHandle>;
  placeholder: string;
  /** The list's current search. Typed text is applied when the user searches or filters. */
  value: string;
  onChange: (text: string) => void;
  /** Called when the user searches for the same text again. Usually the list's `refresh`. */
  onRepeat?: () => unknown;
  /** Called after the search if the user pressed the search button. */
  onPress?: () => void;
  /** Also searches on blur. On a phone, that is when the keyboard closes. */
  searchOnBlur?: boolean;
  /** What to do with text that wasn't searched when the user opens another page. */
  onLeave?: 'search' | 'discard';
  /** A white style for use on top of a map. */
  floating?: boolean;
  /** Shown before the field, for example a filter. */
  before?: ReactNode;
  /** Shown after the field, for example a scan button. */
  children?: ReactNode;
}

/** The search field above a list. It searches on its button and on the return key. */
export function SearchField({
  ref,
  placeholder,
  value,
  onChange,
  onRepeat,
  onPress,
  searchOnBlur,
  onLeave,
  floating,
  before,
  children,
}: Props) {
  const { label, t } = useTexts();
  const input = useRef<TextInput>(null);
  const [typed, setTyped] = useState<string>();
  const text = typed ?? value;
  const [focused, setFocused] = useState(false);
  useKeepFocusOnPress(focused && searchOnBlur);

  // Android's back button closes the keyboard without blurring the field.
  useEffect(() => {
    const closing = Keyboard.addListener('keyboardDidHide', () => input.current?.blur());
    return () => closing.remove();
  }, []);

  const take = (wanted: string) => {
    setTyped(undefined);
    if (wanted !== value) onChange(wanted);
  };
  const search = (repeat = true) => {
    if (repeat && text === value) void onRepeat?.();
    take(text);
    Keyboard.dismiss();
  };
  useImperativeHandle(ref, () => ({ search }));
  const navigation = useNavigation();
  const leave = useEffectEvent(() => onLeave && take(onLeave === 'search' ? text : value));
  useEffect(() => navigation.addListener('blur', () => leave()), [navigation]);

  return (
    <View style={styles.row}>
      {before}
      <FieldBox style={[styles.box, floating && styles.floating]}>
        <FieldInput
          ref={input}
          role="searchbox"
          aria-label={placeholder}
          placeholder={placeholder}
          returnKeyType="search"
          value={text}
          onChangeText={setTyped}
          onSubmitEditing={() => search()}
          onFocus={() => setFocused(true)}
          onBlur={() => {
            setFocused(false);
            if (searchOnBlur) take(text);
          }}
          {...(floating && { placeholderTextColor: onWhite, style: styles.dark })}
        />
        {text !== '' && (
          <IconButton
            label={label('clear')}
            picture={images.closeIcon}
            tint={floating ? onWhite : undefined}
            size={14}
            onPress={() => take('')}
          />
        )}
        <IconButton
          label={t('select_retailer.search')}
          picture={floating ? images.searchRetailerIcon : images.searchWhiteIcon}
          size={18}
          onPress={() => {
            search();
            onPress?.();
          }}
        />
      </FieldBox>
      {children}
    </View>
  );
}

/**
 * A browser blurs the field on mouse down, and the resulting search would remove the pressed row
 * before its click. So the field keeps the focus while a row is pressed, as it does on a phone.
 */
function useKeepFocusOnPress(active = false) {
  useEffect(() => {
    if (!active) return;
    const keepFocus = (event: MouseEvent) => {
      if (event.target instanceof Element && event.target.closest(rowControls))
        event.preventDefault();
    };
    globalThis.document?.addEventListener('mousedown', keepFocus, true);
    return () => globalThis.document?.removeEventListener('mousedown', keepFocus, true);
  }, [active]);
}

const rowControls = 'button, [role=checkbox], [role=radio]';

const onWhite = '#6b6b70';

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: wp(8),
    paddingHorizontal: wp(20),
    paddingVertical: hp(4),
  },
  box: { flex: 1, gap: 0, paddingRight: wp(2) },
  floating: {
    backgroundColor: 'white',
    borderRadius: minTouchSize,
    boxShadow: floatingShadow,
    paddingLeft: wp(18),
  },
  dark: { color: colors.page },
});
