/*
 * Lays out the top block shared by the owner's and the retailer's case details. The caller decides
 * which status to show and prepares the lines; this code only translates the status code and
 * passes the remaining props through to `OwnerFacts`.
 */
import { StyleSheet } from 'react-native';

import { OwnerFacts } from '@/components/summary/OwnerFacts';
import { Text } from '@/components/Text';
import { colors, type } from '@/components/theme';
import { useTexts } from '@/i18n/useTexts';

import { type StatusDisplay, statusName } from '../caseStatus';

interface Props {
  /** The plate number. Pass `title` instead for a case without a vehicle. */
  plate?: string;
  title?: string;
  statusDisplay: StatusDisplay;
  name?: string;
  /**
   * Undefined or empty entries are skipped, so callers can list optional facts without checking
   * them first.
   */
  lines: (string | undefined)[];
}

/** The header of a case's details: owner, status, numbers and dates. */
export function CaseHead({ statusDisplay, lines, ...facts }: Props) {
  // This is undefined when the service sent no status, and then nothing is shown beside the
  // owner's facts.
  const status = statusName(useTexts(), statusDisplay.code);
  return (
    <OwnerFacts
      {...facts}
      aside={
        status && (
          <Text style={[styles.status, statusDisplay.highlighted && styles.highlighted]}>
            {status}
          </Text>
        )
      }
    >
      {lines.map(
        (line, place) =>
          line && (
            <Text key={place} selectable style={styles.line}>
              {line}
            </Text>
          ),
      )}
    </OwnerFacts>
  );
}

const styles = StyleSheet.create({
  status: { ...type.note, color: colors.faint },
  highlighted: { color: colors.accent },
  line: { ...type.note, color: colors.faint },
});
