import { useState } from 'react';

import { formatDate, type Moment, toDate } from '@/services/dates';

import { Calendar, type CalendarRange } from '../Calendar';
import { images } from '../images';
import { PickerField, type PickerProps } from '../pickers/PickerField';

interface Props extends PickerProps, CalendarRange {
  value: Moment;
  /** Receives the day at noon. Use `isoDay` to format it for a request. */
  onChange: (day: Date) => void;
  /** The `formatDate` pattern for the displayed date. */
  pattern?: string;
}

/** A row whose field opens a calendar. */
export function DateField({
  value,
  onChange,
  pattern = 'day/mon/year',
  from,
  to,
  opensAt,
  ...field
}: Props) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <PickerField
        arrow={images.calendarImage}
        {...field}
        text={formatDate(value, pattern)}
        open={open}
        onPress={() => setOpen(true)}
      />
      {open && (
        <Calendar
          {...{ from, to, opensAt }}
          title={field.label}
          value={toDate(value)}
          onChange={(day) => {
            setOpen(false);
            onChange(day);
          }}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}
