/*
 * Shows the current filter in a title button and lets the user change it from a panel laid over
 * the page. The parent owns the selection, which comes in as `value` and goes out through
 * `onChange`; only the open state and the panel's position are kept here. Pressing the title, or
 * calling `show` through `ref`, starts a measurement of the title and opens the overlay, where the
 * panel's top is set to the title's bottom edge.
 */
import { Fragment, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { sameId } from '@/services/sameId';

import { DashLine } from '../DashLine';
import { Overlay } from '../Overlay';
import { Text } from '../Text';
import { colors, minTouchSize, tightScale, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { type Option, type OptionId } from './options';
import { PickerArrow } from './PickerField';

interface Props<O> {
  label: string;
  options: readonly O[];
  /** The id of the selected option. */
  value?: OptionId;
  /** The name to show if `value` matches no option. */
  unlisted?: string;
  /**
   * Called on every press of a row, even the one that is already selected.
   */
  onChange: (option: O) => void;
  /** Renders a compact version for this side of a bar, showing only the selected option. */
  side?: 'left' | 'right';
  /** Lets another control open the menu. */
  ref?: Ref<{ show: () => void }>;
}

/**
 * A page title that opens a filter menu. The first option means "all"; any other selection is shown
 * below the title.
 */
export function DropDown<O extends Option>({
  label,
  options,
  value,
  unlisted,
  onChange,
  side,
  ref,
}: Props<O>) {
  // Renamed because the `label` prop already uses that name.
  const { label: labelText } = useTexts();
  // Points at the outer view, which has `collapsable` turned off because Android can't measure a
  // view that was flattened away.
  const title = useRef<View>(null);
  const [open, setOpen] = useState(false);
  // A starting guess, used until the first measurement arrives.
  const [top, setTop] = useState(2 * minTouchSize);
  const chosen = options.find(({ id }) => sameId(id, value));
  // The first option gives no second line. With the options All, Summer and Winter, selecting
  // Winter gives "Winter", and an id that matches none of them gives `unlisted`. In an empty list,
  // both sides of the comparison are undefined, so there is no second line either.
  const filter = chosen === options[0] ? undefined : (chosen?.name ?? unlisted);
  const close = () => setOpen(false);
  // Stores the title's bottom edge in window coordinates: a title at y = 100 with a height of 48
  // gives 148.
  const measure = () =>
    title.current?.measureInWindow((_x, y, _width, height) => setTop(y + height));
  // Measures again on each opening, because scrolling can move the title without a new layout
  // event. The result comes in a callback, so the panel may first appear at the previous position.
  const show = () => {
    measure();
    setOpen(true);
  };
  useImperativeHandle(ref, () => ({ show }));
  return (
    <View ref={title} collapsable={false} onLayout={measure}>
      <Touchable
        role="combobox"
        label={label}
        aria-expanded={open}
        aria-valuetext={chosen?.name ?? unlisted}
        onPress={show}
        style={styles.title}
      >
        {side ? (
          <Text style={[styles.texts, type.note]}>{chosen?.name}</Text>
        ) : (
          <View style={styles.texts}>
            <Text maxFontSizeMultiplier={tightScale} style={styles.label}>
              {label}
            </Text>
            {filter && (
              <Text maxFontSizeMultiplier={tightScale} style={styles.filter}>
                {filter}
              </Text>
            )}
          </View>
        )}
        <PickerArrow open={open} />
      </Touchable>
      {open && (
        <Overlay label={label} dim={false} onBack={close}>
          <Touchable
            label={labelText('close')}
            tabIndex={-1}
            onPress={close}
            style={StyleSheet.absoluteFill}
          />
          <View
            role="radiogroup"
            aria-label={label}
            style={[styles.panel, side && { [side]: wp(20) }, { top }]}
          >
            {options.map((option, position) => (
              <Fragment key={option.id}>
                {position > 0 && <DashLine />}
                <Row
                  name={option.name}
                  chosen={sameId(option.id, value)}
                  onPress={() => {
                    close();
                    onChange(option);
                  }}
                />
              </Fragment>
            ))}
          </View>
        </Overlay>
      )}
    </View>
  );
}

/**
 * Holds no state of its own: the mark follows `value`, so it moves only once the parent has passed
 * the new id back in.
 */
const Row = ({ name, chosen, onPress }: { name: string; chosen: boolean; onPress: () => void }) => (
  <Touchable role="radio" label={name} aria-checked={chosen} onPress={onPress} style={styles.row}>
    <Text style={[styles.name, chosen && styles.chosen]}>{name}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  title: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: wp(10),
    minHeight: minTouchSize,
    minWidth: minTouchSize,
  },
  texts: { flexShrink: 1 },
  filter: { ...type.small, color: colors.accent, textAlign: 'center' },
  label: { ...type.title, fontWeight: '600', textAlign: 'center' },
  panel: {
    alignSelf: 'center',
    backgroundColor: colors.box,
    borderColor: colors.line,
    borderRadius: wp(10),
    borderWidth: 1,
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.5)',
    minWidth: wp(190),
    paddingHorizontal: wp(14),
    position: 'absolute',
  },
  row: { justifyContent: 'center', minHeight: minTouchSize },
  name: { ...type.note, color: colors.soft, textAlign: 'center' },
  chosen: { color: colors.accent, fontWeight: '600' },
});
