/*
 * Lets the user pick a day within a range, using month numbers (year times 12 plus a month from
 * 0), so that paging, limiting and comparing months is plain arithmetic. `Calendar` holds the
 * wanted month and the open view; `Days` draws that month's weeks, and `Choices` draws the grids
 * of years and months. Picking a year leads to the months, and picking a month leads back to the
 * days. The selected day isn't kept here: a press goes to `onChange`, and the parent passes it
 * back as `value`.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';
import { spellDay } from '@/services/dates';

import { ArrowButton } from './ArrowButton';
import { Overlay } from './Overlay';
import { PickerArrow } from './pickers/PickerField';
import { Outside } from './pickers/PickerModal';
import { Text } from './Text';
import { between, colors, hp, minTouchSize, tightScale, type, wp } from './theme';
import { Touchable } from './Touchable';
import { useToday } from './useToday';

export interface CalendarRange {
  /** The first and last selectable days. */
  from: Date;
  /**
   * Its time of day doesn't matter: with 5 March at 8:00, the whole of 5 March can be selected.
   */
  to: Date;
  /** The month shown while no day is selected. Defaults to the month in range closest to today. */
  opensAt?: Date;
}

interface Props extends CalendarRange {
  /** The dialog's name for screen readers. */
  title?: string;
  /**
   * Marks the selected day and decides the opening month. A later change moves the mark but not
   * the month shown.
   */
  value?: Date;
  /** Receives the day at noon, so that the date is the same in nearby time zones. */
  onChange: (day: Date) => void;
  /**
   * Called on a press outside, on going back and on cancel, but not after a day is picked. A
   * parent that wants to close then must do so in `onChange`.
   */
  onClose: () => void;
}

/** A date picker in an overlay. Pressing its heading lets the user pick a year, then a month. */
export function Calendar({ title, value, from, to, opensAt, onChange, onClose }: Props) {
  const { t, tList, label } = useTexts();
  // If these differ by less than 3, the range touches at most three months. The arrows suffice for
  // that, so the heading is plain text and the other views can't be opened.
  const [first, last] = [monthNumber(from), monthNumber(to)];
  // May lie outside the range, so use `month` for drawing. The initial value is worked out only
  // once, on opening.
  const [wanted, setMonth] = useState(() => monthNumber(value ?? opensAt ?? new Date()));
  const [view, setView] = useState<'days' | 'years' | 'months'>('days');
  // Limiting here covers each way of setting the month. Going from July 1990 to 1992 wants 23910
  // (July 1992); if the range ends at 23906 (March 1992), March is shown.
  const month = between(first, wanted, last);
  const year = Math.floor(month / 12);
  const monthNames = tList('register_tyre.step_two.months');
  // Without a day, this gives the month and year, such as "Jul 1990".
  const heading = spellDay(year, monthNames[month % 12]);
  // The arrows are disabled in the other two views, where there is no month to page through.
  const days = view === 'days';

  // `Outside` fills the overlay behind the box. The layer above it takes no presses itself
  // (`box-none`), so those beside the box reach `Outside` and close the calendar.
  return (
    <Overlay label={title} onBack={onClose}>
      <Outside onPress={onClose} style={StyleSheet.absoluteFill} />
      <View pointerEvents="box-none" style={styles.layer}>
        <View style={styles.box}>
          <View style={styles.header}>
            <ArrowButton
              label={t('register_tyre.step_two.previous_title')}
              disabled={!days || month <= first}
              onPress={() => setMonth(month - 1)}
            />
            {last - first < 3 ? (
              <Text
                role="heading"
                aria-live="polite"
                maxFontSizeMultiplier={tightScale}
                style={[styles.middle, styles.title]}
              >
                {heading}
              </Text>
            ) : (
              <Touchable
                label={`${heading}, ${label('chooseYear')}`}
                aria-expanded={!days}
                aria-live="polite"
                onPress={() => setView(days ? 'years' : 'days')}
                style={[styles.middle, styles.switch]}
              >
                <Text maxFontSizeMultiplier={tightScale} style={styles.title}>
                  {heading}
                </Text>
                <PickerArrow open={!days} />
              </Touchable>
            )}
            <ArrowButton
              forward
              label={t('register_tyre.step_two.next_title')}
              disabled={!days || month >= last}
              onPress={() => setMonth(month + 1)}
            />
          </View>
          <View style={styles.body}>
            {days && <Days {...{ month, value, from, to, onChange }} />}
            {view === 'years' && (
              <Choices
                names={range(from.getFullYear(), to.getFullYear()).map(String)}
                columns={4}
                chosen={year - from.getFullYear()}
                onChoose={(index) => {
                  // Keeps the month of the year, even if that month is out of range in the new
                  // year; `month` corrects it on the next draw.
                  setMonth((from.getFullYear() + index) * 12 + (month % 12));
                  setView('months');
                }}
              />
            )}
            {view === 'months' && (
              <Choices
                names={monthNames}
                columns={3}
                chosen={month % 12}
                closed={(index) => year * 12 + index < first || year * 12 + index > last}
                onChoose={(index) => {
                  // Needs no limiting, since months outside the range are disabled.
                  setMonth(year * 12 + index);
                  setView('days');
                }}
              />
            )}
          </View>
          <Touchable label={t('cancel')} onPress={onClose} style={styles.cancel}>
            <Text style={styles.cancelText}>{t('cancel')}</Text>
          </Touchable>
        </View>
      </View>
    </Overlay>
  );
}

type DaysProps = Pick<Props, 'value' | 'from' | 'to' | 'onChange'> & { month: number };

function Days({ month, value, from, to, onChange }: DaysProps) {
  const { tList } = useTexts();
  const monthName = tList('register_tyre.step_two.months')[month % 12];
  const today = dayNumber(useToday());
  return (
    <>
      <View style={styles.week}>
        {tList('register_tyre.step_two.weekdays').map((name) => (
          <Text key={name} maxFontSizeMultiplier={tightScale} style={styles.weekday}>
            {name}
          </Text>
        ))}
      </View>
      {weeksOf(month).map((week, row) => (
        <View key={row} style={styles.week}>
          {week.map((day, column) => {
            // An empty cell takes the same width as a day, which keeps the dates under their
            // weekdays.
            if (!day) return <View key={column} style={styles.day} />;
            // Months count as 31 days, so numbers can skip but stay in order: 29 February 2024 is
            // 752987 and 1 March is 752990. That is enough to compare days, but not to count the
            // days between them.
            const number = dayNumber(day);
            const chosen = value !== undefined && number === dayNumber(value);
            // Compares day numbers rather than dates, because `day` is at noon and a bound at
            // another hour could shut out its own day.
            const closed = number < dayNumber(from) || number > dayNumber(to);
            return (
              <Touchable
                key={column}
                label={spellDay(day.getFullYear(), monthName, day.getDate())}
                aria-selected={chosen}
                disabled={closed}
                onPress={() => onChange(day)}
                style={styles.day}
              >
                <View
                  style={[styles.ring, number === today && styles.today, chosen && styles.chosen]}
                >
                  <Text
                    maxFontSizeMultiplier={tightScale}
                    style={[styles.number, closed && styles.closed, chosen && styles.chosenNumber]}
                  >
                    {day.getDate()}
                  </Text>
                </View>
              </Touchable>
            );
          })}
        </View>
      ))}
    </>
  );
}

interface ChoicesProps {
  /**
   * These also serve as the list's keys, so no two may be equal.
   */
  names: readonly string[];
  columns: number;
  /**
   * An index into `names`, not a year. In a list from 1900, 1990 is 90: in four columns that is
   * row 22, and the list opens at row 20 to leave two rows above it. Twelve months in three
   * columns are too few to scroll.
   */
  chosen: number;
  /**
   * Left out for years, as each year listed has at least one month in range.
   */
  closed?: (index: number) => boolean;
  onChoose: (index: number) => void;
}

/** A grid of years or months, scrolled to the selected one. */
const Choices = ({ names, columns, chosen, closed, onChoose }: ChoicesProps) => (
  <FlatList
    data={names}
    numColumns={columns}
    keyExtractor={String}
    getItemLayout={(_, index) => ({ length: choiceHeight, offset: choiceHeight * index, index })}
    initialScrollIndex={
      names.length > 5 * columns ? Math.max(0, Math.floor(chosen / columns) - 2) : undefined
    }
    renderItem={({ item, index }) => (
      <Touchable
        label={item}
        aria-selected={index === chosen}
        disabled={closed?.(index)}
        onPress={() => onChoose(index)}
        style={[styles.choice, { width: `${100 / columns}%` }]}
      >
        <View style={[styles.pill, index === chosen && styles.chosen]}>
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={1.2}
            style={[
              styles.number,
              closed?.(index) && styles.closed,
              index === chosen && styles.chosenNumber,
            ]}
          >
            {item}
          </Text>
        </View>
      </Touchable>
    )}
  />
);

/**
 * Includes both ends: 1900 to 1992 gives 93 numbers.
 */
const range = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

/**
 * March 2024 is 2024 * 12 + 2 = 24290. Dividing by 12 gives back the year, and the remainder is
 * the month's index.
 */
const monthNumber = (date: Date) => date.getFullYear() * 12 + date.getMonth();

/** A number for comparing days, ignoring the time of day. */
const dayNumber = (date: Date) => monthNumber(date) * 31 + date.getDate() - 1;

/** Returns a month's weeks, starting on Sunday. Days of other months are undefined. */
function weeksOf(month: number): (Date | undefined)[][] {
  const [year, index] = [Math.floor(month / 12), month % 12];
  // Sunday is 0, so this is also the number of empty cells before the 1st. March 2024 starts on a
  // Friday, which gives 5.
  const start = new Date(year, index, 1).getDay();
  // Day 0 of the next month is the last day of this one. For December, index 12 rolls over into
  // the next year.
  const length = new Date(year, index + 1, 0).getDate();
  // For March 2024 that is (5 + 31) / 7, rounded up to 6 weeks.
  return Array.from({ length: Math.ceil((start + length) / 7) }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => {
      // With a start of 5, the first week's Friday is 0 + 5 - 5 + 1 = 1. The sixth week's Sunday
      // is 35 + 0 - 5 + 1 = 31, and the cells after it exceed `length` and stay empty.
      const date = week * 7 + weekday - start + 1;
      return date < 1 || date > length ? undefined : new Date(year, index, date, 12);
    }),
  );
}

/**
 * The list computes its scroll offsets from this instead of measuring, so rows must really be this
 * high: row 20 starts at 1080.
 */
const choiceHeight = 54;
const ring = 38;

/**
 * `ring` has a transparent border from the start, so marking today only changes its colour.
 * `chosen` is applied after `today`, so its border wins when both are the same day.
 */
const styles = StyleSheet.create({
  layer: { alignItems: 'center', flex: 1, justifyContent: 'center', padding: wp(12) },
  box: {
    backgroundColor: colors.box,
    borderRadius: wp(14),
    maxWidth: 380,
    paddingHorizontal: wp(8),
    width: '100%',
  },
  header: { alignItems: 'center', flexDirection: 'row', minHeight: hp(60) },
  middle: { flex: 1 },
  switch: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: wp(8),
    justifyContent: 'center',
    minHeight: minTouchSize,
  },
  title: { ...type.lead, color: colors.accent, fontWeight: '600', textAlign: 'center' },
  // Always six weeks high, so that the arrows don't move when the month changes.
  body: { height: 6 * minTouchSize + hp(28) },
  week: { flexDirection: 'row' },
  weekday: {
    ...type.small,
    color: colors.faint,
    flex: 1,
    paddingBottom: hp(6),
    textAlign: 'center',
  },
  day: { alignItems: 'center', flex: 1, height: minTouchSize, justifyContent: 'center' },
  ring: {
    alignItems: 'center',
    borderColor: 'transparent',
    borderRadius: ring / 2,
    borderWidth: 1,
    height: ring,
    justifyContent: 'center',
    width: ring,
  },
  choice: { height: choiceHeight, justifyContent: 'center', paddingHorizontal: wp(4) },
  pill: { alignItems: 'center', borderRadius: ring / 2, height: ring, justifyContent: 'center' },
  today: { borderColor: colors.faint },
  chosen: { backgroundColor: colors.accent, borderColor: colors.accent },
  number: { ...type.body, fontVariant: ['tabular-nums'] },
  closed: { opacity: 0.3 },
  chosenNumber: { color: colors.onAccent, fontWeight: '600' },
  cancel: {
    alignSelf: 'flex-end',
    justifyContent: 'center',
    minHeight: minTouchSize,
    paddingHorizontal: wp(14),
  },
  cancelText: { ...type.body, color: colors.accent },
});
