import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTexts } from '@/i18n/useTexts';

import { IconButton } from './IconButton';
import { images } from './images';
import { Overlay } from './Overlay';
import { Text } from './Text';
import { colors, hp, thumb, type, wp } from './theme';
import { Touchable } from './Touchable';

interface Props {
  value?: Date;
  /** The first and the last day that can be chosen. */
  from: Date;
  to: Date;
  /** The day at noon, so that it stays the same day in the time zones around. */
  onChange: (day: Date) => void;
  onClose: () => void;
}

/** A month to choose a day from, over the page. */
export function Calendar({ value, from, to, onChange, onClose }: Props) {
  const { t, tList } = useTexts();
  const [month, setMonth] = useState(() => monthOf(value ?? to));
  const year = month.getFullYear();
  const monthName = tList('register_tyre.step_two.months')[month.getMonth()];
  const today = dayNumber(new Date());

  return (
    <Overlay onBack={onClose}>
      <Touchable label={t('cancel')} onPress={onClose} style={StyleSheet.absoluteFill} />
      <View pointerEvents="box-none" style={styles.layer}>
        <View style={styles.box}>
          <View style={styles.header}>
            <Turn
              label={t('register_tyre.step_two.previous_title')}
              disabled={month <= monthOf(from)}
              onPress={() => setMonth(monthOf(month, -1))}
            />
            <Text role="heading" aria-live="polite" style={styles.title}>
              {titleOf(year, monthName)}
            </Text>
            <Turn
              forward
              label={t('register_tyre.step_two.next_title')}
              disabled={month >= monthOf(to)}
              onPress={() => setMonth(monthOf(month, 1))}
            />
          </View>
          <View style={styles.week}>
            {tList('register_tyre.step_two.weekdays').map((name) => (
              <Text key={name} numberOfLines={1} style={styles.weekday}>
                {name}
              </Text>
            ))}
          </View>
          {weeksOf(month).map((week, row) => (
            <View key={row} style={styles.week}>
              {week.map((day, column) => {
                if (!day) return <View key={column} style={styles.day} />;
                const number = dayNumber(day);
                const chosen = value !== undefined && number === dayNumber(value);
                const closed = number < dayNumber(from) || number > dayNumber(to);
                return (
                  <Touchable
                    key={column}
                    label={`${day.getDate()} ${monthName} ${year}`}
                    aria-selected={chosen}
                    disabled={closed}
                    hitSlop={0}
                    onPress={() => onChange(day)}
                    style={[styles.day, number === today && styles.today, chosen && styles.chosen]}
                  >
                    <Text
                      style={[
                        styles.number,
                        closed && styles.closed,
                        chosen && styles.chosenNumber,
                      ]}
                    >
                      {day.getDate()}
                    </Text>
                  </Touchable>
                );
              })}
            </View>
          ))}
        </View>
      </View>
    </Overlay>
  );
}

interface TurnProps {
  forward?: boolean;
  label: string;
  disabled: boolean;
  onPress: () => void;
}

const Turn = ({ forward, ...props }: TurnProps) => (
  <IconButton
    {...props}
    picture={images.backIcon}
    size={18}
    height={14}
    style={[forward && styles.forward, props.disabled && styles.noTurn]}
  />
);

/** Where months have numbers, the year comes first and has its own word: "2026年12月". */
function titleOf(year: number, month: string): string {
  if (month.endsWith('月')) return `${year}年${month}`;
  return month.endsWith('월') ? `${year}년 ${month}` : `${month} ${year}`;
}

const monthOf = (day: Date, later = 0) => new Date(day.getFullYear(), day.getMonth() + later, 1);

/** Orders and compares days, whatever the time of day. */
const dayNumber = (date: Date) =>
  (date.getFullYear() * 12 + date.getMonth()) * 31 + date.getDate() - 1;

/** The days of a month by weeks from Sunday, with nothing where another month's would stand. */
function weeksOf(month: Date): (Date | undefined)[][] {
  const [year, index] = [month.getFullYear(), month.getMonth()];
  const length = new Date(year, index + 1, 0).getDate();
  const weeks = Math.ceil((month.getDay() + length) / 7);
  return Array.from({ length: weeks }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => {
      const date = week * 7 + weekday - month.getDay() + 1;
      return date < 1 || date > length ? undefined : new Date(year, index, date, 12);
    }),
  );
}

const styles = StyleSheet.create({
  layer: { alignItems: 'center', flex: 1, justifyContent: 'center', padding: wp(12) },
  box: {
    backgroundColor: colors.box,
    borderRadius: wp(14),
    maxWidth: 380,
    paddingBottom: hp(12),
    paddingHorizontal: wp(8),
    width: '100%',
  },
  header: { alignItems: 'center', flexDirection: 'row', minHeight: hp(60) },
  title: { ...type.lead, color: colors.accent, flex: 1, fontWeight: '600', textAlign: 'center' },
  noTurn: { opacity: 0.2 },
  forward: { transform: [{ scaleX: -1 }] },
  week: { flexDirection: 'row' },
  weekday: {
    ...type.small,
    color: colors.faint,
    flex: 1,
    paddingBottom: hp(6),
    textAlign: 'center',
  },
  day: {
    alignItems: 'center',
    borderColor: 'transparent',
    borderRadius: thumb / 2,
    borderWidth: 1,
    flex: 1,
    height: thumb,
    justifyContent: 'center',
  },
  today: { borderColor: colors.faint },
  chosen: { backgroundColor: colors.accent, borderColor: colors.accent },
  number: { ...type.body, fontVariant: ['tabular-nums'] },
  closed: { opacity: 0.3 },
  chosenNumber: { color: colors.onAccent, fontWeight: '600' },
});
